/*
 * Holds orders and serves the routes that list, read, write and remove them and attach files. The
 * routes that change or remove an order get it through openOrder, which turns away closed ones,
 * while reading goes through withAddresses to complete the attachments' addresses. Attachments are
 * documents that point at the order, so they are looked up when needed and removed by a hook along
 * with it. What a caller may set is limited to the names in TYPED, with one more allowed on
 * change.
 */
import { answer } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { refused } from '../kernel/failure.ts'
import { newId } from '../kernel/ids.ts'
import {
  date,
  flag,
  inner,
  isObject,
  number,
  optional,
  record,
  reference,
  text,
} from '../kernel/members.ts'
import { pdf } from '../kernel/pdf.ts'
import { png } from '../kernel/png.ts'
import { nextAfter } from '../kernel/round.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { countFor } from './appModules.ts'
import { FJELLVIK } from './company.ts'
import { NOK } from './currency.ts'
import { customers, terms } from './customer.ts'
import { documents, keepFile } from './document.ts'

/** What a customer has ordered. It stays open until it is invoiced. */
export const orders = table(
  'order',
  {
    number: number(),
    customer: reference('customer'),
    orderDate: date(),
    deliveryDate: date(),
    ...terms,
    receiverEmail: text(),
    reference: text(),
    invoiceComment: text(),
    isClosed: flag(),
    /** The prices of its lines are typed with VAT. */
    isPrioritizeAmountsIncludingVat: flag(),
    currency: reference('currency'),
    preliminaryInvoice: optional(record({ id: number(), isCreditNote: flag() })),
    /** The one that was made from it. */
    invoice: inner(reference('invoice')),
  },
  { firstId: 3001 },
)

export type Order = Row<typeof orders.members>

const attachmentsOf = (order: Order) => documents.filter(document => document.order === order.id)

// The url is only a path here, as a row doesn't know which host was asked; withAddresses puts that
// in front.
orders.contains({
  attachment: order =>
    attachmentsOf(order).map(({ id, fileName, mimeType }) => ({
      id,
      fileName,
      mimeType,
      url: `/v2/document/${id}`,
    })),
})
orders.whenRemoved(order => attachmentsOf(order).forEach(each => documents.remove(each)))

/** "12 Fjord AS" */
export const orderName = ({ number, customer }: Order) =>
  `${number} ${customers.get(customer)?.name ?? ''}`.trim()

/** Orders as the app reads them: it puts the scheme before an attachment's address itself. */
function withAddresses(call: Call, found: Order | Order[]) {
  const body = call.envelope(found)
  const { host } = new URL(call.origin)
  // A single order comes as value and a list as values. Wrapping either in an array and flattening
  // it once gives a plain list of orders in both cases.
  for (const order of [body.value ?? body.values].flat()) {
    // A body that has no list of attachments is passed over, as is an attachment without a url.
    const attachments = isObject(order) && Array.isArray(order.attachment) ? order.attachment : []
    for (const each of attachments) if (each.url) each.url = host + each.url
  }
  return answer({ body })
}

get('order', call => {
  const { query } = call
  // Dates are compared as text, which works for year-month-day. An empty string sorts before any
  // date and "9999" after those of our time, so a bound left out excludes nothing. Both ends are
  // included.
  const from = query.date('orderDateFrom') ?? ''
  const to = query.date('orderDateTo') ?? '9999'
  const found = call
    .all(orders)
    .filter(
      order => from <= order.orderDate && order.orderDate <= to && query.fits(order, 'isClosed'),
    )
  return withAddresses(call, found)
})

get('order/{id}', call => withAddresses(call, call.find(orders)))

/** An order that can still be changed; an invoice keeps what it was made from. */
export function openOrder(call: Call, id?: number) {
  // Without an id, find takes the order that the path names; the routes for lines pass the id
  // themselves.
  const order = call.find(orders, id)
  if (order.isClosed) throw refused('Ordren er allerede fakturert.')
  return order
}

/** What the person who writes an order decides. */
const TYPED = [
  'customer',
  'orderDate',
  'deliveryDate',
  'invoicesDueIn',
  'invoicesDueInType',
  'receiverEmail',
  'reference',
  'invoiceComment',
  'currency',
]

post('order', call => {
  // The number and the preliminary invoice are made here and aren't among the TYPED names, so a
  // caller can't choose them.
  const number = nextAfter(call.all(orders).map(order => order.number))
  const preliminaryInvoice = { id: newId(), isCreditNote: false }
  // Today comes before the typed values in the spread, so an order date that was sent replaces it.
  const order = call.create(
    orders,
    { number, preliminaryInvoice },
    { orderDate: today(), ...call.only(...TYPED) },
  )
  // A currency of 0 counts as none, hence || and not ??. The customer's currency is tried next and
  // NOK last.
  order.currency ||= customers.get(order.customer)?.currency || NOK
  return order
})

put('order/{id}', call => {
  // The choice of typing prices with VAT is accepted on change alone; when an order is posted, the
  // name isn't in the list.
  const typed = call.only(...TYPED, 'isPrioritizeAmountsIncludingVat')
  return withAddresses(call, call.change(orders, openOrder(call), typed))
})

del('order/{id}', call => orders.remove(openOrder(call)))

put('order/{id}/:attach', call => {
  const order = call.find(orders)
  // Every file sent is kept, but only the first is answered. With no files the answer is
  // undefined.
  const kept = call.files.map(file => keepFile(file, { company: order.company, order: order.id }))
  return kept[0]
})

countFor(
  'invoice',
  ({ company }) => orders.filter(each => each.company === company && !each.isClosed).length,
)

demoData(() => {
  // The delivery date follows the order date unless the values bring their own, as they are spread
  // last.
  const add = (id: number, values: Partial<Order>) =>
    orders.add({
      id,
      company: FJELLVIK,
      currency: NOK,
      deliveryDate: values.orderDate,
      ...values,
    })
  // The place sets id, number and date together, a week apart: place 0 is order 3001 with number
  // 12 from 78 days ago, and place 11 is order 3012 with number 23 from yesterday.
  const open = (
    place: number,
    customer: number,
    receiverEmail: string,
    special: Partial<Order> = {},
  ) =>
    add(3001 + place, {
      number: 12 + place,
      customer,
      receiverEmail,
      orderDate: addDays(today(), -7 * (11 - place) - 1),
      preliminaryInvoice: { id: 60001 + place, isCreditNote: false },
      ...special,
    })
  open(0, 4001, 'post@fjord.test', {
    reference: 'Innkjøp, Lise Fjord',
    invoiceComment: 'Takk for oppdraget.',
  })
  open(1, 4001, 'post@fjord.test')
  open(2, 4002, 'post@berg.test')
  open(3, 4003, 'post@sund.test')
  open(4, 4004, 'post@anna.test', { isPrioritizeAmountsIncludingVat: true })
  open(5, 4005, 'post@erik.test')
  open(6, 4006, 'post@hansen.test', { invoicesDueIn: 0 })
  open(7, 4007, 'post@nordsee.test', {
    currency: 5,
    invoicesDueIn: 1,
    invoicesDueInType: 'MONTHS',
  })
  open(8, 4008, '', { invoicesDueIn: 20, invoicesDueInType: 'RECURRING_DAY_OF_MONTH' })
  // Has no customer, so orderName finds no name and trims its text to "21".
  open(9, 0, 'post@ukjent.test')
  open(10, 4001, 'post@fjord.test', { preliminaryInvoice: { id: 60011, isCreditNote: true } })
  // An explicit undefined still overrides in a spread, which leaves this order without a
  // preliminary invoice.
  open(11, 4001, 'post@fjord.test', { preliminaryInvoice: undefined })

  const company = FJELLVIK
  keepFile({ name: 'tomt.png', type: 'image/png', bytes: png(3001) }, { company, order: 3001 })
  const bytes = pdf({
    heading: 'Bestilling',
    lines: ['Ordre 12', 'Fjord AS', ['Skruer og montering', 'etter avtale']],
  })
  keepFile({ name: 'bestilling.pdf', type: 'application/pdf', bytes }, { company, order: 3001 })
})
