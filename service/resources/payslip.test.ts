/*
 * Runs the payslip and compilation endpoints against a live service as employee 101, with the
 * clock set back to 11 March 2026 before each test. That date fixes the expected figures, since
 * the demo payslips are dated by counting months back from today.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { ask, authorization, openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)
beforeEach(() => service.reset('2026-03-11T09:00:00'))

test('payslips that the app has already are not sent again', async () => {
  const { body } = await service.control('POST', 'token', { employeeId: 101 })
  // The digest goes out as if-none-match, and the upper date is exclusive, so a read covers
  // exactly one year.
  const read = (digest: string, year = 2026) =>
    ask(
      'GET',
      `${service.origin}/v2/salary/payslip?voucherDateFrom=${year}-01-01&voucherDateTo=${year + 1}-01-01`,
      undefined,
      { ...authorization(body.token), 'if-none-match': digest, origin: 'http://localhost:8081' },
    )
  const first = await read('no-key')
  assert.deepEqual(
    first.values.map(({ number }) => number),
    [1, 2, 3],
  )
  // The digest covers the found payslips, so another year or a changed amount must bring a full
  // 200 again.
  const { versionDigest } = first.body
  const second = await read(versionDigest)
  assert.deepEqual([second.status, second.text], [304, ''])
  assert.equal(second.headers.get('access-control-allow-origin'), 'http://localhost:8081')
  assert.equal((await read(versionDigest, 2025)).status, 200)
  await service.control('PATCH', `records/payslip/${first.values[0].id}`, { amount: 1 })
  assert.equal((await read(versionDigest)).status, 200)
})

test('a year adds up its payslips, for the one who earned them', async () => {
  const { value } = await kari.get('salary/compilation?year=2026')
  assert.equal(value.vacationPayBasis, 3 * 52000)
  assert.equal(value.wages.length, 3)
  // Three payslips with two tax lines each.
  assert.equal(value.taxDeductions.length, 6)
  const { value: none } = await kari.get('salary/compilation?year=2023')
  assert.deepEqual([none.vacationPayBasis, none.wages], [0, []])

  const [{ id }] = (await kari.get('salary/payslip?fields=id')).values
  assert.equal((await kari.get(`salary/payslip/${id}/pdf`)).status, 200)
  // A colleague gets 403 both for the PDF and for a list that names employee 101.
  const ola = await service.as(102)
  assert.equal((await ola.get(`salary/payslip/${id}/pdf`)).status, 403)
  assert.equal((await ola.get('salary/payslip?employeeId=101')).status, 403)
})
