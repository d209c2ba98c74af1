import { deriveAccess, rolesOf, type RightsInfo } from './accessRules'

const access = (ids: number[], rights: RightsInfo & { allowInformationRegistration?: boolean }) => {
  const { access: flags, supportedModulesCount } = deriveAccess({
    ...rights,
    ...rolesOf(ids.map(entitlementId => ({ entitlementId }))),
  })
  const granted = Object.entries(flags).flatMap(([name, isGranted]) => (isGranted ? [name] : []))
  return [granted, supportedModulesCount]
}

test('entitlements that the app doesn’t know give no role', () => {
  const roles = rolesOf([{ entitlementId: 1 }, { entitlementId: 46 }, { entitlementId: 999 }, {}])
  expect(Object.entries(roles).filter(([, isHeld]) => isHeld)).toEqual([
    ['isAdmin', true],
    ['hasTimesheetRole', true],
  ])
})

const timesheet = {
  hourRegistrationEnabled: true,
  userIsAllowedToRegisterHours: true,
  allowInformationRegistration: true,
}

test.each<[string, number[], Parameters<typeof access>[1], string[], number]>([
  ['nothing', [], {}, ['hasNoAccess'], 0],
  ['the timesheet', [46], timesheet, ['hasTimesheetModuleAccess'], 1],
  [
    'no timesheet for an employee who registers nothing',
    [46],
    { ...timesheet, allowInformationRegistration: false },
    ['hasNoAccess'],
    0,
  ],
  [
    'payslips only',
    [47],
    { userIsPayslipOnly: true, userIsAuthVoucherApprove: true, travelExpenseEnabled: true },
    ['hasTravelExpenseModuleAccess'],
    1,
  ],
  [
    'the archive without the voucher role',
    [],
    { electronicVouchersEnabled: true, archiveReceptionEnabled: true },
    ['hasArchiveReceptionModuleAccess', 'hasCameraAccess', 'hasCameraAccessOnly'],
    0,
  ],
  ['the accounting reports', [], { userIsAuthCompanyAccountingReports: true }, [], 1],
  [
    'the camera beside the accounting reports',
    [42],
    { electronicVouchersEnabled: true, userIsAuthCompanyAccountingReports: true },
    ['hasVoucherReceptionModuleAccess', 'hasCameraAccess', 'hasCameraAccessOnly'],
    1,
  ],
  [
    'a bank right without travel approval',
    [],
    { userIsAuthDirectRemitHesk: true, userIsAuthTravelAndExpenseApprove: true },
    ['hasApprovalModuleAccess'],
    1,
  ],
])('%s', (_, ids, rights, granted, count) => {
  expect(access(ids, rights)).toEqual([granted, count])
})
