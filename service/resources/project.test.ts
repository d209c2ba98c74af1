/*
 * Runs the project routes end to end against one service that is opened once for all the tests.
 * Each client stands for an employee, so the same request can be tried by people with different
 * rights. The reset before each test fixes the clock, and the tests count on the demo projects
 * being in place again: they name ids such as 2001 and exact numbers and dates.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)
const ola = await service.as(102)
const ingrid = await service.as(105)
beforeEach(() => service.reset('2026-03-11T09:00:00'))

test('a new project heads the list, and is its maker’s', async () => {
  const { value } = await kari.post('project', {
    name: 'Nybygg',
    projectManager: { id: 101 },
    startDate: '2026-03-11',
    endDate: '',
    description: '',
  })
  // The demo projects of this company go up to number 1911, so the next one is 1912.
  assert.equal(value.number, '1912')
  // Demo project 2001 is open and called Nybygg as well, which puts the number in front.
  assert.equal(value.displayName, '1912 Nybygg', 'two open ones of that name are told apart')
  // An empty text counts as no end date, and the member is then left out of the answer.
  assert.equal('endDate' in value, false)
  // Nobody was named as a participant in the request; the new project passes this filter because
  // creating it enters its maker.
  const { values } = await kari.get('project?employeeInProjectId=101&sorting=-number&count=1')
  assert.equal(values[0].id, value.id)
  assert.equal((await kari.get(`project/access/${value.id}`)).value.accessOrderLines, 'WRITE')
})

test('a project is changed by its manager, and marked by whoever sees projects', async () => {
  const ready = { isReadyForInvoicing: true }
  // Project 2003 is managed by 102 and project 2001 by 101, so Ingrid manages neither and gets
  // through only with the invoicing mark alone.
  const cases: [string, typeof kari, string, object, number][] = [
    ['with the right', kari, 'project/2003', { name: 'Skole' }, 200],
    ['the manager', ola, 'project/2003', { name: 'Skole' }, 200],
    ['somebody else', ingrid, 'project/2003', { name: 'Skole' }, 403],
    ['ready for invoicing', ingrid, 'project/2001', ready, 200],
    ['that and more', ingrid, 'project/2001', { ...ready, name: 'x' }, 403],
    ['without the project module', await service.as(109), 'project/2001', ready, 403],
    ['a reader', await service.as(104), 'project/2001', ready, 403],
    ['creating without the right', ingrid, 'project', {}, 403],
  ]
  for (const [name, who, path, body, status] of cases) {
    const answer = await (path === 'project' ? who.post(path, body) : who.put(path, body))
    assert.equal(answer.status, status, name)
  }
  // The id comes along although `fields` doesn't ask for it.
  const { value } = await kari.put('project/2001?fields=isReadyForInvoicing', ready)
  assert.deepEqual(value, { id: 2001, ...ready })
})

test('each part of a project opens as far as its access', async () => {
  const line = (id: number) => ({ project: { id }, product: {}, count: 1, isChargeable: true })
  const form = () => {
    const sent = new FormData()
    sent.append('file', new File(['x'], 'a.jpg'))
    return sent
  }
  // Statuses in the order of the calls below: read lines, add a line, read documents, add a
  // document. Project 2001 has full access, 2004 is for reading and 2005 is closed.
  const expected = {
    2001: [200, 201, 200, 201],
    2004: [200, 403, 200, 403],
    2005: [403, 403, 403, 403],
  }
  for (const [id, statuses] of Object.entries(expected)) {
    const answers = [
      await kari.get(`project/orderline?projectId=${id}`),
      await kari.post('project/orderline', line(Number(id))),
      await kari.get(`documentArchive/project/${id}`),
      await kari.post(`documentArchive/project/${id}`, form()),
    ]
    assert.deepEqual(
      answers.map(({ status }) => status),
      statuses,
      id,
    )
  }
  const [closed] = (await kari.get('project/orderline?projectId=2004')).values
  assert.equal((await kari.del(`project/orderline/${closed.id}`)).status, 403)
  // The general route for order lines doesn't find a line that belongs to a project, so the
  // project's access can't be bypassed there.
  assert.equal((await kari.del(`order/orderline/${closed.id}`)).status, 404, 'by no other door')
})

test('lines on a project cost what is chargeable, and stay once invoiced', async () => {
  const { value } = await kari.post('project/orderline', {
    project: { id: 2001 },
    product: { id: 5001 },
    count: 2,
    unitPriceExcludingVatCurrency: 500,
    vatType: { id: 3 },
    isChargeable: false,
    date: '2026-03-11',
  })
  // Two at 500 would cost 1000, but a line that isn't chargeable comes to 0.
  assert.equal(value.amountIncludingVatCurrency, 0)
  assert.equal(value.currency.code, 'NOK')

  const { values } = await kari.get('project/orderline?projectId=2001&sorting=date&count=2')
  const [open, invoiced] = values
  // 900 with 25 % VAT on top is 1125.
  assert.deepEqual([open.amountExcludingVatCurrency, open.amountIncludingVatCurrency], [900, 1125])
  for (const answer of [
    await kari.put(`project/orderline/${invoiced.id}`, { count: 1 }),
    await kari.del(`project/orderline/${invoiced.id}`),
  ]) {
    // The status is 422 and not 403: project 2001 may be written to, and it is the invoiced line
    // itself that refuses.
    assert.equal(answer.status, 422)
  }
})
