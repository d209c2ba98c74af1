/** The service's entitlements that the app knows, by id. */
const EntitlementRoleTable = {
  1: 'isAdmin',
  66: 'isReadOnly',
  46: 'hasTimesheetRole',
  42: 'hasVoucherReceptionRole',
  47: 'hasTravelExpenseRole',
  45: 'hasCreateProjectRole',
  52: 'hasProjectControlSchemasRole',
  93: 'hasCreateCustomerRole',
  10: 'hasProjectManagerRole',
  117: 'hasCompanyWageAdminRole',
  11: 'authProjectManagerCompany',
  126: 'authAccountAdmin',
} as const

type Role = (typeof EntitlementRoleTable)[keyof typeof EntitlementRoleTable]
export type Roles = Record<Role, boolean>
export type Entitlement = { entitlementId?: number }

export function rolesOf(entitlements: Entitlement[] = []): Roles {
  const held = new Set(entitlements.map(({ entitlementId }) => entitlementId))
  return Object.fromEntries(
    Object.entries(EntitlementRoleTable).map(([id, role]) => [role, held.has(Number(id))]),
  ) as Roles
}

/** The service's rights record; the rules read these fields, the others are passed on. */
export type RightsInfo = {
  hourRegistrationEnabled?: boolean
  userIsAllowedToRegisterHours?: boolean
  travelExpenseEnabled?: boolean
  userIsPayslipOnly?: boolean
  approveTravelExpenseEnabled?: boolean
  userIsAuthTravelAndExpenseApprove?: boolean
  userIsAuthDirectRemitCorvexAdmin?: boolean
  userIsAuthDirectRemitCorvexLight?: boolean
  userIsAuthDirectRemitHesk?: boolean
  userIsAuthVoucherApprove?: boolean
  payrollAccountingEnabled?: boolean
  userIsAuthWageMenu?: boolean
  userIsAuthMySalary?: boolean
  userIsAuthCreateOrder?: boolean
  userIsAuthProjectMenu?: boolean
  customerEnabled?: boolean
  electronicVouchersEnabled?: boolean
  archiveReceptionEnabled?: boolean
  userIsAuthCompanyAccountingReports?: boolean
}

type Given = RightsInfo & Roles & { allowInformationRegistration?: boolean }

/** Which modules the employee may open, and how many of them the home screen lists. */
export function deriveAccess(given: Given) {
  const hasTimesheetModuleAccess = Boolean(
    given.hourRegistrationEnabled &&
    given.userIsAllowedToRegisterHours &&
    given.hasTimesheetRole &&
    given.allowInformationRegistration,
  )
  const hasTravelExpenseModuleAccess = Boolean(
    given.travelExpenseEnabled && given.hasTravelExpenseRole,
  )
  const hasApprovalModuleAccess = Boolean(
    !given.userIsPayslipOnly &&
    ((given.approveTravelExpenseEnabled && given.userIsAuthTravelAndExpenseApprove) ||
      given.userIsAuthDirectRemitCorvexAdmin ||
      given.userIsAuthDirectRemitCorvexLight ||
      given.userIsAuthDirectRemitHesk ||
      given.userIsAuthVoucherApprove),
  )
  const hasSalaryModuleAccess = Boolean(
    given.payrollAccountingEnabled && given.userIsAuthWageMenu && given.userIsAuthMySalary,
  )
  const hasInvoicingModuleAccess = Boolean(given.userIsAuthCreateOrder)
  const hasProjectModuleAccess = Boolean(given.userIsAuthProjectMenu)
  const hasVoucherReceptionModuleAccess = Boolean(
    given.electronicVouchersEnabled && given.hasVoucherReceptionRole,
  )
  const hasArchiveReceptionModuleAccess = Boolean(given.archiveReceptionEnabled)
  const hasCameraAccess =
    !given.userIsPayslipOnly &&
    (hasVoucherReceptionModuleAccess ||
      hasTravelExpenseModuleAccess ||
      hasArchiveReceptionModuleAccess)

  const modules = [
    hasTimesheetModuleAccess,
    hasTravelExpenseModuleAccess,
    hasSalaryModuleAccess,
    hasApprovalModuleAccess,
    hasInvoicingModuleAccess,
    hasProjectModuleAccess,
  ]
  const hasReports = Boolean(given.userIsAuthCompanyAccountingReports)

  return {
    access: {
      hasTimesheetModuleAccess,
      hasTravelExpenseModuleAccess,
      hasApprovalModuleAccess,
      hasSalaryModuleAccess,
      hasInvoicingModuleAccess,
      hasProjectModuleAccess,
      hasCustomerModuleAccess: Boolean(given.customerEnabled),
      hasVoucherReceptionModuleAccess,
      hasArchiveReceptionModuleAccess,
      hasCameraAccess,
      // The accounting reports alone still leave the camera as the only module.
      hasCameraAccessOnly: hasCameraAccess && !modules.includes(true),
      hasNoAccess: !hasCameraAccess && !hasReports && !modules.includes(true),
    },
    supportedModulesCount: [...modules, hasReports].filter(Boolean).length,
  }
}
