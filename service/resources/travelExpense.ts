/*
 * Keeps expense reports and leads them from open to delivered, and from there to approved,
 * rejected or open again. What a report is worth is never stored: other modules register their
 * kinds of lines through `reportsHave`, and the sums are taken over those lines when needed.
 * Changes by the owner pass through `openReport`, which ties them to an editable state, while
 * `checkDelivered` guards the steps that follow delivery. Those steps also send notifications, and
 * the demo reports at the end show the various states.
 */
import { fileAnswer } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { noAccess, notFound, refused } from '../kernel/failure.ts'
import {
  date,
  flag,
  isObject,
  number,
  optional,
  record,
  reference,
  text,
  word,
} from '../kernel/members.ts'
import { pdf } from '../kernel/pdf.ts'
import { png } from '../kernel/png.ts'
import { nextAfter, sum } from '../kernel/round.ts'
import { del, get, post, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, addMonths, monthOf, today } from '../kernel/time.ts'
import { countFor } from './appModules.ts'
import { FJELLVIK } from './company.ts'
import { documents, keepFile } from './document.ts'
import { employees, fullName } from './employee.ts'
import type { Employee } from './employee.ts'
import { notify } from './notification.ts'
import { orderName, orders } from './order.ts'
import { displayName, projects } from './project.ts'

/** What an employee claims back: a journey, or without `travelDetails` mere expenses. */
export const reports = table(
  'report',
  {
    number: number(),
    title: text(),
    date: date(),
    state: word('OPEN', 'REJECTED', 'DELIVERED', 'APPROVED', 'SALARY_PAID'),
    isChargeable: flag(),
    isIncludeAttachedReceiptsWhenReinvoicing: flag(),
    project: reference('project', 'order'),
    employee: reference('employee'),
    travelDetails: optional(
      record({
        departureFrom: text(),
        destination: text(),
        purpose: text(),
        departureDate: optional(date()),
        returnDate: optional(date()),
        departureTime: text(),
        returnTime: text(),
        isForeignTravel: flag(),
        isDayTrip: flag(),
        isCompensationFromRates: flag(),
      }),
    ),
    rejectedComment: optional(text()),
    rejectedBy: reference('employee'),
  },
  { firstId: 9001 },
)

export type Report = Row<typeof reports.members>

interface Line {
  /** The report's id. */
  travelExpense: number
}

/** A table of lines, as far as reports need it. */
interface Lines<L extends Line> {
  filter: (test: (line: L) => boolean) => L[]
  remove: (line: L) => void
}

/**
 * One entry for each kind of line, added by `reportsHave`. Sums and removal go through this list,
 * so a kind that is not registered is neither counted nor cleaned up.
 */
const kinds: { amount: Sum; payment: Sum; remove: (report: Report) => void }[] = []
type Sum = (report: Report) => number

/**
 * Makes lines part of every report, under this name, and gives back how to find a report's.
 * `amountOf` tells what a line is worth in kroner, `isPaid` whether the company has paid already, so
 * that the employee gets nothing for it.
 */
export function reportsHave<L extends Line>(
  name: string,
  lines: Lines<L>,
  amountOf: (line: L) => number,
  isPaid: (line: L) => boolean = () => false,
) {
  const linesOf = (report: number) => lines.filter(line => line.travelExpense === report)
  // A cost of 99.9 on the company's card thus counts in a report's amount but not in its payment.
  const unpaid = (report: number) => linesOf(report).filter(line => !isPaid(line))
  kinds.push({
    amount: ({ id }) => sum(linesOf(id), amountOf),
    payment: ({ id }) => sum(unpaid(id), amountOf),
    // `linesOf` has gathered the lines before the first is removed, so the loop does not walk a
    // table that shrinks under it.
    remove: ({ id }) => linesOf(id).forEach(line => lines.remove(line)),
  })
  reports.contains({ [name]: ({ id }) => linesOf(id) })
  return linesOf
}

/** What a report is for, told as a project: an order takes a project's place. */
function projectOf({ project: id }: Report) {
  // The member holds one id for either table, and a project wins over an order. If neither has it,
  // the result is undefined and the report shows no project.
  const project = projects.get(id)
  if (project) return { id, displayName: displayName(project), isInternal: project.isInternal }
  const order = orders.get(id)
  return order && { id, displayName: orderName(order) }
}

// These functions look into `kinds` when they are called, so kinds registered after this point
// count as well.
reports.workOut({
  amount: report => sum(kinds, kind => kind.amount(report)),
  paymentAmount: report => sum(kinds, kind => kind.payment(report)),
  project: projectOf,
})

const attachmentsOf = (report: Report) => documents.filter(each => each.report === report.id)

// Lines and attachments point to the report by its id and would be left pointing to nothing.
reports.whenRemoved(report => {
  for (const kind of kinds) kind.remove(report)
  for (const attachment of attachmentsOf(report)) documents.remove(attachment)
})

/**
 * A rejected report is back in its owner's hands, and can be corrected and delivered again like an
 * open one.
 */
const isEditable = ({ state }: Report) => state === 'OPEN' || state === 'REJECTED'
const canApprove = ({ flags }: Employee) => flags.userIsAuthTravelAndExpenseApprove

/** One's own report, or anybody's for those who approve them. */
export function readableReport(call: Call, id?: number) {
  const report = call.find(reports, id)
  if (report.employee !== call.me.id && !canApprove(call.me)) throw noAccess()
  return report
}

/** One's own report that can still be changed. */
export function openReport(call: Call, id?: number) {
  // Ownership is settled before the state, so a colleague gets no access instead of hearing that
  // the report is delivered. Approvers are no exception: they may read a report but not change it.
  const report = call.own(call.find(reports, id))
  if (!isEditable(report)) throw refused('Rapporten er levert.')
  return report
}

/** A line of one's own report that can still be changed. */
export function openLine<L extends Line>(call: Call, line: L) {
  // A line has no state of its own; whether it may change depends on the report it belongs to.
  openReport(call, line.travelExpense)
  return line
}

/** The open report that a new line is for. */
export const openReportIn = (call: Call) =>
  openReport(call, reference('report').read(call.body.travelExpense, 'travelExpense'))

get('travelExpense', call => {
  // The empty text sorts before any date, so without this parameter the comparison below lets all
  // reports through.
  const from = call.query.date('departureDateFrom') ?? ''
  const employee = call.query.number('employeeId')
  // Reports that one may not see are dropped silently, so asking for another's `employeeId` gives
  // an empty list and not an error. A report without a departure date is judged by its own date.
  return call
    .all(reports)
    .filter(
      report =>
        (report.employee === call.me.id || canApprove(call.me)) &&
        call.query.fits(report, 'state') &&
        (!employee || report.employee === employee) &&
        from <= (report.travelDetails?.departureDate ?? report.date),
    )
})

get('travelExpense/{id}', call => readableReport(call))

/** What the employee says of a report. */
const TYPED = [
  'title',
  'isChargeable',
  'isIncludeAttachedReceiptsWhenReinvoicing',
  'project',
  'travelDetails',
  'costs',
  'perDiemCompensations',
]

post('travelExpense', call => {
  const { me, body } = call
  // The body may leave the employee out, but cannot name somebody else.
  if (isObject(body.employee) && Number(body.employee.id) !== me.id) throw noAccess()
  const number = nextAfter(call.all(reports).map(report => report.number))
  // Owner, number and date are set here and are not in `TYPED`, and neither is `state`: a body
  // that says SALARY_PAID does not make it so.
  return call.create(reports, { employee: me.id, number, date: today() }, call.only(...TYPED))
})

// `openReport` throws before `call.change` is reached, so a refused change leaves no trace.
put('travelExpense/{id}', call => call.change(reports, openReport(call), call.only(...TYPED)))

del('travelExpense/{id}', call => reports.remove(openReport(call)))

/** Tells somebody of a report; journeys and mere expenses go by different names. */
function tell(
  employee: number,
  { id, travelDetails }: Report,
  news: 'APPROVED' | 'REJECTED' | 'FOR_APPROVAL',
  message: string,
) {
  // The mere presence of `travelDetails` makes it a journey, even if the dates are missing.
  const isTravel = travelDetails !== undefined
  const isForApproval = news === 'FOR_APPROVAL'
  const kind = isTravel ? 'TRAVEL_EXPENSE' : 'EXPENSE'
  const heading = { APPROVED: 'godkjent', REJECTED: 'avvist', FOR_APPROVAL: 'til godkjenning' }[
    news
  ]
  // A delivered journey gives TRAVEL_EXPENSES_FOR_APPROVAL, with a plural S and a link to the
  // approval page. A rejected expense gives EXPENSE_REJECTED and links to the report itself.
  notify(employee, {
    category: isTravel ? 'TRAVEL_REPORT' : 'EMPLOYEE_EXPENSE',
    type: isForApproval ? `${kind}S_${news}` : `${kind}_${news}`,
    title: `${isTravel ? 'Reiseregning' : 'Utlegg'} ${heading}`,
    message,
    link: `/execute/travelExpense${isForApproval ? 'Approval' : ''}?id=${id}`,
  })
}

put('travelExpense/:deliver', call => {
  const { me, company } = call
  const report = openReport(call, call.query.number('id'))
  // Traces of an earlier rejection go, or a redelivered report would still show who turned it down
  // and why. In a reference, 0 means nobody.
  Object.assign(report, { state: 'DELIVERED', rejectedComment: undefined, rejectedBy: 0 })
  // `me` is compared by identity, which holds only as long as it is the very row from the table.
  // If nobody qualifies, the report is delivered without notice to anyone.
  const approvers = employees.filter(
    other => other.company === company.id && other !== me && !other.isInactive && canApprove(other),
  )
  for (const { id } of approvers) {
    tell(id, report, 'FOR_APPROVAL', `${fullName(me)} har levert rapport nr. ${report.number}.`)
  }
  return report
})

function checkDelivered({ state }: Report) {
  if (state !== 'DELIVERED') throw refused('Rapporten er ikke til godkjenning.')
}

/**
 * The entitlement that employees need to take back a report of their own.
 */
const TRAVEL = 47

// One request with two meanings. Owners take their report back, and it is simply OPEN again, with
// no comment and no message. For anybody else who may read it, it is a rejection, which records
// who and why and tells the owner.
put('travelExpense/:undeliver', call => {
  const { me, body } = call
  const report = readableReport(call, call.query.number('id'))
  const isOwn = report.employee === me.id
  if (isOwn && !me.entitlements.includes(TRAVEL)) throw noAccess()
  checkDelivered(report)
  if (isOwn) return Object.assign(report, { state: 'OPEN' })
  const rejectedComment = text().read(body.rejectedComment, 'rejectedComment')
  Object.assign(report, { state: 'REJECTED', rejectedComment, rejectedBy: me.id })
  // An empty comment stays empty, so the message ends in "er avvist." instead of a dangling colon;
  // otherwise it reads "er avvist: Mangler kvittering."
  const reason = rejectedComment && `: ${rejectedComment}`
  tell(report.employee, report, 'REJECTED', `Rapport nr. ${report.number} er avvist${reason}.`)
  return report
})

put('travelExpense/:approve', call => {
  const approved = call.query.ids('id').map(id => call.find(reports, id))
  if (!approved.length) throw notFound('report')
  // All are checked before the first is changed, so one report in the wrong state stops the whole
  // request, with nothing approved and nobody told.
  approved.forEach(checkDelivered)
  for (const report of approved) {
    report.state = 'APPROVED'
    tell(report.employee, report, 'APPROVED', `Rapport nr. ${report.number} er godkjent.`)
  }
  // The shape follows the count: one id gives the report itself, several give a list.
  return approved.length === 1 ? approved[0] : approved
})

get('travelExpense/{id}/attachment', call => {
  const report = readableReport(call)
  const attachments = attachmentsOf(report)
  if (!attachments.length) throw notFound('attachment')
  // Each attachment gets a page of its own, numbered from 1. The content is kept as base64 text
  // and has to be decoded first.
  const pages = attachments.map(({ fileName, content }, index) => ({
    heading: `Vedlegg ${index + 1}`,
    lines: [fileName, `Rapport nr. ${report.number}`],
    picture: Buffer.from(content, 'base64'),
  }))
  return fileAnswer(pdf(...pages), 'application/pdf')
})

// Rejected reports count too, since they wait for their owner again.
countFor(
  'travelsAndExpenses',
  ({ id }) => reports.filter(report => report.employee === id && isEditable(report)).length,
)
// One's own delivered reports are left out, so the demo's report 13 does not count for employee
// 105, who delivered it.
countFor('approvals', me =>
  canApprove(me)
    ? reports.filter(
        ({ company, employee, state }) =>
          company === me.company && employee !== me.id && state === 'DELIVERED',
      ).length
    : 0,
)

/**
 * Days from today, negative for the past, so the demo data never grows old.
 */
const day = (days: number) => addDays(today(), days)

/**
 * `special` is spread last and overrides any of the defaults, the computed `isDayTrip` included.
 */
const journey = (
  from: string,
  destination: string,
  [departureDate, returnDate]: string[],
  special: Partial<NonNullable<Report['travelDetails']>> = {},
): Report['travelDetails'] => ({
  departureFrom: from,
  destination,
  purpose: 'Kundebesøk',
  departureDate,
  returnDate,
  departureTime: '08:00',
  returnTime: '18:00',
  isForeignTravel: false,
  isDayTrip: departureDate === returnDate,
  isCompensationFromRates: true,
  ...special,
})

demoData(() => {
  // The id follows from the number, 4 giving 9004. A report is dated by its departure, or else as
  // many days back as its number, unless `values` brings a date.
  const add = (number: number, employee: number, values: Partial<Report> = {}) =>
    reports.add({
      id: 9000 + number,
      company: FJELLVIK,
      number,
      employee,
      date: values.travelDetails?.departureDate ?? day(-number),
      ...values,
    })
  // The seed decides both the file name and the picture, so a second receipt for the same report
  // needs another seed, as report 11 has with 111.
  const receipt = (number: number, seed = number) =>
    keepFile(
      { name: `kvittering-${seed}.png`, type: 'image/png', bytes: png(seed) },
      { company: FJELLVIK, report: 9000 + number },
    )
  // The 15th exists in every month: on 2026-03-11 this is 2026-02-15.
  const lastMonth = `${monthOf(addMonths(today(), -1))}-15`

  add(1, 101, { date: lastMonth })
  receipt(1)
  add(2, 101)
  add(3, 101, { travelDetails: journey('Oslo', 'Bergen', [day(-10), day(-8)]) })
  add(4, 101, {
    travelDetails: journey('Oslo', 'Hamburg', [day(-30), day(-28)], {
      purpose: 'Messe',
      isForeignTravel: true,
    }),
    project: 2001,
    isChargeable: true,
  })
  add(5, 101, {
    travelDetails: journey('Oslo', 'Drammen', [day(-6), day(-6)], { purpose: 'Befaring' }),
  })
  add(6, 101, { state: 'REJECTED', rejectedComment: 'Mangler kvittering', rejectedBy: 105 })
  add(7, 101, { state: 'DELIVERED' })
  add(8, 101, { state: 'APPROVED', isChargeable: true })
  // 3001 is an order, so this report shows an order in the project's place.
  add(9, 101, {
    state: 'SALARY_PAID',
    travelDetails: journey('Oslo', 'Tromsø', [day(-60), day(-58)]),
    project: 3001,
  })
  // More than a year back: on 2026-03-11 the journey starts on 2025-01-11.
  const longAgo = addMonths(today(), -14)
  add(10, 101, {
    state: 'SALARY_PAID',
    travelDetails: journey('Oslo', 'Tromsø', [longAgo, addDays(longAgo, 2)]),
    project: 3001,
  })
  add(11, 102, {
    state: 'DELIVERED',
    travelDetails: journey('Oslo', 'Bergen, Norge', [day(-15), day(-13)], {
      purpose: 'Opplæring av montører og gjennomgang av tegninger med byggherren',
    }),
    project: 2001,
  })
  receipt(11)
  receipt(11, 111)
  add(12, 102, { state: 'DELIVERED' })
  add(13, 105, {
    state: 'DELIVERED',
    travelDetails: journey('Bergen', 'Stavanger', [day(-20), day(-18)], { purpose: 'Kurs' }),
  })
  // A journey without dates, so lists filtered by departure fall back on the date given here.
  add(14, 102, {
    state: 'DELIVERED',
    date: day(-9),
    travelDetails: journey('Oslo', 'Hamar', [], { purpose: '', departureTime: '', returnTime: '' }),
  })
  add(15, 102)
})
