/*
 * Checks the figures of the rendered reports, which are computed from the current date. The clock
 * is therefore set to 11 March 2026, making February the last complete month. One reset is enough,
 * since the tests only render.
 */
import assert from 'node:assert/strict'
import { openService, test } from '../testing.ts'

const service = await openService()
await service.reset('2026-03-11T09:00:00')

const render = async (employee: number, id: number, start: string, end: string) => {
  const who = await service.as(employee)
  const fields = 'result(rowHeaders(*),tableContent(*))'
  const period = { start, end, type: 1 }
  return who.put(`report/${id}/:render?fields=${fields}`, { period })
}

test('the accounts cover the last complete months', async () => {
  const { value } = await render(101, 19977, '2024-03-01', '2026-02-28')
  const row = value.result.tableContent.find(
    ([account]: { formatted: string }[]) => account?.formatted === '3000',
  )
  // Account number and name, then one cell for each month.
  assert.equal(row.length, 2 + 24)
  assert.equal(row[1].formatted, 'Salgsinntekt, avgiftspliktig')
  // March 2024 is the oldest month and empty. April gives 900000 × 1.01 = 909000, and July, the
  // fourth after it, 900000 × 1.04 × 0.5 = 468000, all negative as income.
  const numbers = row.slice(2).map(({ value: cell }: { value: { value: unknown } }) => cell.value)
  // Nothing in the oldest month, half in July, and the newest repeats the one before.
  assert.deepEqual(numbers.slice(0, 5), ['', -909000, -918000, -927000, -468000])
  assert.deepEqual(numbers.slice(-2), [-1098000, -1098000])
})

test('the best customers stand with their income, some over several rows', async () => {
  const { value } = await render(107, 17766, '2026-01-01', '2026-02-28')
  const { rowHeaders, tableContent } = value.result
  const [{ children }] = rowHeaders
  assert.deepEqual(children[1], { formatted: 'Berg AS', leafCount: 3 })
  assert.deepEqual(
    children.slice(-2).map(({ formatted }: { formatted: string }) => formatted),
    ['Andre', 'Sum'],
  )
  const amount = (row: number) => tableContent[row][0].value.value
  // Over two months the best name has 400000, the second half of that and the third a third. The
  // second fills rows 1 to 3, which puts the third in row 4.
  assert.deepEqual([amount(0), amount(1), amount(4)], [400000, 200000, 133333])
  assert.equal(tableContent.length, children.length + 2)
  // Employee 107 may see the report on customers but not the one on projects.
  assert.equal((await render(107, 17768, '2026-01-01', '2026-02-28')).status, 403)
  assert.equal((await render(101, 1, '2026-01-01', '2026-02-28')).status, 404)
  assert.equal((await render(101, 19977, '0001-01-01', '9999-12-31')).status, 422, 'too long')
})
