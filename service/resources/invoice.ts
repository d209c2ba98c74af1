/*
 * Turns orders into invoices, and answers with invoices as records or as PDF files. Invoicing
 * takes an open order, adds an invoice with the amount of its lines, and then closes the order and
 * points it to the invoice. That link is kept on the order alone: `ordersOf` follows it backwards,
 * both for the nested `orders` and for the printed lines. The demo data writes orders, lines and
 * invoices straight into the tables, so it has to keep their amounts and links in step itself.
 */
import { fileAnswer } from '../kernel/answer.ts'
import { refused } from '../kernel/failure.ts'
import { newId } from '../kernel/ids.ts'
import { date, flag, number, records, reference, text } from '../kernel/members.ts'
import { pdf } from '../kernel/pdf.ts'
import { nextAfter, round, sum } from '../kernel/round.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { addDays, addMonths, lastDayOf, monthOf, today, written } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { NOK, currencies } from './currency.ts'
import { customers, dueDate } from './customer.ts'
import { openOrder, orders } from './order.ts'
import type { Order } from './order.ts'
import { amountsOf, linesOf, orderLines } from './orderLine.ts'
import { products } from './product.ts'
import { HIGH_RATE } from './vatType.ts'

/** An invoice that was sent, or a credit note. */
export const invoices = table(
  'invoice',
  {
    invoiceNumber: number(),
    invoiceDate: date(),
    invoiceDueDate: date(),
    customer: reference('customer'),
    currency: reference('currency'),
    amountCurrency: number(),
    amountOutstanding: number(),
    amountCurrencyOutstanding: number(),
    isCreditNote: flag(),
    postings: records({
      type: text(),
      date: date(),
      amountCurrency: number(),
      currency: reference('currency'),
    }),
  },
  { firstId: 8001 },
)

const ordersOf = (invoice: number) => orders.filter(order => order.invoice === invoice)

// The orders are looked up and not stored, so the invoice needs no change when an order is tied to
// it.
invoices.contains({ orders: invoice => ordersOf(invoice.id) })

const INVOICED = 'OUTGOING_INVOICE_CUSTOMER_POSTING'

get('invoice', call => {
  // Dates compare as text in order of time, and both ends are included. '9999' sorts after the
  // dates of earlier years, which leaves the range open when no end is given.
  const from = call.query.date('invoiceDateFrom') ?? ''
  const to = call.query.date('invoiceDateTo') ?? '9999'
  return call.all(invoices).filter(({ invoiceDate }) => from <= invoiceDate && invoiceDate <= to)
})

get('invoice/{id}', call => call.find(invoices))

/**
 * Adds up the same line amounts that `print` writes, so the total agrees with the lines above it.
 */
const amountWithVat = (order: Order) =>
  sum(linesOf(order.id), line => amountsOf(line).amountIncludingVatCurrency)

put('order/{id}/:invoice', call => {
  const order = openOrder(call)
  const customer = customers.get(order.customer)
  // The checks all come before anything is written, so a refused order stays open and uses up no
  // invoice number.
  if (!linesOf(order.id).length) throw refused('Ordren har ingen ordrelinjer.')
  if (!customer) throw refused('Ordren mangler kunde.')
  // Only customers who get invoices by EMAIL need the address; 4008, who gets them on PAPER,
  // passes without.
  if (customer.invoiceSendMethod === 'EMAIL' && !order.receiverEmail) {
    throw refused('E-postadresse for faktura mangler.')
  }
  // Gathered before the new row is added, as the next number is worked out from those in use.
  const numbers = call.all(invoices).map(invoice => invoice.invoiceNumber)
  const invoiceDate = call.query.date('invoiceDate') ?? today()
  const amount = amountWithVat(order)
  const { currency } = order
  const posting = { type: INVOICED, date: invoiceDate, amountCurrency: amount, currency }
  const invoice = invoices.add({
    company: order.company,
    invoiceNumber: nextAfter(numbers, 10001),
    invoiceDate,
    invoiceDueDate: dueDate(invoiceDate, order),
    customer: customer.id,
    currency,
    amountCurrency: amount,
    amountOutstanding: amount,
    amountCurrencyOutstanding: amount,
    isCreditNote: order.preliminaryInvoice?.isCreditNote ?? false,
    postings: [{ id: newId(), ...posting }],
  })
  // Comes last because it needs the new invoice's id. From here on `ordersOf` finds the order.
  Object.assign(order, { isClosed: true, invoice: invoice.id })
  return invoice
})

function print(heading: string, invoiced: Order[], details: string[]) {
  const lines = invoiced.flatMap(order => linesOf(order.id))
  // The currency is the first order's, while the total covers them all, so orders printed together
  // must share one.
  const code = currencies.get(invoiced[0]?.currency)?.code ?? ''
  return pdf({
    heading,
    lines: [
      ...details,
      '',
      ...lines.map((line): [string, number] => [
        `${line.count} x ${line.description || products.get(line.product)?.name || ''}`,
        amountsOf(line).amountIncludingVatCurrency,
      ]),
      '',
      [`Å betale (${code}, inkl. mva.)`, sum(invoiced, amountWithVat)],
    ],
  })
}

const kindOf = (isCreditNote = false) => (isCreditNote ? 'Kreditnota' : 'Faktura')
const nameOf = (customer: number) => customers.get(customer)?.name ?? ''

// The app looks at an order's invoice before it is sent, too.
get('invoice/{id}/pdf', call => {
  // A preliminary invoice is held on its order and not in `invoices`, so its id is looked for
  // among the orders first.
  const draft = call.all(orders).find(order => order.preliminaryInvoice?.id === call.id)
  if (draft) {
    const heading = `${kindOf(draft.preliminaryInvoice?.isCreditNote)} (utkast)`
    // There is no invoice date yet, so the terms are counted from the order date.
    const due = `Forfall ${written(dueDate(draft.orderDate, draft))}`
    const file = print(heading, [draft], [nameOf(draft.customer), `Ordre ${draft.number}`, due])
    return fileAnswer(file, 'application/pdf')
  }
  const invoice = call.find(invoices)
  const { invoiceNumber, invoiceDate, invoiceDueDate, customer } = invoice
  const file = print(`${kindOf(invoice.isCreditNote)} ${invoiceNumber}`, ordersOf(invoice.id), [
    nameOf(customer),
    `Dato ${written(invoiceDate)}`,
    `Forfall ${written(invoiceDueDate)}`,
  ])
  return fileAnswer(file, 'application/pdf')
})

/**
 * `share` is a part of the invoice's amount: 1 pays all of it and 0.5 half.
 */
type Payment = [type: string, date: string, share: number]
type Sold = [description: string, price: number, product?: number]

demoData(() => {
  /** An invoice with the closed order that it was made from. */
  const add = (
    place: number,
    customer: number,
    [invoiceDate, invoiceDueDate]: [string, string],
    lines: Sold[],
    payments: Payment[] = [],
    { currency = NOK, isCreditNote = false, isPriceIncludingVat = false } = {},
  ) => {
    const company = FJELLVIK
    // `place` counts from 0 and gives the ids: 19 is invoice 8020, made from order 3032, with the
    // number 10020.
    const id = 8001 + place
    const order = 3013 + place
    const net = lines.reduce((total, [, price]) => total + price, 0)
    // Prices are without VAT unless told otherwise: 18400 becomes 23000, while 1500 and 625 with
    // VAT stay 2125. The factor has to agree with the VAT type that the lines get.
    const amount = round(isPriceIncludingVat ? net : net * 1.25)
    // What the payments leave open: 12600 is 15750 with VAT, and a share of 0.5 leaves 7875.
    // Shares that add up to 1 leave 0.
    const rest = round(amount * (1 - payments.reduce((paid, [, , share]) => paid + share, 0)))
    // The share of -1 is turned around below, so the invoice itself is posted as 15750 and a half
    // payment as -7875. Together the postings make up the amount outstanding.
    const posted: Payment[] = [[INVOICED, invoiceDate, -1], ...payments]
    // Places 0 to 10 get the numbers 1 to 11 and place 11 gets 24, which leaves 12 to 23 free.
    orders.add({
      id: order,
      company,
      // The first ones came before the orders that are still open.
      number: place < 11 ? place + 1 : place + 13,
      customer,
      orderDate: invoiceDate,
      deliveryDate: invoiceDate,
      receiverEmail: 'faktura@demo.test',
      isClosed: true,
      isPrioritizeAmountsIncludingVat: isPriceIncludingVat,
      currency,
      invoice: id,
    })
    for (const [sortIndex, [description, price, product]] of lines.entries()) {
      orderLines.add({
        company,
        order,
        description,
        price,
        product,
        isPriceIncludingVat,
        count: 1,
        vatType: HIGH_RATE,
        currency,
        sortIndex,
      })
    }
    // A posting's id is the invoice's with one digit added, such as 80150 and 80151 for invoice
    // 8015, so there is room for ten on each.
    invoices.add({
      id,
      company,
      invoiceNumber: 10001 + place,
      invoiceDate,
      invoiceDueDate,
      customer,
      currency,
      isCreditNote,
      amountCurrency: amount,
      amountOutstanding: rest,
      amountCurrencyOutstanding: rest,
      postings: posted.map(([type, on, share], index) => ({
        id: id * 10 + index,
        type,
        date: on,
        amountCurrency: round(-share * amount),
        currency,
      })),
    })
  }
  const day = (days: number) => addDays(today(), days)
  const PAID = 'INCOMING_PAYMENT'

  for (let place = 0; place < 12; place++) {
    // Place 0 falls 13 months back and place 11 two months back, each on the last day of its
    // month.
    const sent = lastDayOf(monthOf(addMonths(today(), place - 13)))
    const customer = place === 11 ? 4001 : 4010 + place
    // Places 3, 7 and 11 are settled as an expense, the others by a payment, and all of them in
    // full.
    const type = place % 4 === 3 ? 'INVOICE_EXPENSE' : PAID
    const price = 8000 + 1350 * place
    add(
      place,
      customer,
      [sent, addDays(sent, 14)],
      [['Byggearbeid', price]],
      [[type, addDays(sent, 12), 1]],
    )
  }
  add(12, 4002, [day(-4), day(10)], [['Tømrerarbeid', 18400]])
  add(13, 4003, [day(-34), day(-20)], [['Vaktmestertjenester', 5200]])
  add(14, 4006, [day(-19), day(-5)], [['Rør og deler', 12600]], [[PAID, day(-8), 0.5]])
  add(15, 4009, [day(-10), day(4)], [['Kontorskillevegg', 22800]], [[PAID, day(-1), 1]])
  const settled = 'INCOMING_PAYMENT_OPPOSITE'
  // This invoice and the credit note after it cancel out: 4500 and -4500 with VAT, both settled in
  // full on the same day.
  add(16, 4001, [day(-40), day(-26)], [['Maling', 3600]], [[settled, day(-35), 1]])
  add(17, 4001, [day(-35), day(-21)], [['Maling, kreditert', -3600]], [[settled, day(-35), 1]], {
    isCreditNote: true,
  })
  add(18, 4007, [day(-5), day(25)], [['Montasje av kai', 4100]], [], { currency: 5 })
  // The second line refers to product 5001, whose name `print` uses when a line has no
  // description.
  const lines: Sold[] = [
    ['Befaring og rådgivning', 1500],
    ['', 625, 5001],
  ]
  add(19, 4004, [day(-14), day(0)], lines, [], { isPriceIncludingVat: true })
})
