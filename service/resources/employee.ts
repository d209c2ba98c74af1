/*
 * Keeps the employees with their rights, and answers requests for one employee, for lists and for
 * a new profile picture. Demo users get their rights as bundles, which `rights` turns into the two
 * forms that a row holds: named flags and a list of entitlement numbers. Pictures are stored as
 * documents through `keepFile`, and the row holds just the document's id. The employee who asks is
 * `call.me`, whose own row some of the requests answer from or compare with.
 */
import { noAccess } from '../kernel/failure.ts'
import { flag, flags, inner, list, number, record, reference, text } from '../kernel/members.ts'
import { png } from '../kernel/png.ts'
import { get, put } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'
import { FJELLVIK, NORDVIK, VINTERVAG } from './company.ts'
import { keepFile } from './document.ts'

/** What an employee may do beside the numbered entitlements. */
export const EMPLOYEE_FLAGS = [
  'userIsAllowedToRegisterHours',
  'hourBalanceEnabledForEmployee',
  'vacationBalanceEnabledForEmployee',
  'userIsAuthWageMenu',
  'userIsAuthMySalary',
  'archiveReceptionEnabled',
  'userIsAuthCreateOrder',
  'userIsAuthCreateCustomer',
  'userIsAuthInvoicing',
  'userIsAuthProjectMenu',
  'userIsAuthProjectInfo',
  'userIsAuthVoucherApprove',
  'userIsAuthTravelAndExpenseApprove',
  'userIsAuthDirectRemitCorvexAdmin',
  'userIsAuthDirectRemitCorvexLight',
  'userIsAuthDirectRemitHesk',
  'userIsAuthCompanyAccountingReports',
  'userIsAuthProductAdmin',
  'userIsAuthCustomerInfo',
  'userIsAuthEmployeeInfo',
  'userIsPayslipOnly',
] as const

export const employees = table(
  'employee',
  {
    firstName: text(),
    lastName: text(),
    email: text(),
    /** The id of a document, 0 for no picture. */
    pictureId: number(),
    version: number(1),
    isContact: flag(),
    department: reference('department'),
    allowInformationRegistration: flag(),
    entitlements: inner(list(number())),
    flags: inner(flags(EMPLOYEE_FLAGS)),
    isInactive: inner(flag()),
    hasSystemAccess: inner(flag()),
    isAssignableManager: inner(flag()),
    workingHours: inner(list(record({ hours: number() }))),
    pilotFeatures: inner(flags(['MobileAppBanking', 'GoogleReview'])),
    hasAnalyticsConsent: inner(flag()),
  },
  { firstId: 101 },
)

export type Employee = Row<typeof employees.members>

/**
 * The trim removes the space that is left over when one of the names is empty.
 */
export const fullName = ({ firstName, lastName }: Pick<Employee, 'firstName' | 'lastName'>) =>
  `${firstName} ${lastName}`.trim()

type Flag = (typeof EMPLOYEE_FLAGS)[number]

/** Rights as they are given out: flags by name, entitlements by number. */
const BUNDLES = {
  hours: ['userIsAllowedToRegisterHours', 46],
  flex: ['hourBalanceEnabledForEmployee', 'vacationBalanceEnabledForEmployee'],
  vacationPlan: [60],
  travel: [47],
  salary: ['userIsAuthWageMenu', 'userIsAuthMySalary'],
  voucher: [42],
  archive: ['archiveReceptionEnabled'],
  orders: ['userIsAuthCreateOrder', 'userIsAuthCreateCustomer', 93],
  invoices: ['userIsAuthInvoicing'],
  projects: ['userIsAuthProjectMenu', 'userIsAuthProjectInfo'],
  projectAdmin: [45, 52, 10, 11],
  approve: ['userIsAuthVoucherApprove', 'userIsAuthTravelAndExpenseApprove'],
  corvexAdmin: ['userIsAuthDirectRemitCorvexAdmin'],
  corvexLight: ['userIsAuthDirectRemitCorvexLight'],
  hesk: ['userIsAuthDirectRemitHesk'],
  review: [
    'userIsAuthCompanyAccountingReports',
    'userIsAuthProductAdmin',
    'userIsAuthCustomerInfo',
  ],
  admin: ['userIsAuthEmployeeInfo', 1, 117, 126],
  readOnly: [66],
  payslipOnly: ['userIsPayslipOnly'],
} satisfies Record<string, (Flag | number)[]>

type Bundle = keyof typeof BUNDLES

/**
 * `rights('hours')` gives the entitlements [46], sets `userIsAllowedToRegisterHours` and allows
 * registration. Without bundles each flag is false and the list is empty.
 */
function rights(...bundles: Bundle[]) {
  const given = bundles.flatMap((bundle): (Flag | number)[] => BUNDLES[bundle])
  // Each name gets a value, true or false, and that is what lets the result be cast to a full
  // record below.
  const granted = EMPLOYEE_FLAGS.map(name => [name, given.includes(name)])
  return {
    flags: Object.fromEntries(granted) as Record<Flag, boolean>,
    entitlements: given.filter(right => typeof right === 'number'),
    allowInformationRegistration: bundles.includes('hours'),
  }
}

/**
 * A bundle added to BUNDLES joins by itself, and so reaches employee 101, unless this filter names
 * it.
 */
const EVERYTHING = (Object.keys(BUNDLES) as Bundle[]).filter(
  bundle => bundle !== 'readOnly' && bundle !== 'payslipOnly',
)
const OFFICE: Bundle[] = ['hours', 'travel', 'salary', 'projects', 'projectAdmin', 'orders']

// Those who sign on: id, company, name and rights.
const USERS: [id: number, company: number, name: string, bundles: Bundle[]][] = [
  [101, FJELLVIK, 'Kari Nordmann', EVERYTHING],
  [102, FJELLVIK, 'Ola Hansen', ['hours', 'flex', 'vacationPlan', 'travel', 'salary']],
  [103, FJELLVIK, 'Per Lie', ['payslipOnly', 'salary', 'voucher', 'approve']],
  [104, FJELLVIK, 'Liv Berg', ['readOnly', 'hours', 'flex', 'travel', 'projects', 'review']],
  [
    105,
    FJELLVIK,
    'Ingrid Solberg',
    ['hours', 'flex', 'travel', 'salary', 'projects', 'approve', 'orders'],
  ],
  [106, FJELLVIK, 'Nils Moen', ['voucher', 'archive']],
  [107, FJELLVIK, 'Eva Strand', ['voucher', 'archive', 'review']],
  [108, FJELLVIK, 'Jonas Eide', ['hesk']],
  [109, FJELLVIK, 'Mona Haug', ['hours']],
  [110, FJELLVIK, 'Geir Aas', []],
  [111, FJELLVIK, 'Siri Holm', ['hours', 'flex']],
  [205, NORDVIK, 'Ingrid Solberg', [...OFFICE, 'invoices', 'corvexLight']],
  [213, NORDVIK, 'Rolf Sunde', ['hours', 'hesk']],
  [305, VINTERVAG, 'Ingrid Solberg', ['hours']],
  [312, VINTERVAG, 'Hanne Vik', ['hours']],
  [313, VINTERVAG, 'Rolf Sunde', ['hours']],
]

// Colleagues without sign-on, from 121 on.
const COLLEAGUES = [
  'Anders Bakke',
  'Berit Dahlen',
  'Christian Engen',
  'Dagny Fossum',
  'Erik Gran',
  'Frida Hagen',
  'Gunnar Iversen',
  'Hilde Johnsen',
  'Ivar Knutsen',
  'Jorunn-Margrethe Lunde-Christophersen',
  'Kjell Myhre',
  'Lena Nygård',
]

/**
 * From employee to department. Whoever is missing here gets 0 when the rows are added.
 */
const DEPARTMENTS: Record<number, number> = { 101: 401, 105: 402 }
/**
 * Those who can be chosen as project managers, all in one company; 205 from another is added where
 * the rows are made.
 */
const MANAGERS = [101, 102, 105, 121]
const PICTURED = [101, 105, 121]

export const emailOf = (firstName: string) => `${firstName.toLowerCase()}@demo.test`

// `portrait` is a const declared further down, so this function must not run before the module has
// been read to its end.
demoData(() => {
  // Both lists are brought to the same shape so that one loop can add them. The twelve colleagues
  // get the ids 121 to 132, and the special cases for 131 and 132 below count on that order.
  const people = [
    ...USERS.map(([id, company, name, bundles]) => ({ id, company, name, bundles, isUser: true })),
    ...COLLEAGUES.map((name, index) => ({
      id: 121 + index,
      company: FJELLVIK,
      name,
      bundles: [],
      isUser: false,
    })),
  ]
  for (const { id, company, name, bundles, isUser } of people) {
    // Names in the lists have to be two words, as a third would be dropped. A double name is
    // therefore joined with a hyphen.
    const [firstName = '', lastName = ''] = name.split(' ')
    employees.add({
      id,
      company,
      firstName,
      lastName,
      email: emailOf(firstName),
      department: DEPARTMENTS[id] ?? 0,
      ...rights(...bundles),
      isContact: id === 111 || id === 132,
      isInactive: id === 131,
      hasSystemAccess: isUser,
      isAssignableManager: MANAGERS.includes(id) || id === 205,
      workingHours: [{ hours: 7.5 }],
      pilotFeatures: { MobileAppBanking: id === 101, GoogleReview: id === 105 },
      hasAnalyticsConsent: id === 101,
      pictureId: PICTURED.includes(id) ? portrait(id, company) : 0,
    })
  }
})

/**
 * Returns the id of the stored document, which is what `pictureId` holds.
 */
const portrait = (id: number, company: number) =>
  keepFile(
    { name: `ansatt-${id}.png`, type: 'image/png', bytes: png(id) },
    { company, employee: id },
  ).id

// "0" means the one who asks.
get('employee/{id}', call => (call.id === 0 ? call.me : call.find(employees)))

// The id is put together from both numbers: entitlement 46 of employee 102 becomes 102046. It
// stays unique as long as entitlement numbers are below 1000.
get('employee/entitlement', ({ me }) =>
  me.entitlements.map(entitlementId => ({ id: me.id * 1000 + entitlementId, entitlementId })),
)

get('employee', call => {
  // The two flags have opposite defaults. Without the first, managers and others are listed alike;
  // without the second, contacts are included.
  const managersOnly = call.query.flag('assignableProjectManagers')
  const withContacts = call.query.flag('includeContacts') ?? true
  return call
    .all(employees)
    .filter(
      employee =>
        !employee.isInactive &&
        (!managersOnly || employee.isAssignableManager) &&
        (withContacts || !employee.isContact),
    )
})

get('employee/searchForEmployeesAndContacts', call => {
  // 66 is the entitlement that the `readOnly` bundle gives, so the two must change together.
  // Unlike the list above, this one does not drop inactive employees by itself but leaves them to
  // the query.
  const excludeReadOnly = call.query.flag('excludeReadOnly')
  return call
    .all(employees)
    .filter(
      employee =>
        call.query.fits(employee, 'isInactive', 'hasSystemAccess') &&
        !(excludeReadOnly && employee.entitlements.includes(66)),
    )
})

put('employee/{id}/:changeProfilePicture', call => {
  const employee = call.find(employees)
  // This compares the objects, not their ids, so it lets someone through only if `find` and
  // `call.me` give the very same row.
  if (employee !== call.me) throw noAccess()
  const [file] = call.files
  // Without a file nothing changes, and `version` stays as it was.
  if (!file) return employee
  // The picture becomes a document of its own with a new id, and `version` goes up with it, from 1
  // to 2 the first time.
  employee.pictureId = keepFile(file, { company: employee.company, employee: employee.id }).id
  employee.version += 1
  return employee
})
