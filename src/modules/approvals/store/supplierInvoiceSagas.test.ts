import { runAction } from '@/store/watch'
import { alert, alerts, EMPLOYEE, FAULTS, openFeature, service } from '@/testing/testService'
import type { SupplierInvoice } from './records'
import { requestSupplierInvoicesCount } from './requestSupplierInvoicesCount'
import { supplierInvoiceSagas } from './supplierInvoiceSagas'
import * as actions from './voucherApprovalActions'
import voucherApprovalReducer from './voucherApprovalReducer'

const OLA = 102

async function openApprovals() {
  const app = await openFeature([supplierInvoiceSagas])
  return {
    ...app,
    state: () => app.getState().supplierInvoiceApproval,
    invoice: async (id: number): Promise<SupplierInvoice> =>
      (await app.read(`supplierInvoice/${id}?fields=*,approvalListElements(*,employee)`)).value,
    comments: async () => (await app.read('voucherMessage?voucherIds=70010')).values,
  }
}

type App = Awaited<ReturnType<typeof openApprovals>>

const chainOf = async ({ invoice }: App, id: number) =>
  (await invoice(id)).approvalListElements?.map(({ status, employee }) => [employee?.id, status])

const [ASKED, APPROVED, REJECTED] = [0, 1, 2]
const sendTime = () => new Date().toISOString().slice(0, 19)

describe.each([
  [
    'approving',
    () => actions.requestApproveSupplierInvoice(7001, 'Fint'),
    (app: App) => chainOf(app, 7001),
    [
      [105, APPROVED],
      [EMPLOYEE, APPROVED],
    ],
  ],
  [
    'rejecting several',
    () => actions.requestRejectSupplierInvoices([7001, 7010], 'Feil'),
    async (app: App) => [await chainOf(app, 7001), (await chainOf(app, 7010))?.at(-1)],
    [
      [
        [105, APPROVED],
        [EMPLOYEE, REJECTED],
      ],
      [EMPLOYEE, REJECTED],
    ],
  ],
  [
    'asking somebody else',
    () => actions.requestAddRecipient([7001], OLA, 'Se på denne'),
    (app: App) => chainOf(app, 7001),
    [
      [105, APPROVED],
      [EMPLOYEE, ASKED],
      [OLA, ASKED],
    ],
  ],
  [
    'moving a cost',
    () => actions.requestChangeProject(7001, 2003, [70011], false),
    async ({ read }: App) => {
      const fields = 'voucher(postings(id,project(id)))'
      const { value } = await read(`supplierInvoice/7001?fields=${fields}`)
      return value.voucher.postings[0].project.id
    },
    2003,
  ],
  [
    'commenting',
    () => actions.requestCreateComment({ content: 'Hei', sendTime: sendTime() }, 70010),
    async ({ comments }: App) =>
      (await comments()).filter(({ content }: { content: string }) => content === 'Hei').length,
    1,
  ],
] as const)('%s is done once', (_, wish, result, expected) => {
  test.each(FAULTS)('%p', async fault => {
    const app = await openApprovals()
    await service.fault('*', 0, fault)
    const isDone = await runAction(wish())
    await service.endRules()
    expect(isDone || (await runAction(wish()))).toBe(true)
    expect(await result(app)).toEqual(expected)
    expect(app.state().isLoadingModal).toBe(false)
    expect(app.state().movedCosts ?? 0).toBe(0)
  })
})

const approve = () => actions.requestApproveSupplierInvoices([7001, 7010], '')
const reject = () => actions.requestRejectSupplierInvoices([7001, 7010], '')

test.each([
  [':approve', approve, reject],
  [':reject', reject, approve],
])('%s got lost, and was decided otherwise before the next try', async (word, wish, other) => {
  const app = await openApprovals()
  await service.rule({ path: `supplierInvoice/${word}`, drop: true })
  expect(await runAction(wish())).toBe(false)
  expect(await runAction(other())).toBe(true)
  expect(await runAction(wish())).toBe(false)
  expect(app.state().modalLoadingStatus).toBe('failed')
})

test('one invoice that lacks something keeps the whole batch back, and the user reads why', async () => {
  const app = await openApprovals()
  expect(await runAction(actions.requestApproveSupplierInvoices([7001, 7004], ''))).toBe(false)
  expect(jest.mocked(alert).mock.lastCall?.[0]).toBe('Vent nå litt')
  expect(alerts).toEqual(['Prosjekt mangler på bilaget.\n\n'])
  expect(app.state().modalLoadingStatus).toBe('failed')
  expect((await chainOf(app, 7001))?.at(-1)).toEqual([EMPLOYEE, ASKED])
})

test('each invoice is held by its id, and the one opened last stays in front', async () => {
  const { state } = await openApprovals()
  await service.rule({ path: 'supplierInvoice/7001', delay: 100 })
  const former = runAction(actions.requestSupplierInvoice(7001))
  await runAction(actions.requestSupplierInvoice(7002))
  expect(await former).toBe(true)
  expect(state().detailsSupplierInvoice?.id).toBe(7002)
  expect(state().openInvoices).toMatchObject({
    7001: { invoice: { id: 7001 } },
    7002: { invoice: { id: 7002 } },
  })

  // What is read again after a change doesn't come to the front either.
  await runAction(actions.requestAddRecipientToSupplierInvoice(7001, OLA, ''))
  await runAction(actions.requestChangeDepartment(7001, 402, [70011], false))
  expect(state().detailsSupplierInvoice?.id).toBe(7002)
})

test('an answer that names no invoice is about the one that was opened last', async () => {
  const invoice = await (await openApprovals()).invoice(7001)
  const state = [
    { type: actions.requestSupplierInvoice.type, payload: 7001 },
    { type: actions.requestSupplierInvoiceDone.type, payload: invoice },
  ].reduce(voucherApprovalReducer, undefined)
  expect(state).toMatchObject({
    openInvoices: { 7001: { invoice, isLoading: false } },
    detailsSupplierInvoice: invoice,
  })
})

test('the count is that of the newest answer, and unknown after a failure', async () => {
  const { state } = await openApprovals()
  await service.rule({ path: 'supplierInvoice/forApproval', delay: 100, body: { values: [] } })
  const counted = runAction(requestSupplierInvoicesCount())
  await runAction(actions.requestSupplierInvoicesToApprove())
  await counted
  const { length } = state().supplierInvoices
  expect(length).toBeGreaterThan(5)
  expect(state().supplierInvoicesCount).toBe(length)

  await service.rule({ path: 'supplierInvoice/forApproval', status: 500, times: 2 })
  await runAction(actions.requestSupplierInvoicesToApprove())
  expect(state()).toMatchObject({
    supplierInvoices: [],
    hasListFailed: true,
    supplierInvoicesCount: length,
  })
  await runAction(requestSupplierInvoicesCount())
  expect(state().supplierInvoicesCount).toBeUndefined()
})

test('projects without a manager are never offered, however many there are', async () => {
  const { state } = await openApprovals()
  const page = (...ids: number[]) => ({
    values: ids.map(id => ({ id, name: `P${id}`, ...(id > 10 && { projectManager: { id: 1 } }) })),
  })
  const offered = () => state().projects.map(({ id }) => id)
  for (const body of [page(1, 11), page(2, 3), page(11, 12), page()])
    await service.rule({ path: 'project', body })
  await runAction(actions.requestProjects(0, 2, true))
  expect(offered()).toEqual([11])
  await runAction(actions.requestProjects(2, 2, false))
  expect(offered()).toEqual([11, 12])
  await runAction(actions.requestProjects(4, 2, false))
  expect(offered()).toEqual([11, 12])
})

test('a search asks the service only for what is not held, and the newest one counts', async () => {
  const { state } = await openApprovals()
  const found = () => state().searchedProjects.map(({ name }) => name)
  await runAction(actions.requestProjects(0, 100, true))
  await service.requests()
  await runAction(actions.requestProjectsSearch('nybygg'))
  expect(found()).toEqual(['Nybygg'])
  expect(await service.requests()).toEqual([])

  await service.rule({ path: 'project/query', delay: 100 })
  const former = runAction(actions.requestProjectsSearch('uten leder'))
  await runAction(actions.requestProjectsSearch('1901'))
  await former
  expect(found()).toEqual(['Nybygg'])
})

test('comments stand newest first', async () => {
  const { state } = await openApprovals()
  await runAction(actions.requestVoucherComments('70010'))
  expect(state().voucherComments.map(({ sendTime: time }) => time.slice(11, 16))).toEqual([
    '14:05',
    '10:40',
    '09:12',
  ])
  expect(alerts).toEqual([])
})
