/*
 * Keeps payslips and serves them to the employee who asks, as a list, as a yearly compilation and
 * as PDFs. Both the list and the compilation draw on payslipsOf, which picks one employee's slips
 * in a span of dates, and the compilation sorts their lines into wages and taxes by salary type.
 * The compilation's PDF is made from the same figures as its JSON answer, so the two can't drift
 * apart. Demo slips are worked out from a monthly gross amount.
 */
import { createHash } from 'node:crypto'
import { answer, fileAnswer } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { unreadable } from '../kernel/failure.ts'
import { asPosted, date, number, reference } from '../kernel/members.ts'
import { pdf } from '../kernel/pdf.ts'
import { round, sum } from '../kernel/round.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addMonths, today } from '../kernel/time.ts'
import { countFor } from './appModules.ts'
import { FJELLVIK } from './company.ts'
import { fullName } from './employee.ts'
import type { Employee } from './employee.ts'

interface Specification {
  amount: number
  salaryType: { number: string }
}

const payslips = table('payslip', {
  number: number(),
  amount: number(),
  date: date(),
  year: number(),
  version: number(1),
  vacationAllowanceAmount: number(),
  grossAmount: number(),
  specifications: { ...asPosted<Specification[]>(), initial: () => [] },
  employee: reference('employee'),
})

type Payslip = Row<typeof payslips.members>

/**
 * Salary types are compared as text, so these must stay strings.
 */
const WAGES = '100'
const TAX = '950'
const OTHER_TAX = '6000'

/**
 * From is included and until is not, so 2026-01-01 to 2027-01-01 is the whole of 2026. Dates
 * compare as ISO text: '' comes before every date and '9999' after those in use, which is how
 * callers leave an end open.
 */
const payslipsOf = (employee: number, from: string, until: string) =>
  payslips.filter(slip => slip.employee === employee && from <= slip.date && slip.date < until)

/** The lines of these salary types. */
const linesOf = ({ specifications = [] }: Payslip, ...types: string[]) =>
  specifications.filter(line => types.includes(line.salaryType.number))

get('salary/payslip', call => {
  const { me, query } = call
  const found = payslipsOf(
    me.id,
    query.date('voucherDateFrom') ?? '',
    query.date('voucherDateTo') ?? '9999',
  )
  // Hashes the found slips themselves, so the digest changes with the span asked for as well as
  // with any value in a slip.
  const versionDigest = createHash('sha256').update(JSON.stringify(found)).digest('hex')
  // Who has this very list already need not load it again.
  if (call.header('if-none-match') === versionDigest) return answer({ status: 304 })
  return answer({ body: { ...call.envelope(found), versionDigest } })
})

// Counts slips dated strictly after the day of the last check; one dated that very day is not
// counted.
countFor(
  'payslip',
  ({ id }, checked) => payslipsOf(id, '', '9999').filter(slip => slip.date > checked).length,
)

get('salary/payslip/{id}/pdf', call => {
  const slip = call.own(call.find(payslips))
  // The deduction is negated so that the column adds up: 52000 - 15900 = 36100 for the demo slip
  // of employee 101.
  return printed(`Lønnsslipp ${slip.number}/${slip.year}`, call.me, [
    ['Bruttolønn', slip.grossAmount],
    ['Skattetrekk', -sum(linesOf(slip, TAX, OTHER_TAX), line => line.amount)],
    ['Utbetalt', slip.amount],
    ['Opptjente feriepenger', slip.vacationAllowanceAmount],
  ])
})

/** What an employee has earned in the year that the query names. */
function compilation({ me, query }: Call) {
  const year = query.number('year')
  // A year of 0 is refused like a missing one.
  if (!year) throw unreadable('"year" is missing')
  const slips = payslipsOf(me.id, `${year}-01-01`, `${year + 1}-01-01`)
  // Flattens the matching lines of all slips into one list and keeps only their amounts, so three
  // slips with two tax lines each give six entries.
  const amounts = (...types: string[]) =>
    slips.flatMap(slip => linesOf(slip, ...types).map(({ amount }) => ({ amount })))
  return {
    vacationPayBasis: sum(slips, slip => slip.grossAmount),
    wages: amounts(WAGES),
    expenses: [],
    taxDeductions: amounts(TAX, OTHER_TAX),
    mandatoryTaxDeductions: [],
  }
}

get('salary/compilation', compilation)

get('salary/compilation/pdf', call => {
  const { vacationPayBasis, wages, taxDeductions } = compilation(call)
  return printed(`Lønnssammenstilling ${call.query.text('year')}`, call.me, [
    ['Lønn', sum(wages, line => line.amount)],
    ['Skattetrekk', sum(taxDeductions, line => line.amount)],
    ['Grunnlag for feriepenger', vacationPayBasis],
  ])
})

/**
 * The handlers above can use this constant because they run on a request, after the module has
 * loaded.
 */
const printed = (heading: string, me: Employee, amounts: [string, number][]) =>
  fileAnswer(pdf({ heading, lines: [fullName(me), '', ...amounts] }), 'application/pdf')

const MONTHLY: Record<number, number> = {
  101: 52000,
  102: 43500,
  103: 46000,
  104: 41000,
  105: 55000,
}
const MONTHS = 24

demoData(() => {
  for (const [employee, grossAmount] of Object.entries(MONTHLY)) {
    for (let back = MONTHS - 1; back >= 0; back--) {
      // Counts down from 23 to 0, so the oldest slip is added first and the newest is dated today.
      const on = addMonths(today(), -back)
      const tax = round(grossAmount * 0.3)
      // A gross of 52000 gives 15600 in tax and 300 in other tax, which leaves 36100 to be paid.
      const amounts = { [WAGES]: grossAmount, [TAX]: tax, [OTHER_TAX]: 300 }
      payslips.add({
        company: FJELLVIK,
        employee: Number(employee),
        date: on,
        year: Number(on.slice(0, 4)),
        number: Number(on.slice(5, 7)),
        grossAmount,
        amount: grossAmount - tax - 300,
        vacationAllowanceAmount: round(grossAmount * 0.12),
        specifications: Object.entries(amounts).map(([type, amount]) => ({
          amount,
          salaryType: { number: type },
        })),
      })
    }
  }
})
