/*
 * Lets employees read supplier invoices and decide on them step by step. An invoice carries its
 * own list of approval steps, which settles for whom it waits and helps to settle who may open it.
 * Requests for a given invoice first go through open, which finds it and checks access; the put
 * routes then edit its steps or postings. Approving, rejecting and asking another approver share
 * decide, which runs check before act, while a change of project or department swaps the waiting
 * steps that follow from it.
 */
import { fileAnswer } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { noAccess, notFound, refused, unreadable } from '../kernel/failure.ts'
import { newId } from '../kernel/ids.ts'
import {
  asPosted,
  date,
  dateTime,
  flag,
  initialValues,
  inner,
  list,
  number,
  optional,
  record,
  records,
  reference,
  text,
} from '../kernel/members.ts'
import type { Member } from '../kernel/members.ts'
import { pdf } from '../kernel/pdf.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { addDays, dateTimeOf, now, today, written } from '../kernel/time.ts'
import { countFor } from './appModules.ts'
import { FJELLVIK } from './company.ts'
import { NOK, currencies } from './currency.ts'
import { departments } from './department.ts'
import { employees } from './employee.ts'
import type { Employee } from './employee.ts'
import { notify } from './notification.ts'
import { projects } from './project.ts'
import { suppliers } from './supplier.ts'

/**
 * WAITING has to stay 0: a step made without a status gets 0 from its initial values and thereby
 * waits, and the demo data takes a falsy status for one not yet settled.
 */
const WAITING = 0
const APPROVED = 1
const REJECTED = 2
const HIDDEN = 3

/**
 * PROJECT and DEPARTMENT steps follow from the postings and are replaced when those move. EMPLOYEE
 * marks somebody asked by name, and a COMPANY step is added without an employee.
 */
const RECEPTION = 0
const PROJECT = 1
const DEPARTMENT = 2
const COMPANY = 3
const EMPLOYEE = 4
const NOWHERE = 5

/** A step of the approval: who has to look at the invoice, and what he made of it. */
const step = {
  /** One of WAITING to HIDDEN. */
  status: number(),
  /** One of RECEPTION to NOWHERE. */
  organisationLevel: number(),
  employee: reference('employee'),
  project: reference('project'),
  department: reference('department'),
  actionDate: optional(dateTime()),
  commentFromOriginator: text(),
  changes: list(asPosted()),
}

const posting = {
  type: text(),
  description: text(),
  amountGrossCurrency: number(),
  currency: reference('currency'),
  account: record({ id: number(), number: number(), name: text() }),
  vatType: reference('vatType'),
  project: reference('project'),
  department: reference('department'),
}

const ownId: Member<number> = { ...number(), initial: newId }

export const supplierInvoices = table(
  'supplierInvoice',
  {
    /** Below 0 for an ordinary invoice. */
    amountCurrency: number(),
    supplier: reference('supplier'),
    invoiceNumber: optional(text()),
    invoiceDate: date(),
    invoiceDueDate: optional(date()),
    currency: reference('currency'),
    voucher: record({ id: ownId, postings: records(posting) }),
    approvalListElements: records(step),
    hasPdf: inner(flag()),
  },
  { firstId: 7001 },
)

type SupplierInvoice = Row<typeof supplierInvoices.members>
type Step = SupplierInvoice['approvalListElements'][number]

const EXPENSE = 'INVOICE_EXPENSE'

/**
 * A step that names somebody waits for that person alone, even if others have the right to
 * approve; a step with employee 0 waits for everyone who has it. So 7009, which names 102, is not
 * in the list of 101.
 */
const isFor = (me: Employee) => (each: Step) =>
  each.status === WAITING &&
  (each.employee ? each.employee === me.id : me.flags.userIsAuthVoucherApprove)

/** The invoices on which an employee has to decide. */
const awaiting = (me: Employee) =>
  supplierInvoices.filter(
    invoice => invoice.company === me.company && invoice.approvalListElements.some(isFor(me)),
  )

/** An invoice that is the employee's business: by his right, or by a step of his. */
export function checkBusiness(me: Employee, invoice: SupplierInvoice) {
  // The status does not matter here: whoever has approved or rejected can still open the invoice
  // afterwards.
  const hasStep = invoice.approvalListElements.some(({ employee }) => employee === me.id)
  if (!hasStep && !me.flags.userIsAuthVoucherApprove) throw noAccess()
  return invoice
}

/**
 * Without an id the lookup takes the one in the path; the routes for several invoices pass each id
 * in.
 */
const open = (call: Call, id?: number) => checkBusiness(call.me, call.find(supplierInvoices, id))

get('supplierInvoice/forApproval', ({ me }) => awaiting(me))
countFor('approvals', me => awaiting(me).length)

get('supplierInvoice/{id}', call => open(call))

get('supplierInvoice/{id}/pdf', call => {
  const invoice = open(call)
  if (!invoice.hasPdf) throw notFound('pdf')
  const { invoiceNumber = '', invoiceDate, invoiceDueDate = '', amountCurrency } = invoice
  const code = currencies.get(invoice.currency)?.code ?? ''
  // Prints the expense lines only, as the supplier's line would cancel them out. The total turns
  // the sign: -1234.5 is printed as 1234.5 to pay, and a credit of 800 as -800.
  const file = pdf({
    heading: `Faktura ${invoiceNumber}`,
    lines: [
      suppliers.get(invoice.supplier)?.name ?? '',
      `Dato ${written(invoiceDate)}`,
      `Forfall ${written(invoiceDueDate)}`,
      '',
      ...invoice.voucher.postings
        .filter(({ type }) => type === EXPENSE)
        .map((line): [string, number] => [line.description, line.amountGrossCurrency]),
      '',
      [`Å betale (${code})`, -amountCurrency],
    ],
  })
  return fileAnswer(file, 'application/pdf')
})

type Act = (invoice: SupplierInvoice, call: Call) => void

/** Something done to one invoice, or to several at once: then all are checked before any changes. */
function decide(word: string, act: Act, check: Act = () => {}) {
  put(`supplierInvoice/${word}`, call => {
    const invoices = call.query.ids('invoiceIds').map(id => open(call, id))
    if (!invoices.length) throw unreadable('"invoiceIds" is missing')
    // open has already thrown for an id without access, and a check that throws here stops before
    // the first act. Merging the two loops would approve 7001 before 7004 is refused.
    for (const invoice of invoices) check(invoice, call)
    for (const invoice of invoices) act(invoice, call)
    return invoices
  })
  put(`supplierInvoice/{id}/${word}`, call => {
    const invoice = open(call)
    check(invoice, call)
    act(invoice, call)
    return invoice
  })
}

function settle(each: Step, status: number, { query }: Call) {
  // Writes into the step that the invoice holds. A comment left there by whoever asked gives way
  // to the one in the request, or to an empty text.
  Object.assign(each, {
    status,
    actionDate: dateTimeOf(now()),
    commentFromOriginator: query.text('comment') ?? '',
  })
}

const checkWaiting: Act = (invoice, { me }) => {
  if (!invoice.approvalListElements.some(isFor(me))) throw refused('Bilaget venter ikke på deg.')
}

decide(
  ':approve',
  (invoice, call) => {
    // Steps that wait for others stay as they are, so 7010 with 1, 0, 0 becomes 1, 0, 1 when 101
    // approves.
    for (const each of invoice.approvalListElements.filter(isFor(call.me))) {
      settle(each, APPROVED, call)
    }
  },
  (invoice, call) => {
    checkWaiting(invoice, call)
    const { postings } = invoice.voucher
    // Only expense lines need a project; the supplier's line is set up without one and would
    // otherwise hold back every demo invoice.
    if (postings.some(({ type, project }) => type === EXPENSE && !project)) {
      throw refused('Prosjekt mangler på bilaget.')
    }
  },
)

decide(
  ':reject',
  (invoice, call) => {
    // One rejection ends the matter for all: steps that wait for others are hidden, so the invoice
    // leaves their lists too, and settled steps keep their status.
    const isMine = isFor(call.me)
    for (const each of invoice.approvalListElements) {
      if (isMine(each)) settle(each, REJECTED, call)
      else if (each.status === WAITING) each.status = HIDDEN
    }
  },
  checkWaiting,
)

const newStep = (values: Partial<Step>): Step => ({
  id: newId(),
  ...initialValues(step),
  ...values,
})

decide(':addRecipient', (invoice, call) => {
  const approver = call.find(employees, call.query.number('employeeId'))
  const steps = invoice.approvalListElements
  // Asking again for somebody who is still to answer changes nothing and sends no second notice.
  // One who has already decided gets a new step.
  if (steps.some(each => each.status === WAITING && each.employee === approver.id)) return
  const commentFromOriginator = call.query.text('comment') ?? ''
  steps.push(newStep({ organisationLevel: EMPLOYEE, employee: approver.id, commentFromOriginator }))
  const supplier = suppliers.get(invoice.supplier)?.name
  notify(approver.id, {
    category: 'VOUCHER',
    type: 'VOUCHER_FOR_ATTESTATION',
    title: 'Bilag til godkjenning',
    message: `Et bilag${supplier ? ` fra ${supplier}` : ''} venter på deg.`,
    link: `/execute/voucherApproval?id=${invoice.id}`,
  })
})

/** Who decides on what is booked on a project or a department. */
const DIMENSIONS = {
  PROJECT: {
    name: 'project',
    level: PROJECT,
    managerOf: (call: Call, id: number) => call.find(projects, id).projectManager,
  },
  DEPARTMENT: {
    name: 'department',
    level: DEPARTMENT,
    managerOf: (call: Call, id: number) => call.find(departments, id).departmentManager,
  },
} as const

put('supplierInvoice/{id}/:changeDimension', call => {
  const invoice = open(call)
  const dimension = Object.entries(DIMENSIONS).find(([key]) => key === call.query.text('dimension'))
  if (!dimension) throw unreadable('"dimension" is unknown')
  const { name, level, managerOf } = dimension[1]
  const id = call.query.number('dimensionId') ?? 0
  // Looked up before any posting changes, so an unknown project or department leaves the invoice
  // as it was. An id of 0 skips the lookup and clears the dimension.
  const manager = id && managerOf(call, id)
  const ids = call.query.ids('debitPostingIds')
  // Ids that are not on this invoice are passed over as long as one of those given is found.
  const changed = invoice.voucher.postings.filter(each => ids.includes(each.id))
  if (!changed.length) throw notFound(`posting ${ids.join()}`)
  for (const each of changed) each[name] = id

  // Only steps still waiting on this level go. Settled ones remain as a record, and steps for the
  // other dimension or for people asked by name are untouched.
  const isReplaced = (each: Step) => each.status === WAITING && each.organisationLevel === level
  const steps = invoice.approvalListElements.filter(each => !isReplaced(each))
  if (manager) steps.push(newStep({ organisationLevel: level, employee: manager, [name]: id }))
  // Somebody always has to decide: in the end whoever may do so for the company.
  if (!steps.some(({ status }) => status === WAITING)) {
    // No employee is named, so isFor leaves it to anyone with the right to approve.
    steps.push(newStep({ organisationLevel: COMPANY }))
  }
  invoice.approvalListElements = steps
  return invoice
})

demoData(() => {
  const company = FJELLVIK
  const day = (days: number) => addDays(today(), days)
  // Ids start from the invoice: 7001 gives (7001 + 2000) * 10 = 90010 for its first step, with
  // room for ten before those of the next invoice. A waiting step gets no actionDate, since
  // spreading 0 adds nothing.
  const steps = (invoice: number, given: Partial<Step>[]) =>
    given.map((each, index) => ({
      ...initialValues(step),
      ...each,
      id: (invoice + 2000) * 10 + index,
      ...(each.status && { actionDate: `${day(-2)}T${index + 10}:15:00` }),
    }))
  const received = { status: APPROVED, organisationLevel: RECEPTION, employee: 105 }
  const waitsFor = (...ids: number[]) =>
    ids.map(employee => ({ organisationLevel: EMPLOYEE, employee }))

  interface Booked {
    description: string
    amount?: number
    project?: number
    department?: number
  }
  const add = (
    place: number,
    amountCurrency: number,
    chain: Partial<Step>[],
    booked: Booked[],
    special: Partial<SupplierInvoice> = {},
  ) => {
    const id = 7001 + place
    const currency = special.currency ?? NOK
    const accounts = [
      { id: 4300, number: 4300, name: 'Innkjøp av varer' },
      { id: 6800, number: 6800, name: 'Kontorrekvisita' },
    ]
    // The defaults apply to a missing project but not to 0, which is how 7004 ends up without one.
    // A line without an amount takes the whole sum with its sign turned.
    const postings = booked.map(
      ({ description, amount = -amountCurrency, project = 2002, department = 401 }, index) => ({
        id: id * 10 + 1 + index,
        type: EXPENSE,
        description,
        amountGrossCurrency: amount,
        currency,
        account: accounts[index % 2] ?? { id: 0, number: 0, name: '' },
        vatType: 1,
        project,
        department,
      }),
    )
    // Balances the expenses: for 7002, 1000 + 250 - 1250 = 0. The 9 at the end of the id leaves 1
    // to 8 for expense lines.
    const bySupplier = {
      ...initialValues(posting),
      id: id * 10 + 9,
      type: 'SUPPLIER',
      description: 'Leverandørgjeld',
      amountGrossCurrency: amountCurrency,
      currency,
      account: { id: 2400, number: 2400, name: 'Leverandørgjeld' },
    }
    // special is spread last and so can replace any value above it. The supplier goes round from
    // 6003 to 6010: place 8 is back at 6003.
    supplierInvoices.add({
      id,
      company,
      amountCurrency,
      supplier: 6003 + (place % 8),
      invoiceNumber: String(10023 + place),
      invoiceDate: day(-3 - 2 * place),
      invoiceDueDate: day(11 - place),
      currency,
      hasPdf: true,
      voucher: { id: id * 10, postings: [...postings, bySupplier] },
      approvalListElements: steps(id, chain),
      ...special,
    })
  }

  add(0, -1234.5, [received, ...waitsFor(101)], [{ description: 'Planker og skruer' }])
  add(
    1,
    -1250,
    [received, ...waitsFor(101)],
    [
      { description: 'Betong', amount: 1000, project: 2001 },
      { description: 'Frakt', amount: 250, project: 2003, department: 402 },
    ],
  )
  add(
    2,
    -8400,
    [{ organisationLevel: RECEPTION }],
    [{ description: 'Leie av gravemaskin', project: 2003, department: 402 }],
    { invoiceDate: day(-28), invoiceDueDate: day(-4) },
  )
  add(3, -990, [received, ...waitsFor(101)], [{ description: 'Strøm', project: 0 }])
  add(4, -310, [received, ...waitsFor(101)], [{ description: 'Programvare' }], { currency: 5 })
  add(5, -75, [received, ...waitsFor(101)], [{ description: 'Kvittering' }], {
    supplier: 0,
    invoiceNumber: undefined,
    invoiceDueDate: undefined,
    currency: 0,
    hasPdf: false,
  })
  add(6, 800, [received, ...waitsFor(101)], [{ description: 'Retur av stillas' }])
  // Has a step on every level and in every status; of its seven steps the last two still wait.
  add(
    7,
    -2200,
    [
      { ...received, commentFromOriginator: 'Ser riktig ut.' },
      { status: APPROVED, organisationLevel: PROJECT, employee: 102, project: 2001 },
      {
        status: REJECTED,
        organisationLevel: DEPARTMENT,
        employee: 105,
        department: 402,
        commentFromOriginator: 'Hører til prosjektet.',
      },
      { status: HIDDEN, organisationLevel: COMPANY },
      { status: APPROVED, organisationLevel: NOWHERE },
      { ...waitsFor(101)[0], commentFromOriginator: 'Kan du se på denne?' },
      ...waitsFor(102),
    ],
    [{ description: 'Rengjøring av byggeplass' }],
  )
  add(8, -450, [received, ...waitsFor(102)], [{ description: 'Arbeidshansker' }])
  add(9, -5100, [received, ...waitsFor(102, 101)], [{ description: 'Stillas' }])
  add(10, -600, [received, { ...waitsFor(101)[0], status: APPROVED }], [{ description: 'Telefon' }])
})
