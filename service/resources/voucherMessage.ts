/*
 * Lets employees read and write messages on the vouchers of supplier invoices. Both requests go
 * through `checkVoucher` before they touch the messages, so a voucher is reached only by way of an
 * invoice that the caller may deal with.
 */
import type { Call } from '../kernel/call.ts'
import { notFound } from '../kernel/failure.ts'
import { dateTime, number, reference, text } from '../kernel/members.ts'
import { get, post } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { checkBusiness, supplierInvoices } from './supplierInvoice.ts'

/** What people have written on the voucher of a supplier's invoice. */
const messages = table('voucherMessage', {
  voucherId: number(),
  content: text(),
  sendTime: dateTime(),
  sender: reference('employee'),
})

/** The voucher's id, if it is the employee's business. */
function checkVoucher(call: Call, id: number) {
  const invoice = call.all(supplierInvoices).find(({ voucher }) => voucher.id === id)
  if (!invoice) throw notFound(`voucher ${id}`)
  // The result is not used, so a refusal can only come as a throw.
  checkBusiness(call.me, invoice)
  return id
}

get('voucherMessage', call => {
  // One id that fails the check fails the whole request, even if the others are fine. An empty
  // list of ids gives no messages.
  const wanted = call.query.ids('voucherIds').map(id => checkVoucher(call, id))
  return messages.filter(({ voucherId }) => wanted.includes(voucherId))
})

post('voucherMessage', call => {
  checkVoucher(call, number().read(call.body.voucherId, 'voucherId'))
  return call.create(messages, { sender: call.me.id })
})

demoData(() => {
  const write = (daysAgo: number, time: string, content: string, sender: number) =>
    messages.add({
      company: FJELLVIK,
      voucherId: 70010,
      sendTime: `${addDays(today(), -daysAgo)}T${time}:00`,
      content,
      sender,
    })
  write(2, '09:12', 'Varene er levert på byggeplassen.', 102)
  // Sender 0 goes with a message that no employee wrote.
  write(2, '10:40', 'Fakturaen er lest inn automatisk.', 0)
  write(1, '14:05', 'Prisen stemmer med avtalen.', 105)
})
