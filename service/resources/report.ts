import type { Call } from '../kernel/call.ts'
import { notFound, refused } from '../kernel/failure.ts'
import { date, isObject } from '../kernel/members.ts'
import { put } from '../kernel/routes.ts'
import { addMonths, monthOf, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { customers } from './customer.ts'
import { products } from './product.ts'
import { displayName, projects } from './project.ts'

// Reports over the accounts, drawn as tables. Only one of the companies has any income.

interface Cell {
  formatted: string
  value?: { type: 'NUMBER'; value: number } | { type: 'TEXT'; value: '' }
}

const money = (value: number): Cell => ({
  formatted: String(value).replace(/\B(?=(\d{3})+$)/g, ' '),
  value: { type: 'NUMBER', value },
})
const label = (formatted: string): Cell => ({ formatted })
const NOTHING: Cell = { formatted: '–', value: { type: 'TEXT', value: '' } }

/** Accounts with their name and what an ordinary month adds: income below 0, costs above. */
const ACCOUNTS: [number: number, name: string, month: number][] = [
  [1500, 'Kundefordringer', 50000],
  [3000, 'Salgsinntekt, avgiftspliktig', -900000],
  [3100, 'Salgsinntekt, avgiftsfri', -120000],
  [30201, 'Salg av materialer', -15000],
  [3600, 'Leieinntekt', -25000],
  [3900, 'Annen driftsinntekt', -8000],
  [4000, 'Innkjøp av råvarer', 310000],
  [4500, 'Fremmedytelser', 140000],
  [5000, 'Lønn til ansatte', 260000],
  [5400, 'Arbeidsgiveravgift', 38000],
  [6000, 'Avskrivning', 18000],
  [6300, 'Leie av lokale', 32000],
  [6800, 'Kontorrekvisita', 4000],
  [7100, 'Bilgodtgjørelse', 6000],
  [7770, 'Bankgebyr', 500],
  [8150, 'Rentekostnad', 3000],
]
const MONTHS = 24
/** What a report can cover, in months. */
const LONGEST = 1200
const SEASONS: Record<string, number> = { '07': 0.5, '12': 0.8 }

/** The months from one date to another, as "YYYY-MM". */
function monthsOf(start: string, end: string) {
  const count = (date: string) => 12 * Number(date.slice(0, 4)) + Number(date.slice(5, 7))
  const length = Math.max(0, count(end) - count(start) + 1)
  return Array.from({ length }, (_, index) => monthOf(addMonths(start, index)))
}

/** What a month has changed on an account, by its place among those in the books. */
function changeIn(place: number, usual: number): Cell {
  // Nothing was booked in the oldest one, and the newest repeats the one before.
  if (place < 1) return NOTHING
  const told = Math.min(place, MONTHS - 2)
  const season = SEASONS[addMonths(today(), told - MONTHS).slice(5, 7)] ?? 1
  return money(Math.round(usual * (1 + told / 100) * season))
}

function accounts(months: string[]) {
  // The books reach back over the last complete months.
  const inBooks = Array.from({ length: MONTHS }, (_, index) =>
    monthOf(addMonths(today(), index - MONTHS)),
  )
  const places = months.map(month => inBooks.indexOf(month))
  return {
    rowHeaders: [],
    tableContent: ACCOUNTS.map(([number, name, usual]) => [
      label(String(number)),
      label(name),
      ...places.map(place => changeIn(place, usual)),
    ]),
  }
}

const BEST = 200000
const LENGTH = 10

/** Names with their income, best first, then all others and the sum. */
function topList(names: string[], months: string[]) {
  const income = names
    .slice(0, LENGTH)
    .map((_, index) => Math.round((BEST / (index + 1)) * months.length))
  const others = BEST * months.length
  const total = income.reduce((sum, value) => sum + value, others)
  const children = [...names.slice(0, LENGTH), 'Andre', 'Sum'].map((formatted, index) =>
    // The second name has details of its own below it.
    index === 1 ? { formatted, leafCount: 3 } : { formatted },
  )
  const tableContent = [...income, others, total].flatMap((value, index) =>
    index === 1 ? [[money(value)], [NOTHING], [NOTHING]] : [[money(value)]],
  )
  return { rowHeaders: [{ children }], tableContent }
}

const REPORTS: Record<number, (months: string[], call: Call) => object> = {
  19977: accounts,
  17766: (months, call) =>
    topList(
      call.all(customers).map(({ name }) => name),
      months,
    ),
  17767: (months, call) =>
    topList(
      call.all(products).map(({ name }) => name),
      months,
    ),
  17768: (months, call) => {
    const open = call.all(projects).filter(({ isClosed, isOffer }) => !isClosed && !isOffer)
    return topList(open.map(displayName), months)
  },
}

put('report/{id}/:render', call => {
  const render = REPORTS[call.id]
  if (!render) throw notFound(`report ${call.id}`)
  const { period } = call.body
  const read = (name: 'start' | 'end') => {
    const on = date().read(isObject(period) ? period[name] : '', name)
    if (!on) throw refused('Perioden mangler.')
    return on
  }
  const months = monthsOf(read('start'), read('end'))
  if (months.length > LONGEST) throw refused('Perioden er for lang.')
  const hasIncome = call.company.id === FJELLVIK && months.length > 0
  return { result: hasIncome ? render(months, call) : { rowHeaders: [], tableContent: [] } }
})
