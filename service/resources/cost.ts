/*
 * Keeps the receipts of travel reports, with the categories and payment types they point to.
 * `reportsHave` links the costs to their report and returns the lookup by report id, which is used
 * when a report is saved with changed costs. Single costs are created, changed and removed through
 * their own paths, which go through the report's `openReportIn` or `openLine` first. Uploaded
 * files can also start new costs.
 */
import type { Call } from '../kernel/call.ts'
import {
  asPosted,
  date,
  flag,
  inner,
  isObject,
  list,
  nullable,
  number,
  parent,
  reference,
  text,
} from '../kernel/members.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, addMonths, monthOf, today } from '../kernel/time.ts'
import { FJELLVIK, NORDVIK } from './company.ts'
import { NOK, inKroner } from './currency.ts'
import { keepFile } from './document.ts'
import { openLine, openReport, openReportIn, reports, reportsHave } from './travelExpense.ts'

/**
 * Spread into both tables below, so categories and payment types can be offered on travels, on
 * expenses or on both.
 */
const shownOn = { showOnTravelExpenses: flag(), showOnEmployeeExpenses: flag(), isInactive: flag() }

const costCategories = table(
  'costCategory',
  { description: text(), vatType: reference('vatType'), ...shownOn },
  { firstId: 701 },
)

const paymentTypes = table(
  'paymentType',
  { description: text(), ...shownOn, isPaidByEmployee: inner(flag(true)) },
  { firstId: 721 },
)

/** A receipt in a report, or the tolls of a trip. */
export const costs = table('cost', {
  travelExpense: parent('report'),
  date: date(),
  amountCurrencyIncVat: number(),
  currency: reference('currency'),
  rate: nullable(number()),
  vatType: reference('vatType'),
  costCategory: reference('costCategory'),
  paymentType: reference('paymentType'),
  isChargeable: flag(),
  comments: text(),
})

type Cost = Row<typeof costs.members>

/**
 * The amount is handed over in kroner. The last function is true just for a payment type that
 * exists and is not paid by the employee: 722 gives true, 721 gives false, and an unknown id gives
 * undefined, which is not false either.
 */
const costsOf = reportsHave(
  'costs',
  costs,
  ({ amountCurrencyIncVat, currency, rate }) => inKroner(amountCurrencyIncVat, currency, rate),
  ({ paymentType }) => paymentTypes.get(paymentType)?.isPaidByEmployee === false,
)

// A report brings the costs along that were changed with it; the others stay as they are.
reports.accept('costs', list(asPosted()), (report, changed) => {
  for (const body of changed.filter(isObject)) {
    // Looks among the costs of this report alone, so an id from another report changes nothing.
    // `Number` lets an id sent as text match; an entry without a known id is passed over and
    // creates no cost.
    const cost = costsOf(report.id).find(({ id }) => id === Number(body.id))
    if (cost) costs.change(cost, body)
  }
})

const openCost = (call: Call) => openLine(call, call.find(costs))

post('travelExpense/cost', call => {
  // Comes before the create, so no cost is added if it throws.
  openReportIn(call)
  const cost = call.create(costs)
  // Also replaces 0, which `??=` would keep.
  cost.currency ||= NOK
  return cost
})

put('travelExpense/cost/{id}', call => {
  const { body } = call
  // Only a whole form names the currency. A category that is missing there was taken away, and with
  // it the VAT that it brought; one without VAT names none either.
  const emptied = 'currency' in body ? { costCategory: null, vatType: null } : {}
  // The body is spread last, so values that were sent win over the nulls. A form with a currency
  // and no category clears the category and its VAT; a body with just `comments` leaves both
  // alone.
  return call.change(costs, openCost(call), { ...emptied, ...body })
})

del('travelExpense/cost/{id}', call => costs.remove(openCost(call)))

post('travelExpense/{id}/attachment/list', call => {
  const { id, company } = openReport(call)
  // The files are kept in either case; `createNewCost` decides whether costs are made as well.
  for (const file of call.files) keepFile(file, { company, report: id })
  if (!call.query.flag('createNewCost')) return []
  // One new cost for each file, dated today and still without an amount. Its rate is 1 because it
  // is in kroner.
  return call.files.map(() =>
    costs.add({ company, travelExpense: id, date: today(), currency: NOK, rate: 1 }),
  )
})

get('travelExpense/costCategory', call => {
  // Without a description the search text is empty, and every string contains that, so all
  // categories are listed.
  const wanted = (call.query.text('description') ?? '').toLowerCase()
  return call
    .all(costCategories)
    .filter(({ description }) => description.toLowerCase().includes(wanted))
})

get('travelExpense/paymentType', call =>
  call.all(paymentTypes).filter(type => call.query.fits(type, 'isInactive')),
)

const ON_TRAVELS = { showOnTravelExpenses: true }
const ON_EXPENSES = { showOnEmployeeExpenses: true }
const ON_BOTH = { ...ON_TRAVELS, ...ON_EXPENSES }

demoData(() => {
  const company = FJELLVIK
  // `shown` comes last and can replace the company too, which is how 791 ends up with Nordvik.
  const category = (id: number, description: string, vatType: number, shown: object) =>
    costCategories.add({ id, company, description, vatType, ...shown })
  category(701, 'Taxi', 1, ON_BOTH)
  category(702, 'Hotell', 13, ON_TRAVELS)
  category(703, 'Mat på reise', 0, ON_TRAVELS)
  category(704, 'Kontorrekvisita', 1, ON_EXPENSES)
  category(705, 'Telefon', 0, ON_EXPENSES)
  category(706, 'Parkering', 1, ON_BOTH)
  category(707, 'Bomavgift', 0, ON_TRAVELS)
  category(708, 'Representasjon', 0, { ...ON_BOTH, isInactive: true })
  category(791, 'Diverse', 0, { ...ON_BOTH, company: NORDVIK })

  const payment = (id: number, description: string, shown: object) =>
    paymentTypes.add({ id, company, description, ...shown })
  payment(721, 'Utlegg privat', ON_BOTH)
  payment(722, 'Firmakort', { ...ON_TRAVELS, isPaidByEmployee: false })
  payment(723, 'Privat kort', ON_EXPENSES)
  payment(724, 'Reiseforskudd', { ...ON_BOTH, isInactive: true })

  // Unless `special` says otherwise, the date follows from the report's id: report 9006 gives 9000
  // - 9006, six days ago.
  const spend = (
    report: number,
    amount: number,
    costCategory: number,
    special: Partial<Cost> = {},
  ) =>
    costs.add({
      company,
      travelExpense: report,
      date: addDays(today(), 9000 - report),
      amountCurrencyIncVat: amount,
      currency: NOK,
      rate: 1,
      costCategory,
      paymentType: 721,
      ...special,
    })
  const day = (days: number) => addDays(today(), days)
  // The 15th of last month, a day that exists in any month.
  const receipt = `${monthOf(addMonths(today(), -1))}-15`
  spend(9001, 250.5, 701, { date: receipt, vatType: 1 })
  spend(9002, 0, 0, { paymentType: 0, comments: 'Drosje' })
  spend(9004, 100, 702, { date: day(-29), currency: 5, rate: 11.5, isChargeable: true })
  spend(9006, 50, 706, { vatType: 1 })
  spend(9007, 200, 704, { vatType: 1, comments: 'Papir og blekk' })
  spend(9008, 300, 704, { vatType: 1, isChargeable: true })
  spend(9009, 400, 702, { date: day(-59), vatType: 13 })
  // One day after the date fourteen months ago, so just under fourteen months old.
  spend(9010, 400, 702, { date: addDays(addMonths(today(), -14), 1), vatType: 13 })
  spend(9011, 1250.5, 702, {
    date: day(-14),
    vatType: 13,
    comments: 'En natt lenger enn planlagt, fordi ferjen var innstilt på grunn av været.',
  })
  spend(9012, 349, 705, { comments: 'Mobilabonnement' })
  spend(9014, 180, 703)
  spend(9015, 129, 706, { vatType: 1 })
})
