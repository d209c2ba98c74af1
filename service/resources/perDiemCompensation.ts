/*
 * Keeps the per diem days of travel reports and suggests such days from a journey's dates. Days
 * belong to a report and are replaced as a whole whenever the report is saved with a new list. The
 * suggestion reads the report's departure and return, picks a rate by kind of night and zone, and
 * returns unsaved lines through suggest, which the demo data uses too. One amount, count times
 * rate, serves both the days and the report.
 */
import {
  asPosted,
  flag,
  list,
  number,
  optional,
  parent,
  record,
  text,
  word,
} from '../kernel/members.ts'
import { round } from '../kernel/round.ts'
import { get, post } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { daysBetween, today } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { readableReport, reports, reportsHave } from './travelExpense.ts'

/** Where a day abroad is paid by the rates of the country. */
const zones = table(
  'zone',
  { zoneName: text(), countryCode: text(), isDisabled: flag() },
  { firstId: 741 },
)

get('travelExpense/zone', call =>
  call.all(zones).filter(zone => call.query.fits(zone, 'isDisabled')),
)

/**
 * Shared by the table and by the list that a report accepts, so a field added here is both stored
 * and read from the request. The parent is left out because the report supplies it.
 */
const members = {
  count: number(),
  /** What a day gives, meals already taken off. */
  rate: number(),
  location: text(),
  address: text(),
  overnightAccommodation: word(
    'NONE',
    'HOTEL',
    'BOARDING_HOUSE_WITH_COOKING',
    'BOARDING_HOUSE_WITHOUT_COOKING',
  ),
  isDeductionForBreakfast: flag(),
  isDeductionForLunch: flag(),
  isDeductionForDinner: flag(),
  rateType: asPosted(),
  rateCategory: asPosted(),
  travelExpenseZoneId: optional(number()),
}

/** Days of a journey that are paid alike. */
const perDiems = table('perDiem', { travelExpense: parent('report'), ...members })

type PerDiem = Row<typeof perDiems.members>

const amountOf = ({ count, rate }: PerDiem) => round(count * rate)

perDiems.workOut({ amount: amountOf })

const perDiemsOf = reportsHave('perDiemCompensations', perDiems, amountOf)

// A report brings all its days along: what is missing is gone.
reports.accept('perDiemCompensations', list(record(members)), ({ id, company }, days) => {
  // The old days must go before the new ones are added; afterwards perDiemsOf would find both and
  // the new ones would be removed as well.
  for (const old of perDiemsOf(id)) perDiems.remove(old)
  // Company and report come after the spread, so they hold whatever the day itself contains.
  for (const day of days) perDiems.add({ ...day, company, travelExpense: id })
})

type Accommodation = PerDiem['overnightAccommodation']

// Each kind of night with its rate at home. The ids of the rate types follow from the place here.
const NIGHTS: [Accommodation, rate: number][] = [
  ['NONE', 200],
  ['HOTEL', 415],
  ['BOARDING_HOUSE_WITH_COOKING', 315],
  ['BOARDING_HOUSE_WITHOUT_COOKING', 365],
]
/**
 * The place just after the last kind of night, so its ids never clash with theirs.
 */
const LAST_DAY = { place: NIGHTS.length, rate: 200 }

/** The days of a journey that are paid alike, as the service would set them down. */
function suggest(count: number, rate: number, place: number, zone?: Row<typeof zones.members>) {
  // The category is valid for the current calendar year, whatever year the journey was in.
  const year = today().slice(0, 4)
  // The ids are built from the place, so the order of NIGHTS matters: a hotel is place 1 and gets
  // category 22.
  const rateCategory = {
    id: 21 + place,
    name: place === LAST_DAY.place ? 'Diett siste døgn' : 'Diett med overnatting',
    fromDate: `${year}-01-01`,
    toDate: `${year}-12-31`,
  }
  // Zone id times ten leaves room for the place: a hotel in zone 743 gives 7432, and without a
  // zone 2. The three meal rates are shares of the full daily rate and together make up all of it:
  // 166, 249 and 415 of 830.
  const rateType = {
    id: (zone?.id ?? 0) * 10 + place + 1,
    zone: zone?.countryCode ?? 'NO',
    breakfastDeductionRate: round(rate * 0.2),
    lunchDeductionRate: round(rate * 0.3),
    dinnerDeductionRate: round(rate * 0.5),
    rateCategory,
  }
  return { count, rate, rateType, rateCategory }
}

post('travelExpense/perDiemCompensation/autoSuggest', call => {
  const { body } = call
  const report = readableReport(call, parent('report').read(body.travelExpense, 'travelExpense'))
  const { departureDate, returnDate } = report.travelDetails ?? {}
  // Without both dates there is nothing to count, so the answer is empty rather than a failure.
  if (!departureDate || !returnDate) return []
  const zoneId = number().read(body.travelExpenseZoneId, 'travelExpenseZoneId')
  // A zone id of 0 means a journey at home.
  const zone = zoneId ? call.find(zones, zoneId) : undefined
  const night = members.overnightAccommodation.read(body.overnightAccommodation, 'overnight')
  const place = NIGHTS.findIndex(([name]) => name === night)
  // The home rate doubles in a zone, so a hotel goes from 415 to 830.
  const rate = (NIGHTS[place]?.[1] ?? 0) * (zone ? 2 : 1)
  // Both the first and the last day count: the 2nd to the 5th is four days.
  const days = daysBetween(departureDate, returnDate) + 1
  // A return before the departure ends here with no suggestion.
  if (days < 1) return []
  if (days <= 3) return [suggest(days, rate, place, zone)]
  // From four days on, the last one becomes a line of its own: four days give a line of three and
  // a line of one.
  return [suggest(days - 1, rate, place, zone), suggest(1, LAST_DAY.rate, LAST_DAY.place, zone)]
})

demoData(() => {
  const zone = (id: number, zoneName: string, countryCode: string, isDisabled = false) =>
    zones.add({ id, company: FJELLVIK, zoneName, countryCode, isDisabled })
  zone(741, 'Sverige', 'SE')
  zone(742, 'Danmark', 'DK')
  const germany = zone(743, 'Tyskland', 'DE')
  zone(744, 'Storbritannia', 'GB')
  zone(745, 'Jugoslavia', 'YU', true)

  const hotel = NIGHTS.findIndex(([name]) => name === 'HOTEL')
  const abroad = suggest(3, 830, hotel, germany)
  // Breakfast is taken off the stored rate, 830 - 166 = 664, so the three days come to 1992. The
  // rate must follow the spread to replace the full one.
  perDiems.add({
    company: FJELLVIK,
    travelExpense: 9004,
    ...abroad,
    rate: abroad.rate - abroad.rateType.breakfastDeductionRate,
    isDeductionForBreakfast: true,
    overnightAccommodation: 'HOTEL',
    location: 'Hamburg',
    travelExpenseZoneId: germany.id,
  })
  perDiems.add({
    company: FJELLVIK,
    travelExpense: 9013,
    ...suggest(3, 415, hotel),
    overnightAccommodation: 'HOTEL',
    location: 'Stavanger',
  })
})
