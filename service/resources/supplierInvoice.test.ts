/*
 * Drives the invoice routes over one shared service, mainly as Kari (101) and Ola (102), and
 * checks who may see, approve, reject, pass on or move an invoice. Every test starts from the same
 * demo data, because the service is reset before each one; the expected ids and statuses come from
 * what supplierInvoice.ts sets up. Statuses read 0 waiting, 1 approved, 2 rejected, 3 hidden.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)
const ola = await service.as(102)
// The moment is fixed because approvals are stamped with it: the first test expects 2026-03-11 as
// the action date.
beforeEach(() => service.reset('2026-03-11T09:00:00'))

const awaiting = async (who: typeof kari) =>
  (await who.get('supplierInvoice/forApproval?fields=id')).values.map(({ id }) => id)
const chain = async (id: number) =>
  (await kari.get(`supplierInvoice/${id}?fields=approvalListElements(*,employee)`)).value
    .approvalListElements
const statuses = async (id: number) =>
  (await chain(id)).map(({ status }: { status: number }) => status)

test('an invoice waits for those it names, or for whoever may approve', async () => {
  assert.deepEqual(await awaiting(kari), [7001, 7002, 7003, 7004, 7005, 7006, 7007, 7008, 7010])
  // 7003 is missing here because its only step names nobody and Ola lacks the right to approve,
  // while Kari and 105 have it.
  assert.deepEqual(await awaiting(ola), [7008, 7009, 7010])
  assert.deepEqual(await awaiting(await service.as(105)), [7003])
  assert.deepEqual(await awaiting(await service.as(108)), [])

  await kari.put('supplierInvoice/7010/:approve?comment=Ser%20bra%20ut')
  // The steps were 1, 0, 0. Kari's approval settles hers alone, so the invoice still waits for
  // Ola.
  assert.deepEqual(await statuses(7010), [1, 0, 1])
  const [, , own] = await chain(7010)
  assert.deepEqual(
    [own.commentFromOriginator, own.actionDate.slice(0, 10)],
    ['Ser bra ut', '2026-03-11'],
  )
  assert.ok(!(await awaiting(kari)).includes(7010))
  assert.ok((await awaiting(ola)).includes(7010))

  await ola.put('supplierInvoice/7008/:reject?comment=')
  // His own step is rejected, the other one that waited is hidden.
  assert.deepEqual((await statuses(7008)).slice(-2), [3, 2])
})

test('one invoice that cannot be approved keeps the others back', async () => {
  const refused = await kari.put('supplierInvoice/:approve?invoiceIds=7001,7004')
  assert.equal(refused.status, 422)
  assert.deepEqual(refused.body.validationMessages, [{ message: 'Prosjekt mangler på bilaget.' }])
  // 7001 would have passed by itself, but 7004 has no project, and both are checked before either
  // changes.
  assert.deepEqual(await statuses(7001), [1, 0])
  assert.equal((await kari.put('supplierInvoice/:approve?invoiceIds=7001,7002')).status, 200)
  assert.deepEqual(await statuses(7001), [1, 1])
  // What others decide on stays theirs.
  const other = await kari.put('supplierInvoice/:reject?invoiceIds=7009')
  // Kari may open 7009, yet no step of it waits for her, hence 422 rather than 403.
  assert.deepEqual([other.status, await statuses(7009)], [422, [1, 0]])
})

test('another approver is asked once, and told', async () => {
  const ask = () => kari.put('supplierInvoice/7001/:addRecipient?employeeId=102&comment=Se%20her')
  await ask()
  await ask()
  const steps = await chain(7001)
  assert.deepEqual(
    steps.map(({ employee }: { employee: { id: number } }) => employee.id),
    [105, 101, 102],
  )
  assert.equal(steps[2].commentFromOriginator, 'Se her')
  // PAYSLIP right behind the new notice shows that the second request sent none.
  const { values } = await ola.get('event/notification?count=2')
  assert.deepEqual(
    values.map(({ type }) => type),
    ['VOUCHER_FOR_ATTESTATION', 'PAYSLIP'],
  )
})

test('with its project an invoice can leave the approver', async () => {
  // The patch replaces the whole list, so the reception step goes too and a single step is left to
  // compare.
  await service.control('PATCH', 'records/supplierInvoice/7001', {
    approvalListElements: [{ status: 0, organisationLevel: 1, employee: 102, project: 2003 }],
  })
  const move = async (project: number) => {
    const { value } = await ola.get('supplierInvoice/7001?fields=voucher(postings(id,type))')
    const { id } = value.voucher.postings[0]
    const dimension = `debitPostingIds=${id}&dimension=PROJECT&dimensionId=${project}`
    const { status } = await ola.put(`supplierInvoice/7001/:changeDimension?${dimension}`)
    // Read as Kari, because the move may just have cost Ola his access.
    const steps = await chain(7001)
    return [
      status,
      steps.map(({ organisationLevel, employee }: Record<string, any>) => [
        organisationLevel,
        employee?.id,
      ]),
    ]
  }
  assert.deepEqual(await move(2004), [200, [[1, 102]]])
  assert.deepEqual(await move(2001), [200, [[1, 101]]])
  assert.equal((await ola.get('supplierInvoice/7001')).status, 403, 'it is no longer his')
  await service.control('PATCH', 'records/supplierInvoice/7001', {
    approvalListElements: [{ status: 0, organisationLevel: 1, employee: 102, project: 2003 }],
  })
  // Without a manager somebody in the company decides.
  assert.deepEqual(await move(2007), [200, [[3, undefined]]])
})

test('what is written on a voucher is for those who have to do with it', async () => {
  // 70010 is the voucher of invoice 7001, ten times its id. Kari has a step there, Ola has none.
  const comment = { content: 'Hei', sendTime: '2026-03-11T09:30:00', voucherId: 70010 }
  assert.equal((await ola.post('voucherMessage', comment)).status, 403)
  assert.equal((await ola.get('voucherMessage?voucherIds=70010')).status, 403)
  await kari.post('voucherMessage', comment)
  const { values } = await kari.get(
    'voucherMessage?voucherIds=70010&fields=content,sendTime,sender',
  )
  assert.deepEqual(
    values.map(({ sender }) => sender?.firstName),
    ['Ola', undefined, 'Ingrid', 'Kari'],
  )
  assert.equal((await kari.get('supplierInvoice/7006/pdf')).status, 404)
  // This 404 comes from the lookup, since the check on access would answer 403.
  assert.equal((await (await service.as(205)).get('supplierInvoice/7001')).status, 404)
})
