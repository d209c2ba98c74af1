/*
 * Stores what employees have been told and how far each of them has read. A call to notify adds a
 * row and pushes the same message; the routes then read the employee's own rows, newest first.
 * Being read isn't marked on the rows: a cursor per employee holds a notification id, and whatever
 * has a higher id is unread. This works only while ids grow in the order of time, so the demo rows
 * are added oldest first.
 */
import { dateTime, inner, reference, text } from '../kernel/members.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import { dateTimeOf, now } from '../kernel/time.ts'
import { FJELLVIK } from './company.ts'
import { employees } from './employee.ts'
import { push } from './push.ts'

/** What the service has told an employee. A higher id is newer. */
export const notifications = table('notification', {
  date: dateTime(),
  title: text(),
  message: text(),
  type: text(),
  /** A path of the web application. */
  link: text(),
  category: text(),
  employee: inner(reference('employee')),
})

/** The newest notification that an employee has seen. */
const readCursors = table(
  'readCursor',
  { employee: reference('employee'), cursor: reference('notification') },
  { onePer: ['employee'] },
)

/**
 * The fields bear the names of the table's members, because notify spreads them into the row as
 * they are.
 */
interface Message {
  category: string
  type: string
  title: string
  message: string
  link: string
}

/** Tells an employee something, on his devices too. */
export function notify(employee: number, told: Message) {
  // An employee who isn't found doesn't stop the call: the company becomes 0, and the message is
  // still stored and pushed.
  const company = employees.get(employee)?.company ?? 0
  notifications.add({ company, employee, date: dateTimeOf(now()), ...told })
  // The row is stored first, so the list already holds the message when the push goes out.
  push(employee, told)
}

/**
 * Relies on the rows coming in the order they were added, so that turning them round puts the
 * highest id first.
 */
const newestFirst = (employee: number) =>
  notifications.filter(each => each.employee === employee).reverse()

// One place of the list holds nothing, as happens when a notification can't be read any more.
const LOST = 14

// The empty place is counted from the newest, so it moves to another notification whenever one is
// added. It needs at least fifteen rows to show: Ola's three have none, and in Kari's it first
// falls on the one from 20 days ago. The unread count doesn't pass through here and counts that
// row like the others.
get('event/notification', ({ me }) =>
  newestFirst(me.id).map((each, index) => (index === LOST ? null : each)),
)

/**
 * Without a cursor the answer is 0, so an employee who has read nothing gets all his notifications
 * counted as unread.
 */
const cursorOf = (employee: number) =>
  readCursors.find(each => each.employee === employee)?.cursor ?? 0

get('event/notification/>unreadCount', ({ me }) => {
  const readCursor = cursorOf(me.id)
  // The comparison is strict, as the notification that the cursor names has itself been seen.
  return { count: newestFirst(me.id).filter(each => each.id > readCursor).length, readCursor }
})

put('event/notification/:updateReadCursor', ({ me, query }) => {
  // The cursor only moves forward. With 40 stored, a request for 35 leaves it at 40, and so does
  // one without a cursor; otherwise a device that lags behind would make read notifications unread
  // again.
  const cursor = Math.max(cursorOf(me.id), query.number('cursor') ?? 0)
  // A row is added here even when the employee has one already; it is the table's onePer setting
  // that ties a cursor to one employee.
  return readCursors.add({ company: me.company, employee: me.id, cursor })
})

/**
 * In milliseconds, since the ages are subtracted from getTime(); HOUR / 10 is six minutes.
 */
const HOUR = 60 * 60 * 1000
const DAY = 24 * HOUR

// Kari's, newest first: how long ago, category, type, title, message and where it leads.
const KARI: [ago: number, string, string, string, string, string][] = [
  [
    HOUR / 10,
    'BANK',
    'PAYMENT_CANCELLED',
    'Betaling avbrutt',
    'Betalingen til Nordlys Trelast AS ble avbrutt.',
    'bank?id=5',
  ],
  [
    2 * HOUR,
    'TRAVEL_REPORT',
    'TRAVEL_EXPENSE_APPROVED',
    'Reiseregning godkjent',
    'Reisen til Tromsø er godkjent.',
    'travelExpense',
  ],
  [5 * HOUR, 'SALARY', 'PAYSLIP', 'Ny lønnsslipp', 'Lønnsslippen din er klar.', 'payslip'],
  [
    DAY,
    'VOUCHER',
    'VOUCHER_FOR_ATTESTATION',
    'Bilag til godkjenning',
    'Et bilag fra Nordlys Trelast AS venter på deg.',
    'voucherApproval?id=7001',
  ],
  [
    2 * DAY,
    'VOUCHER',
    'VOUCHER_REMIT',
    'Bilag til betaling',
    'Tre bilag er klare til betaling.',
    'remit',
  ],
  [
    3 * DAY,
    'VOUCHER',
    'INCOMPLETE_VOUCHER',
    'Bilag mangler opplysninger',
    'Et bilag mangler prosjekt.',
    'voucher?id=7004',
  ],
  [
    4 * DAY,
    'VOUCHER',
    'INBOX_VOUCHER',
    'Nytt bilag i mottaket',
    'Det ligger et nytt bilag i bilagsmottaket.',
    'voucherReception',
  ],
  [
    5 * DAY,
    'VOUCHER',
    'INBOX_VOUCHER_UPLOAD',
    'Bilag lastet opp',
    'Ola Hansen har lastet opp et bilag.',
    'voucherReception',
  ],
  [
    6 * DAY,
    'VOUCHER',
    'INCOMING_INVOICE_AUTOMATION',
    'Faktura ført automatisk',
    'Fakturaen fra Elgrossisten Nord AS er ført.',
    'incomingInvoice',
  ],
  [8 * DAY, 'VOUCHER', 'INBOX_EHF', 'Ny EHF-faktura', 'Du har fått en EHF-faktura.', 'ehf'],
  [
    10 * DAY,
    'TRAVEL_REPORT',
    'TRAVEL_EXPENSES_FOR_APPROVAL',
    'Reiseregning til godkjenning',
    'Ola Hansen har levert en reiseregning.',
    'travelExpenseApproval',
  ],
  [
    12 * DAY,
    'TRAVEL_REPORT',
    'MILEAGE',
    'Kjøregodtgjørelse',
    'Satsen for kjøregodtgjørelse er endret.',
    'mileage',
  ],
  [
    14 * DAY,
    'TRAVEL_REPORT',
    'TRAVEL_EXPENSE_REJECTED',
    'Reiseregning avvist',
    'Kvittering mangler på reisen til Bergen.',
    'travelExpense?id=9006',
  ],
  [
    17 * DAY,
    'EMPLOYEE_EXPENSE',
    'EXPENSE_APPROVED',
    'Utlegg godkjent',
    'Utlegget ditt er godkjent.',
    'expense',
  ],
  [
    20 * DAY,
    'EMPLOYEE_EXPENSE',
    'EXPENSES_FOR_APPROVAL',
    'Utlegg til godkjenning',
    'Ola Hansen har levert et utlegg.',
    'expenseApproval',
  ],
  [
    24 * DAY,
    'BUSINESS',
    'PROJECT_MANAGER_ASSIGNED_TO_PROJECT',
    'Du er prosjektleder',
    'Du leder nå prosjektet Nybygg.',
    'project?id=2001',
  ],
  [
    28 * DAY,
    'HOURLIST',
    'TIME_SHEET_REGISTRATION_MISSING',
    'Timer mangler',
    'Du har ikke ført timer for forrige uke.',
    'hourList',
  ],
  [
    35 * DAY,
    'PROJECT',
    'TASK_ACTIVITY',
    'Ny oppgave',
    'Du har fått en oppgave i prosjektet Nybygg.',
    'task',
  ],
  [
    42 * DAY,
    'DOCUMENT',
    '',
    'Nytt dokument',
    'Tegningene til Nybygg er lagt i arkivet.',
    'document',
  ],
  [50 * DAY, 'DONE', '', 'Rapporten er ferdig', 'Resultatrapporten er klar.', 'report?id=3'],
  [60 * DAY, 'EXTERNAL', '', 'Melding fra regnskapsføreren', 'Husk årsoppgjøret.', 'external'],
  [75 * DAY, 'SUPPORT', '', 'Svar fra kundestøtte', 'Vi har svart på henvendelsen din.', 'support'],
  [
    90 * DAY,
    'WARNING',
    '',
    'Fristen nærmer seg',
    'Merverdiavgiften skal leveres innen ti dager.',
    'vat',
  ],
  [120 * DAY, 'OTHER', '', 'Planlagt vedlikehold', 'Tjenesten er nede natt til søndag.', 'news'],
  [
    150 * DAY,
    'SALARY',
    'WAGE_PERIOD_TRANSACTION',
    'Lønnskjøring ferdig',
    'Lønnen er sendt til banken.',
    'wage',
  ],
]

/**
 * Has to be newest first like Kari's, because the same function turns both lists round.
 */
const OLA: typeof KARI = [
  [DAY, 'SALARY', 'PAYSLIP', 'Ny lønnsslipp', 'Lønnsslippen din er klar.', 'payslip'],
  [
    9 * DAY,
    'HOURLIST',
    'TIME_SHEET_REGISTRATION_MISSING',
    'Timer mangler',
    'Du har ikke ført timer for i går.',
    'hourList',
  ],
  [
    40 * DAY,
    'EMPLOYEE_EXPENSE',
    'EXPENSE_REJECTED',
    'Utlegg avvist',
    'Kvittering mangler på utlegget.',
    'expense',
  ],
]

demoData(() => {
  // Adding from the oldest gives the newest the highest id, which the cursors depend on.
  // toReversed copies, so the lists above keep their order. The rows come back oldest first as
  // well, and the links get their common prefix here.
  const tell = (employee: number, list: typeof KARI) =>
    list.toReversed().map(([ago, category, type, title, message, link]) =>
      notifications.add({
        company: FJELLVIK,
        employee,
        date: dateTimeOf(new Date(now().getTime() - ago)),
        category,
        type,
        title,
        message,
        link: `/execute/${link}`,
      }),
    )
  const seen = (employee: number, cursor: number | undefined) =>
    readCursors.add({ company: FJELLVIK, employee, cursor })
  // The last row is the newest, so Ola has nothing unread.
  seen(102, tell(102, OLA).at(-1)?.id)
  // The fourth from the end is the one from a day ago, which leaves Kari three unread: those of
  // six minutes, two hours and five hours.
  seen(101, tell(101, KARI).at(-4)?.id)
})
