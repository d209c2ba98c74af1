/*
 * Holds the companies with what each has switched on, and hands parts of that to the app. The name
 * lists are the base: the table builds its flags from them, and the demo data fills in the same
 * names. The handlers at the end find the caller's company in the call and return one group of its
 * settings each.
 */
import {
  flag,
  flags,
  inner,
  list,
  number,
  optional,
  record,
  text,
  word,
} from '../kernel/members.ts'
import { get } from '../kernel/routes.ts'
import { demoData, table } from '../kernel/table.ts'
import type { Row } from '../kernel/table.ts'

/** What a company has switched on; `mobileapp/rightsInfo` tells it to the app. */
const SWITCHES = [
  'hourRegistrationEnabled',
  'projectEnabled',
  'departmentEnabled',
  'payrollAccountingEnabled',
  'electronicVouchersEnabled',
  'travelExpenseEnabled',
  'documentArchiveEnabled',
  'travelExpenseRatesEnabled',
  'taxFreeMileageRatesEnabled',
  'taxFreeDietRatesEnabled',
  'travelDietIgnorePostingEnabled',
  'approveTravelExpenseEnabled',
  'vatOnForCompany',
  'employeeEnabled',
  'customerEnabled',
  'vvselectroEnabled',
] as const

const MODULES = [
  'moduleProjectAccounting',
  'moduleProductAccounting',
  'moduleVacationBalance',
  'moduleHolydayPlan',
  'completeMonthlyHourLists',
] as const

const PROJECT_SETTINGS = [
  'standardReinvoicing',
  'allowMultipleProjectInvoiceVat',
  'markReadyForInvoicing',
  'resourcePlanning',
] as const

const SEND_TYPES = ['EHF', 'EFAKTURA', 'VIPPS'] as const

/**
 * A new switch or module needs no change here: adding its name to the list above gives the table
 * the flag, and the demo companies that fill that group get a value for it too.
 */
export const companies = table('company', {
  name: text(),
  type: text('AS'),
  organizationNumber: text(),
  isSuspended: inner(flag()),
  switches: inner(flags(SWITCHES)),
  modules: inner(flags(MODULES)),
  timesheetSettings: inner(
    record({
      timeClock: flag(),
      timesheetCompleted: flag(),
      flexBalance: flag(),
      vacationBalance: flag(),
      defaultProjectActivity: optional(record({ id: number() })),
    }),
  ),
  projectSettings: inner(flags(PROJECT_SETTINGS)),
  sendTypes: inner(list(word(...SEND_TYPES))),
  workingHours: inner(list(record({ hours: number() }))),
})

export type Company = Row<typeof companies.members>

/**
 * Other resources import these ids to say whose row they add. A company's own row carries its id
 * twice, as `id` and as `company`.
 */
export const FJELLVIK = 5094
export const NORDVIK = 5200
export const VINTERVAG = 5300

/**
 * Gives every name a value, false as well as true, so no flag is left out. The cast is needed
 * because `Object.fromEntries` loses the exact key names.
 */
const onlyThese = <N extends string>(names: readonly N[], on: (name: N) => boolean) =>
  Object.fromEntries(names.map(name => [name, on(name)])) as Record<N, boolean>

/**
 * Plain strings without `as const`, because `includes` on a list of literals would not accept the
 * other switch names as its argument.
 */
const NORDVIK_SWITCHES = [
  'hourRegistrationEnabled',
  'travelExpenseEnabled',
  'payrollAccountingEnabled',
  'customerEnabled',
  'employeeEnabled',
]

demoData(() => {
  // Has 15 of the 16 switches on. The default activity 511 must exist among the activities of this
  // company.
  companies.add({
    id: FJELLVIK,
    company: FJELLVIK,
    name: 'Fjellvik Bygg AS',
    organizationNumber: '905094005',
    switches: onlyThese(SWITCHES, name => name !== 'travelDietIgnorePostingEnabled'),
    modules: onlyThese(MODULES, () => true),
    timesheetSettings: {
      timeClock: true,
      timesheetCompleted: true,
      flexBalance: true,
      vacationBalance: true,
      defaultProjectActivity: { id: 511 },
    },
    projectSettings: onlyThese(PROJECT_SETTINGS, () => true),
    sendTypes: ['EHF', 'EFAKTURA'],
    workingHours: [{ hours: 7.5 }],
  })
  companies.add({
    id: NORDVIK,
    company: NORDVIK,
    name: 'Nordvik Kontor AS',
    organizationNumber: '905200007',
    switches: onlyThese(SWITCHES, name => NORDVIK_SWITCHES.includes(name)),
    sendTypes: ['VIPPS'],
    workingHours: [{ hours: 7.5 }],
  })
  // The suspended case. It shares Nordvik's five switches and names no modules, project settings
  // or send types.
  companies.add({
    id: VINTERVAG,
    company: VINTERVAG,
    name: 'Vintervåg Eiendom AS',
    organizationNumber: '905300001',
    isSuspended: true,
    switches: onlyThese(SWITCHES, name => NORDVIK_SWITCHES.includes(name)),
    workingHours: [{ hours: 7.5 }],
  })
})

get('company/modules', ({ company }) => company.modules)
get('project/settings', ({ company }) => company.projectSettings)
get('timesheet/settings', ({ company }) => company.timesheetSettings)
// Wrapped in an object, while the three handlers above return their group as it is.
get('invoice/settings', ({ company }) => ({ sendTypes: company.sendTypes }))
