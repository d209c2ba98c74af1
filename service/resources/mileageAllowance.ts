/*
 * Keeps car trips as rows of a travel report, pays each by kilometres times rate, and serves the
 * routes that add, change and remove them. Supplements are rows of the same table and tolls are
 * rows of the costs table; a trip holds only their ids. A new trip passes openReportIn and an
 * existing one openLine, so the report is looked at before anything is written, and checkLinks
 * comes before the row is touched. The two removal hooks keep links from pointing at rows that are
 * gone. Rate categories and demo trips stand at the end.
 */
import type { Call } from '../kernel/call.ts'
import { notFound } from '../kernel/failure.ts'
import {
  date,
  flag,
  number,
  optional,
  parent,
  record,
  records,
  reference,
  text,
} from '../kernel/members.ts'
import { round } from '../kernel/round.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { costs } from './cost.ts'
import { NOK } from './currency.ts'
import { openLine, openReportIn, reportsHave } from './travelExpense.ts'

/**
 * A trip by car, paid by the kilometre. Passengers and a trailer are allowances of their own, to
 * which the one for the trip is linked, as it is to its tolls.
 */
const mileages = table('mileage', {
  travelExpense: parent('report'),
  date: date(),
  departureLocation: text(),
  destination: text(),
  km: number(),
  rate: number(),
  vehicleType: number(),
  isCompanyCar: flag(),
  rateCategory: optional(record({ id: number() })),
  drivingStops: records({
    locationName: text(),
    latitude: number(),
    longitude: number(),
    type: number(),
    sortIndex: number(),
    mileageAllowance: parent('mileage'),
  }),
  passengers: records({ name: text() }),
  tollCost: reference('cost'),
  passengerSupplement: reference('mileage'),
  trailerSupplement: reference('mileage'),
})

type Mileage = Row<typeof mileages.members>

/**
 * Supplements aren't added in here, as each is a row with its own km and rate: 100 km at 5 gives
 * 500, and a passenger supplement for the same 100 km at 1 is another 100 on its own row.
 */
const amountOf = ({ km, rate }: Mileage) => round(km * rate)

mileages.workOut({ amount: amountOf })

// The report gets the same function that gives a row its amount, so both rest on one formula.
reportsHave('mileageAllowances', mileages, amountOf)

const SUPPLEMENTS = ['passengerSupplement', 'trailerSupplement'] as const

// A trip takes its supplements and its toll with it. Links are optional, so each one is looked up
// and passed over when nothing is found.
mileages.whenRemoved(removed => {
  for (const name of SUPPLEMENTS) {
    const supplement = mileages.get(removed[name])
    if (supplement) mileages.remove(supplement)
    // When a supplement is removed by itself, the trip that points at it is found here and its
    // link set to 0, which checkLinks reads as no link.
    for (const other of mileages.filter(each => each[name] === removed.id)) other[name] = 0
  }
  const toll = costs.get(removed.tollCost)
  if (toll) costs.remove(toll)
})
// A toll can also be removed as a cost, without going through its trip, so the trip's link is
// cleared from this side too.
costs.whenRemoved(({ id }) => {
  for (const mileage of mileages.filter(each => each.tollCost === id)) mileage.tollCost = 0
})

/** What a trip is linked to stands in the same report. */
function checkLinks(call: Call, report: number) {
  for (const name of [...SUPPLEMENTS, 'tollCost'] as const) {
    const id = reference().read(call.body[name], name)
    const linked = name === 'tollCost' ? costs.get(id) : mileages.get(id)
    // An id of 0 links to nothing and passes. A row in another report gets the same answer as an
    // id that no row has, since undefined differs from the report as well.
    if (id && linked?.travelExpense !== report) throw notFound(`${name} ${id}`)
  }
}

/** Stops are posted before their trip has an id, or with somebody else's. */
function withStops(mileage: Mileage) {
  for (const stop of mileage.drivingStops) stop.mileageAllowance = mileage.id
  return mileage
}

post('travelExpense/mileageAllowance', call => {
  // A bad link throws before create, so no row is left behind. The stops are marked last, because
  // the trip has its id only once it is created.
  checkLinks(call, openReportIn(call).id)
  return withStops(call.create(mileages))
})

const openMileage = (call: Call) => openLine(call, call.find(mileages))

put('travelExpense/mileageAllowance/{id}', call => {
  const mileage = openMileage(call)
  checkLinks(call, mileage.travelExpense)
  return withStops(call.change(mileages, mileage))
})

del('travelExpense/mileageAllowance/{id}', call => mileages.remove(openMileage(call)))

// Kinds of mileage with their names and what a kilometre gives.
const RATES = [
  { id: 11, english: 'Car', norwegian: 'Bil', rate: 5 },
  {
    id: 12,
    english: 'Car - passenger supplement',
    norwegian: 'Bil - passasjertillegg',
    rate: 1,
  },
  {
    id: 13,
    english: 'Car - supplement for trailer',
    norwegian: 'Bil - tilhengertillegg',
    rate: 1,
  },
  { id: 14, english: 'Motorcycle', norwegian: 'Motorsykkel', rate: 3 },
]

get('travelExpense/rateCategory', ({ query }) => {
  // Without a name the search is for an empty string, which every name includes, so all the
  // categories come back in English.
  const wanted = query.text('name') ?? ''
  const inLanguage = (language: 'english' | 'norwegian') =>
    RATES.map(({ id, [language]: name }) => ({ id, name })).filter(({ name }) =>
      name.includes(wanted),
    )
  // English is tried first and Norwegian only when nothing matched: "Motor" finds Motorcycle,
  // while "Bil" is in no English name and gives the three Norwegian ones that hold it. Case
  // counts.
  const english = inLanguage('english')
  return english.length ? english : inLanguage('norwegian')
})

get('travelExpense/mileageAllowance/travelRates', ({ query }) => {
  // The answer is an object keyed by id, so 11 and 14 give 5 and 3 under those keys. Ids without a
  // category are left out.
  const wanted = query.ids('travelRateCategoryIds')
  return Object.fromEntries(
    RATES.filter(({ id }) => wanted.includes(id)).map(({ id, rate }) => [id, rate]),
  )
})

demoData(() => {
  const company = FJELLVIK
  // The trip is spread last, so a supplement can replace the rate of 5 and the category 11.
  const drive = (travelExpense: number, daysAgo: number, trip: Partial<Mileage>) =>
    mileages.add({
      company,
      travelExpense,
      date: addDays(today(), -daysAgo),
      rate: 5,
      vehicleType: 1,
      rateCategory: { id: 11 },
      ...trip,
    })
  const pay = (travelExpense: number, daysAgo: number, amount: number, [from, to]: string[]) =>
    costs.add({
      company,
      travelExpense,
      date: addDays(today(), -daysAgo),
      amountCurrencyIncVat: amount,
      currency: NOK,
      rate: 1,
      costCategory: 707,
      paymentType: 721,
      isChargeable: travelExpense === 9004,
      comments: `Fra: ${from}\nTil: ${to}`,
    }).id

  const route = { departureLocation: 'Oslo', destination: 'Hamburg', km: 100 }
  const passengers = [{ id: 62002, name: 'Ola Hansen' }]
  const supplement = { ...route, rate: 1 }
  const toHamburg = drive(9004, 30, {
    ...route,
    tollCost: pay(9004, 30, 50, ['Oslo', 'Hamburg']),
  })
  // The stops are set after the trip is added, because each of them carries its id.
  toHamburg.drivingStops = [
    {
      id: 62001,
      locationName: 'Göteborg',
      latitude: 57.7089,
      longitude: 11.9746,
      type: 0,
      sortIndex: 0,
      mileageAllowance: toHamburg.id,
    },
  ]
  toHamburg.passengerSupplement = drive(9004, 30, {
    ...supplement,
    rateCategory: { id: 12 },
    passengers,
  }).id
  toHamburg.trailerSupplement = drive(9004, 30, { ...supplement, rateCategory: { id: 13 } }).id

  const toDrammen = ['Oslo', 'Drammen']
  drive(9005, 6, {
    departureLocation: 'Oslo',
    destination: 'Drammen',
    km: 40,
    tollCost: pay(9005, 6, 50, toDrammen),
  })
  drive(9013, 20, {
    departureLocation: 'Bergen',
    destination: 'Stavanger',
    km: 210,
    tollCost: pay(9013, 20, 64, ['Bergen', 'Stavanger']),
  })
})
