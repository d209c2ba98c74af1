/*
 * Keeps the lines of orders and of projects in one table, where the owner a line doesn't have is
 * 0. A price is stored as it was typed, with a flag for VAT, and amountsOf derives the unit prices
 * and amounts from that. Routes for orders check the line's order through openOrder and those for
 * projects go through projectWith; what was sent is then filtered by typed before it reaches the
 * row. The templates price a line the same way without storing one.
 */
import type { Call } from '../kernel/call.ts'
import { notFound, refused } from '../kernel/failure.ts'
import { date, flag, inner, number, optional, parent, reference, text } from '../kernel/members.ts'
import { round } from '../kernel/round.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { NOK, currencies, priceOf } from './currency.ts'
import { openOrder, orders } from './order.ts'
import { products } from './product.ts'
import { projectWith, projects } from './project.ts'
import { HIGH_RATE, percentageOf, vatTypes } from './vatType.ts'

/** A product or a piece of work, sold on an order or used on a project. */
export const orderLines = table('orderLine', {
  order: parent('order'),
  project: parent('project'),
  product: reference('product'),
  description: text(),
  count: number(),
  /** The unit price as it was typed. */
  price: inner(number()),
  isPriceIncludingVat: inner(flag()),
  unitCostCurrency: number(),
  discount: number(),
  markup: number(),
  vatType: reference('vatType'),
  currency: reference('currency'),
  sortIndex: number(),
  // The lines of projects alone have these three.
  date: optional(date()),
  isChargeable: optional(flag()),
  invoice: reference('invoice'),
})

type OrderLine = Row<typeof orderLines.members>
/**
 * Just the fields that the amounts depend on, so that proposal can price a line that has no row.
 */
type Priced = Pick<
  OrderLine,
  'count' | 'price' | 'isPriceIncludingVat' | 'discount' | 'vatType' | 'isChargeable'
>

/** The unit prices and the amounts of a line. Nobody pays for what is not chargeable. */
export function amountsOf(line: Priced) {
  const withVat = 1 + percentageOf(line.vatType) / 100
  // Brings both ways of typing to a price without VAT. At 25 percent, 249 typed with VAT becomes
  // 199.2; three of them come to 597.6 without VAT and 747 with it.
  const price = line.isPriceIncludingVat ? line.price / withVat : line.price
  // Compared with false on purpose: the lines of orders leave this undefined and must count in
  // full.
  const count = line.isChargeable === false ? 0 : line.count
  // The discount is a percentage, so 2 at 500 less 10 gives 900. The price is still unrounded
  // here, as a rounded one would have its error multiplied by the count.
  const amount = count * price * (1 - line.discount / 100)
  return {
    unitPriceExcludingVatCurrency: round(price),
    unitPriceIncludingVatCurrency: round(price * withVat),
    amountExcludingVatCurrency: round(amount),
    amountIncludingVatCurrency: round(amount * withVat),
  }
}

orderLines.workOut({
  unitPriceExcludingVatCurrency: line => amountsOf(line).unitPriceExcludingVatCurrency,
  unitPriceIncludingVatCurrency: line => amountsOf(line).unitPriceIncludingVatCurrency,
  amountExcludingVatCurrency: line => amountsOf(line).amountExcludingVatCurrency,
  amountIncludingVatCurrency: line => amountsOf(line).amountIncludingVatCurrency,
})

const EXCLUDING = 'unitPriceExcludingVatCurrency'
const INCLUDING = 'unitPriceIncludingVatCurrency'

// Lets a worked-out price be written. It is stored as typed together with the flag, so the same
// figure can be read back. Both handlers set the same two fields, so one price would overwrite the
// other if both got through; typed sees to it that only one does.
orderLines.accept(EXCLUDING, number(), (line, price) => {
  Object.assign(line, { price, isPriceIncludingVat: false })
})
orderLines.accept(INCLUDING, number(), (line, price) => {
  Object.assign(line, { price, isPriceIncludingVat: true })
})

/** The lines of an order, as they stand on the invoice. */
export const linesOf = (order: number) =>
  orderLines.filter(line => line.order === order).sort((a, b) => a.sortIndex - b.sortIndex)

// Added to orders from here because this module imports order.ts, and an import the other way
// would make a circle.
orders.contains({ orderLines: order => linesOf(order.id) })
orders.whenRemoved(order => {
  for (const line of linesOf(order.id)) orderLines.remove(line)
})

/** What a person says of a line. Of two prices, the one counts that the order's lines are typed in. */
function typed(call: Call, order = 0) {
  // This is the price to drop. An order typed with VAT drops the one without; any other order, and
  // a project line, for which order is 0, drops the one with VAT.
  const other = orders.get(order)?.isPrioritizeAmountsIncludingVat ? EXCLUDING : INCLUDING
  // A price sent alone is kept whichever kind it is.
  const hasBoth = EXCLUDING in call.body && INCLUDING in call.body
  // The invoice is taken out of what was sent, since openLine locks a line that has one.
  const ignored = ['invoice', ...(hasBoth ? [other] : [])]
  return call.only(...Object.keys(call.body).filter(name => !ignored.includes(name)))
}

/**
 * Needed only when a line is posted, as the body must then name its owner; later the line itself
 * knows it. A missing owner reads as 0 and is refused.
 */
function ownerIn(call: Call, kind: 'order' | 'project') {
  const id = reference(kind).read(call.body[kind], kind)
  if (!id) throw refused(kind === 'order' ? 'Ordre mangler.' : 'Prosjekt mangler.')
  return id
}

/** A line of an open order, or of a project that may be worked on. */
function openLine(call: Call, kind: 'order' | 'project') {
  const line = call.find(orderLines)
  // Both kinds share one run of ids, so a project's line asked for through the order route is
  // answered as not found.
  if (!line[kind]) throw notFound(`${kind}/orderline ${line.id}`)
  if (kind === 'project') projectWith(call, 'accessOrderLines', line.project)
  else openOrder(call, line.order)
  // Concerns the line alone: a project goes on while some of its lines are invoiced.
  if (line.invoice) throw refused('Ordrelinjen er fakturert.')
  return line
}

post('order/orderline', call => {
  const order = openOrder(call, ownerIn(call, 'order'))
  const line = call.create(orderLines, { project: 0 }, typed(call, order.id))
  // A line without a currency takes that of its order.
  line.currency ||= order.currency
  return line
})

put('order/orderline/{id}', call => {
  const line = openLine(call, 'order')
  return call.change(orderLines, line, typed(call, line.order))
})

del('order/orderline/{id}', call => orderLines.remove(openLine(call, 'order')))

get('project/orderline', call => {
  const project = projectWith(call, 'accessOrderLines', call.query.number('projectId'))
  return orderLines.filter(line => line.project === project.id)
})

post('project/orderline', call => {
  const project = projectWith(call, 'accessOrderLines', ownerIn(call, 'project'))
  const line = call.create(orderLines, { order: 0 }, typed(call))
  line.currency ||= project.currency
  // Uses ??= so that only what is absent gets filled in.
  line.date ??= today()
  // Has to be false and not left undefined, because amountsOf charges in full for undefined. A
  // project line that says nothing of this therefore amounts to 0 until it is made chargeable.
  line.isChargeable ??= false
  return line
})

put('project/orderline/{id}', call =>
  call.change(orderLines, openLine(call, 'project'), typed(call)),
)

del('project/orderline/{id}', call => orderLines.remove(openLine(call, 'project')))

/** A line as it would be for a product, in the currency of its order or project. */
function proposal(call: Call, currency: number, given: { discount: number; markup: number }) {
  const product = call.find(products, call.query.number('productId'))
  // Goes by way of what each currency is worth: from one worth 1 to one worth 10, a price of 500
  // becomes 50.
  const inCurrency = (price: number) =>
    round((price * priceOf(product.currency)) / priceOf(currency))
  const { vatType } = product
  // The product's price is taken as one without VAT, and converted before the amounts are worked
  // out.
  const line = { count: 1, price: inCurrency(product.price), isPriceIncludingVat: false }
  return {
    product,
    count: line.count,
    currency: currencies.get(currency),
    ...given,
    unitCostCurrency: inCurrency(product.cost),
    vatType: vatTypes.get(vatType),
    ...amountsOf({ ...line, ...given, vatType, isChargeable: undefined }),
  }
}

get('order/orderline/orderLineTemplate', call => {
  const order = call.find(orders, call.query.number('orderId'))
  // An order has no discount or markup to pass on, so with a count of 1 the amounts equal the unit
  // prices.
  return proposal(call, order.currency, { discount: 0, markup: 0 })
})

get('project/orderline/orderLineTemplate', call => {
  const project = call.find(projects, call.query.number('projectId'))
  // The proposed line is chargeable only if the project is neither internal nor at a fixed price
  // and the company's setting agrees. The amounts beside it are in full either way, as proposal
  // leaves isChargeable undefined. The project's discount lowers them, while the markup is only
  // passed along.
  const { isInternal, isFixedPrice, currency, discountPercentage, markUpOrderLines } = project
  return {
    ...proposal(call, currency, { discount: discountPercentage, markup: markUpOrderLines }),
    date: today(),
    isChargeable: !isInternal && !isFixedPrice && call.company.projectSettings.standardReinvoicing,
  }
})

demoData(() => {
  const usual = { company: FJELLVIK, currency: NOK, vatType: HIGH_RATE, count: 1 }
  const sell = (
    order: number,
    description: string,
    price: number,
    special: Partial<OrderLine> = {},
  ) => orderLines.add({ ...usual, order, description, price, ...special })
  // With the next line, order 3001 comes to 2000 + 4875 = 6875 without VAT. Order 3002 gets no
  // lines at all.
  sell(3001, 'Skruer til terrasse', 500, { product: 5001, count: 4 })
  sell(3001, 'Montering', 650, { count: 7.5, sortIndex: 1 })
  sell(3003, 'Befaring', 1200)
  sell(3004, 'Vaktmestertjenester', 4800)
  const withVat = { isPriceIncludingVat: true }
  // Order 3005 is the one whose prices are typed with VAT, so its lines carry the flag.
  sell(3005, '', 249, { ...withVat, product: 5005, count: 3 })
  sell(3005, '', 115, { ...withVat, product: 5012, vatType: 31, sortIndex: 1 })
  sell(3006, 'Snekkerarbeid', 890, { count: 2 })
  sell(3007, 'Rørbend', 95, { product: 5003, count: 12 })
  sell(3008, 'Montasje av kai', 1450, { currency: 5 })
  sell(3009, 'Nye rekkverk', 9600)
  sell(3010, 'Rydding av tomt', 3200)
  // A negative count gives a negative amount, here -1000, on the order whose preliminary invoice
  // is a credit note.
  sell(3011, 'Retur av skruer', 500, { product: 5001, count: -2 })
  sell(3012, 'Leie av stillas', 2750)

  const use = (
    project: number,
    daysAgo: number,
    description: string,
    price: number,
    special: Partial<OrderLine> = {},
  ) =>
    orderLines.add({
      ...usual,
      project,
      date: addDays(today(), -daysAgo),
      isChargeable: true,
      description,
      price,
      ...special,
    })
  use(2001, 120, '', 500, { product: 5001, count: 2, discount: 10 })
  // Already has an invoice, so openLine refuses to change or remove it.
  use(2001, 110, '', 240, { product: 5006, count: 14, invoice: 8012 })
  use(2001, 100, 'Leie av lift', 1900, { count: 2 })
  // Nine lines, eight days apart from 90 to 26 days ago, for products 5007 to 5015 with counts
  // from 1 to 9.
  for (let index = 0; index < 9; index++) {
    use(2001, 90 - 8 * index, '', 120 + 35 * index, { product: 5007 + index, count: index + 1 })
  }
  // Ten lines that aren't chargeable: they show their unit prices, but their amounts are 0.
  for (let index = 0; index < 10; index++) {
    use(2003, 80 - 7 * index, '', 95 + 20 * index, {
      product: 5016 + index,
      count: 2 * index + 1,
      isChargeable: false,
    })
  }
  use(2004, 20, 'Pæler', 2100, { count: 6 })
  use(2004, 12, '', 500, { product: 5001, count: 3 })
  use(2005, 15, 'Takpapp', 780, { count: 8 })
})
