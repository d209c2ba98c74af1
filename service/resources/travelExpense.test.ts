/*
 * Runs the travel expense requests against one opened service, as employees with different rights.
 * The sessions are taken once, while the data and the clock go back to the same start before each
 * test, so tests may change the demo reports freely and still count on their ids. Most checks read
 * a report back through `read` after a change, rather than trust the answer to the change itself.
 * The amounts follow from the lines that a test adds or that the demo data holds.
 */
import assert from 'node:assert/strict'
import { beforeEach } from 'node:test'
import { openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)
const ola = await service.as(102)
const ingrid = await service.as(105)
// The demo reports are dated relative to today, so a fixed clock keeps their dates the same from
// run to run.
beforeEach(() => service.reset('2026-03-11T09:00:00'))

const read = async (id: number, fields = '*') =>
  (await kari.get(`travelExpense/${id}?fields=${encodeURIComponent(fields)}`)).value
/**
 * The pair is what the report is worth and what the employee gets of it; the two differ by what
 * the company has paid.
 */
const amounts = async (id: number) => {
  const { amount, paymentAmount } = await read(id, 'amount,paymentAmount')
  return [amount, paymentAmount]
}

test('a report is worth its lines, each in kroner and each once', async () => {
  const { value: report } = await kari.post('travelExpense', { employee: { id: 101 } })
  const travelExpense = { id: report.id }
  const spend = async (cost: object) =>
    (await kari.post('travelExpense/cost', { travelExpense, date: '2026-03-10', ...cost })).value
  const drive = async (trip: object) =>
    (await kari.post('travelExpense/mileageAllowance', { travelExpense, km: 100, ...trip })).value

  await spend({ amountCurrencyIncVat: 100, currency: { id: 5 }, rate: 11.5 })
  // A rate is told for 100 Danish kroner.
  await spend({ amountCurrencyIncVat: 200, currency: { id: 3 }, rate: 155 })
  const byCard = { amountCurrencyIncVat: 99.9, currency: { id: 1 }, paymentType: { id: 722 } }
  await spend(byCard)
  // 100 × 11.5 = 1150, 200 × 155 / 100 = 310 and 99.9 make 1559.9. The card's 99.9 is left out of
  // the payment, which gives 1460.
  assert.deepEqual(await amounts(report.id), [1559.9, 1460], 'the company has paid its own card')

  const toll = await spend({ amountCurrencyIncVat: 50, currency: { id: 1 } })
  const passenger = await drive({ rate: 2, passengers: [{ name: 'Ola Hansen' }] })
  const trailer = await drive({ rate: 1 })
  const trip = await drive({ rate: 4.48 })
  // The toll and both supplements already exist as lines of the report. Here they are only linked
  // to the trip, which must not make them count again.
  await kari.put(`travelExpense/mileageAllowance/${trip.id}`, {
    tollCost: { id: toll.id },
    passengerSupplement: { id: passenger.id },
    trailerSupplement: { id: trailer.id },
    // Stops name their trip by the text at the end of its address.
    drivingStops: [{ locationName: 'Drammen', mileageAllowance: { id: String(trip.id) } }],
  })
  // Added to the sums above are 50 for the toll and, for 100 km each, 200, 100 and 448: together
  // 798. Counting a linked line twice would show here.
  assert.deepEqual(await amounts(report.id), [2357.9, 2258])

  const whole = await read(
    report.id,
    'mileageAllowances(*,drivingStops(*),passengerSupplement(*,passengers(*)))',
  )
  const main = whole.mileageAllowances.find(({ id }: { id: number }) => id === trip.id)
  assert.equal(whole.mileageAllowances.length, 3, 'supplements are lines of their own, too')
  assert.equal(main.passengerSupplement.passengers[0].name, 'Ola Hansen')
  // The id went in as text and has to come back as a number.
  assert.deepEqual(main.drivingStops[0].mileageAllowance, { id: trip.id })

  // The passenger line was made first and the trailer line is gone, so the trip is now second in
  // the list.
  await kari.del(`travelExpense/mileageAllowance/${trailer.id}`)
  const [, left] = (await read(report.id)).mileageAllowances
  assert.equal('trailerSupplement' in left, false, 'with the record its link goes')
  await kari.del(`travelExpense/mileageAllowance/${trip.id}`)
  // Only the trip is deleted, yet its toll and passenger supplement go too, which brings back the
  // sums from before the four were added.
  assert.deepEqual(await amounts(report.id), [1559.9, 1460], 'a trip takes along what it has')
})

test('the selection that the app sends for a report is read as it comes', async () => {
  const cost =
    'id,date,isChargeable,rate,comments,currency(id,code,factor),vatType(id,name,number,percentage),' +
    'amountCurrencyIncVat,costCategory(id,description),paymentType(id,description)'
  // The commas are absent after the closing brackets of `travelDetails` and `rejectedBy`; the
  // reader must start a new member there all the same.
  const value = await read(
    9004,
    // Two commas are missing.
    'id,amount,travelDetails(destination,isDayTrip)project(id,displayName,isInternal),' +
      `costs(${cost}),mileageAllowances(*,passengers(*),drivingStops(*),tollCost(${cost}),` +
      'trailerSupplement(*),passengerSupplement(*,passengers(*))),' +
      'accommodationAllowances(id,amount,rateType,rateCategory),' +
      'perDiemCompensations(*,rateType(*),rateCategory(*)),state,' +
      'rejectedBy(firstName,lastName)employee(firstName,lastName,pictureId)',
  )
  assert.equal(value.amount, 4892)
  assert.deepEqual(value.travelDetails, { destination: 'Hamburg', isDayTrip: false })
  assert.deepEqual(value.project, { id: 2001, displayName: 'Nybygg', isInternal: false })
  // The id comes along although the selection does not name it.
  assert.deepEqual(Object.keys(value.employee), ['id', 'firstName', 'lastName', 'pictureId'])
  // Nobody has rejected this report, and a reference to nobody is left out instead of being sent
  // empty.
  assert.equal('rejectedBy' in value, false)
  assert.equal(value.accommodationAllowances[0].rateCategory.name, 'Ulegitimert nattillegg')
  const [trip] = value.mileageAllowances
  assert.equal(trip.tollCost.costCategory.description, 'Bomavgift')
  assert.equal(trip.travelExpense.id, 9004)
  assert.equal(value.perDiemCompensations[0].rateType.rateCategory.toDate, '2026-12-31')

  // This report is for an order, which is shown in the project's place and has no `isInternal` to
  // tell, even when asked for it.
  const order = await read(9009, 'project(id,displayName,isInternal)')
  assert.deepEqual(order.project, { id: 3001, displayName: '12 Fjord AS' })
})

test('a report goes from hand to hand, and is changed in its owner’s alone', async () => {
  const state = async () => (await read(9001, 'state')).state
  const statusOf = async (answer: Promise<{ status: number }>) => (await answer).status
  const reject = { rejectedComment: 'Mangler kvittering' }

  // The report is still open, so there is nothing to approve yet.
  assert.equal(await statusOf(ingrid.put('travelExpense/:approve?id=9001')), 422)
  await kari.put('travelExpense/:deliver?id=9001')
  assert.equal(await state(), 'DELIVERED')
  const cost = (await read(9001, 'costs(id)')).costs[0].id
  // All four requests are sent while the list is built, and each must fail for the same reason:
  // even the owner cannot touch a delivered report or its lines.
  for (const change of [
    kari.put('travelExpense/9001', { title: 'x' }),
    kari.put(`travelExpense/cost/${cost}`, { amountCurrencyIncVat: 9000, date: '2026-03-01' }),
    kari.del(`travelExpense/cost/${cost}`),
    kari.del('travelExpense/9001'),
  ]) {
    const { status, body } = await change
    assert.deepEqual(
      [status, body.validationMessages],
      [422, [{ message: 'Rapporten er levert.' }]],
    )
  }

  // From somebody other than the owner, the request is a rejection and takes a comment. Further
  // down the owner sends the same request without one, and the report is merely open again.
  await ingrid.put('travelExpense/:undeliver?id=9001', reject)
  const rejected = await read(9001, 'state,rejectedComment,rejectedBy(firstName)')
  assert.deepEqual(rejected, {
    id: 9001,
    state: 'REJECTED',
    ...reject,
    rejectedBy: { id: 105, firstName: 'Ingrid' },
  })
  await kari.put('travelExpense/:deliver?id=9001')
  // Delivering again wipes the rejection, so both members are missing from the answer.
  assert.deepEqual(await read(9001, 'rejectedComment,rejectedBy'), { id: 9001 })
  await kari.put('travelExpense/:undeliver?id=9001')
  assert.equal(await state(), 'OPEN')
  await kari.put('travelExpense/:deliver?id=9001')

  // One that isn't there to be approved keeps the others back.
  assert.equal(await statusOf(ingrid.put('travelExpense/:approve?id=9001,9003')), 422)
  assert.equal(await state(), 'DELIVERED')
  assert.equal(await statusOf(ingrid.put('travelExpense/:approve?id=9001,9011')), 200)
  assert.equal(await state(), 'APPROVED')
  assert.equal(await statusOf(kari.put('travelExpense/:undeliver?id=9001')), 422)

  // Newest first. The owner's own reopening in between told nobody, so the rejection directly
  // follows the approval.
  const newest = (await kari.get('event/notification?count=2')).values
  assert.deepEqual(
    newest.map(({ type }) => type),
    ['EXPENSE_APPROVED', 'EXPENSE_REJECTED'],
  )
  // 9011 is a journey while 9001 is mere expenses, hence the longer name for the same news.
  const [told] = (await ola.get('event/notification?count=1')).values
  assert.equal(told.type, 'TRAVEL_EXPENSE_APPROVED')
})

test('nobody gets at another’s report without the right', async () => {
  const nordvik = await service.as(205)
  // A toll from a report of employee 101, for the last of the cases below.
  const toll = (await read(9005, 'mileageAllowances(tollCost(id))')).mileageAllowances[0].tollCost
    .id
  // The requests start together as the list is built. That does no harm, since all are to be
  // refused and none should change what another sees. A report of another company is answered with
  // 404, as if it did not exist, where one of a colleague gives 403.
  const cases: [string, Promise<{ status: number }>, number][] = [
    ['reading', ola.get('travelExpense/9003'), 403],
    ['its receipts', ola.get('travelExpense/9001/attachment'), 403],
    ['sending back', ola.put('travelExpense/:undeliver?id=9007', {}), 403],
    ['approving', ola.put('travelExpense/:approve?id=9007'), 403],
    ['changing, even as an approver', ingrid.put('travelExpense/9003', { title: 'x' }), 403],
    ['a line in it', ola.post('travelExpense/cost', { travelExpense: { id: 9003 } }), 403],
    ['a report in another’s name', ola.post('travelExpense', { employee: { id: 101 } }), 403],
    ['another company', nordvik.get('travelExpense/9003'), 404],
    [
      'tolls of another report',
      ola.post('travelExpense/mileageAllowance', {
        travelExpense: { id: 9015 },
        tollCost: { id: toll },
      }),
      404,
    ],
  ]
  for (const [name, answer, status] of cases) assert.equal((await answer).status, status, name)

  const idsOf = async (who: typeof ola) =>
    (await who.get('travelExpense?state=DELIVERED&fields=id')).values.map(({ id }) => id)
  // Without the right to approve, a list holds one's own reports alone; with it, those of
  // colleagues join in, such as 9007.
  assert.deepEqual(await idsOf(ola), [9011, 9012, 9014])
  assert.deepEqual(await idsOf(ingrid), [9007, 9011, 9012, 9013, 9014])
})

test('a change leaves alone what it does not name', async () => {
  const { costs } = await read(9004, 'costs(*)')
  // The change mixes what must be ignored (`state`), emptied (`project`), merged (`travelDetails`)
  // and matched by id (`costs`).
  await kari.put('travelExpense/9004', {
    state: 'SALARY_PAID',
    project: {},
    travelDetails: { destination: 'Lübeck', returnTime: '' },
    costs: [{ id: costs[0].id, isChargeable: false }],
  })
  const changed = await read(9004, '*,costs(*)')
  assert.equal(changed.state, 'OPEN', 'a report is not paid by saying so')
  assert.equal('project' in changed, false)
  const { departureFrom, destination, returnTime } = changed.travelDetails
  // The place of departure was not sent and stays; the return time was sent empty and is emptied.
  assert.deepEqual([departureFrom, destination, returnTime], ['Oslo', 'Lübeck', ''])
  // The second cost was not in the list that was sent, and is still there unchanged.
  assert.deepEqual(changed.costs, [{ ...costs[0], isChargeable: false }, costs[1]])

  const url = `travelExpense/cost/${costs[0].id}`
  // Only amount and date are sent, and the category survives.
  const short = await kari.put(url, { amountCurrencyIncVat: 80, date: '2026-03-01' })
  assert.equal(short.value.costCategory.id, 702)
  const whole = { currency: { id: 1 }, amountCurrencyIncVat: 80, paymentType: { id: 0 } }
  const taxi = { ...whole, costCategory: { id: 701 }, vatType: { id: 1 } }
  assert.equal((await kari.put(url, taxi)).value.vatType.percentage, 25)
  // The same change as the taxi's but without category and VAT type, which are then gone. The
  // payment type was sent with id 0, which means none.
  const { value } = await kari.put(url, whole)
  for (const name of ['costCategory', 'vatType', 'paymentType']) {
    assert.equal(name in value, false, name)
  }
})

test('the days of a journey are suggested, and kept as the app sends them', async () => {
  const suggest = async (night: string, days: number, zone?: number) => {
    // The journey starts on the 1st, so the day of return equals the number of days: 5 gives
    // 2026-03-05.
    const returnDate = `2026-03-${String(days).padStart(2, '0')}`
    const travelDetails = { departureDate: '2026-03-01', returnDate }
    await kari.put('travelExpense/9003', { travelDetails })
    return (
      await kari.post('travelExpense/perDiemCompensation/autoSuggest', {
        location: 'Bergen',
        overnightAccommodation: night,
        travelExpense: { id: 9003 },
        travelExpenseZoneId: zone,
      })
    ).values
  }
  const told = ({ count, rate, rateType }: Record<string, any>) => [count, rate, rateType.zone]
  assert.deepEqual((await suggest('NONE', 1)).map(told), [[1, 200, 'NO']])
  assert.deepEqual((await suggest('HOTEL', 3, 742)).map(told), [[3, 830, 'DK']])
  // Five days with hotel split into two lines, 4 at 415 and 1 at 200, each with a rate type of its
  // own.
  const days = await suggest('HOTEL', 5)
  assert.deepEqual(days.map(told), [
    [4, 415, 'NO'],
    [1, 200, 'NO'],
  ])
  assert.notEqual(days[0].rateType.id, days[1].rateType.id)
  // This shortens the journey to two days. The five-day suggestion saved below still counts as
  // sent, because the lines carry their own count and rate.
  assert.equal((await suggest('HOTEL', 2))[0].rateType.id, days[0].rateType.id)

  await kari.put('travelExpense/9003', { perDiemCompensations: days })
  // 4 × 415 + 1 × 200 = 1860, all of it owed to the employee.
  assert.deepEqual(await amounts(9003), [1860, 1860])
  const { perDiemCompensations } = await read(9003, 'perDiemCompensations(*,rateType(*))')
  assert.deepEqual(perDiemCompensations[0].rateType, days[0].rateType)
  // An empty list does remove the lines, whereas a list that names one cost leaves the other
  // alone.
  await kari.put('travelExpense/9003', { perDiemCompensations: [] })
  assert.deepEqual(await amounts(9003), [0, 0])
})

test('every file that is attached makes a cost, and all of them one PDF', async () => {
  const form = new FormData()
  for (const name of ['a.jpg', 'b.pdf']) form.append('file', new File(['x'], name))
  // A report without attachments has no PDF to give.
  assert.equal((await kari.get('travelExpense/9003/attachment')).status, 404)
  await kari.post('travelExpense/9003/attachment/list?createNewCost=true', form)
  const { costs } = await read(9003, 'costs(*)')
  // The new costs have no amount yet, but a rate of 1, so that an amount typed later counts in
  // kroner.
  assert.deepEqual(
    costs.map(({ amountCurrencyIncVat, rate }: Record<string, number>) => [
      amountCurrencyIncVat,
      rate,
    ]),
    [
      [0, 1],
      [0, 1],
    ],
  )
  const { headers, text } = await kari.get('travelExpense/9003/attachment')
  assert.equal(headers.get('content-type'), 'application/pdf')
  // The page count in the PDF: one page for each file. The `\b` keeps 20 or more from matching.
  assert.match(text, /\/Count 2\b/)
})
