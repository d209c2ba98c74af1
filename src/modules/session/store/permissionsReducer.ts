import { createReducer, createSelector } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import type { RootState } from '@/store/rootReducer'
import * as actions from './sessionActions'

export const INITIAL_STATE = {
  isAdmin: false,
  isReadOnly: false,
  hasTimesheetRole: false,
  hasVoucherReceptionRole: false,
  hasTravelExpenseRole: false,
  hasCreateProjectRole: false,
  hasProjectControlSchemasRole: false,
  hasCreateCustomerRole: false,
  hasProjectManagerRole: false,
  authProjectManagerCompany: false,
  authAccountAdmin: false,
  allowInformationRegistration: false,
  hourRegistrationEnabled: false,
  projectEnabled: false,
  departmentEnabled: false,
  userIsAllowedToRegisterHours: false,
  payrollAccountingEnabled: false,
  userIsAuthWageMenu: false,
  userIsAuthMySalary: false,
  electronicVouchersEnabled: false,
  travelExpenseEnabled: false,
  documentArchiveEnabled: false,
  archiveReceptionEnabled: false,
  userIsPayslipOnly: false,
  travelExpenseRatesEnabled: false,
  taxFreeMileageRatesEnabled: false,
  approveTravelExpenseEnabled: false,
  userIsAuthProjectInfo: false,
  userIsAuthTravelAndExpenseApprove: false,
  userIsAuthEmployeeInfo: false,
  userIsAuthVoucherApprove: false,
  userIsAuthDirectRemitCorvexAdmin: false,
  userIsAuthDirectRemitCorvexLight: false,
  userIsAuthDirectRemitHesk: false,
  userIsAuthInvoicing: false,
  userIsAuthCreateOrder: false,
  vatOnForCompany: false,
  taxFreeDietRatesEnabled: false,
  travelDietIgnorePostingEnabled: false,
  employeeEnabled: false,
  hourBalanceEnabledForEmployee: false,
  vacationBalanceEnabledForEmployee: false,
  userIsAuthCreateCustomer: false,
  userIsAuthProjectMenu: false,
  userIsAuthCompanyAccountingReports: false,
  vvselectroEnabled: false,
  hasCompanyWageAdminRole: false,
  userIsAuthProductAdmin: false,
  userIsAuthCustomerInfo: false,
  hasTimesheetModuleAccess: false,
  hasTravelExpenseModuleAccess: false,
  hasApprovalModuleAccess: false,
  hasSalaryModuleAccess: false,
  hasInvoicingModuleAccess: false,
  hasProjectModuleAccess: false,
  hasVoucherReceptionModuleAccess: false,
  hasArchiveReceptionModuleAccess: false,
  hasCameraAccess: false,
  hasCameraAccessOnly: false,
  hasNoAccess: false,
  hasCustomerModuleAccess: false,
  hasModuleProductAccounting: false,
  hasModuleProjectAccounting: false,
  hasModuleVacationBalance: false,
  hasModuleHolydayPlan: false,
  mobileAppBanking: false,
  googleReview: false,
}

/** What the signed-in employee may do in the signed-in company. */
export type PermissionSet = typeof INITIAL_STATE

type PermissionsState = Restored<
  PermissionSet & {
    /** Of the account that the user comes from, until the rights of the new one are here. */
    formerPermissions: Restored<PermissionSet>
  }
>

/** These come with an answer of their own. */
const { mobileAppBanking: _banking, googleReview: _review, ...rights } = INITIAL_STATE
const RIGHTS = Object.keys(rights) as (keyof typeof rights)[]

const putBackFormerPermissions = (state: PermissionsState) => state.formerPermissions ?? state

const permissionsReducer = createReducer<PermissionsState>(INITIAL_STATE, builder =>
  builder
    .addCase(
      actions.RIGHTS_INFO_SUCCESS,
      (
        state,
        { companyModules, ...answer }: ReturnType<typeof actions.rightsInfoSuccessAction>,
      ) => {
        const given: Record<string, unknown> = {
          ...answer,
          hasModuleProductAccounting: companyModules.moduleProductAccounting,
          hasModuleProjectAccounting: companyModules.moduleProjectAccounting,
          hasModuleVacationBalance: companyModules.moduleVacationBalance,
          hasModuleHolydayPlan: companyModules.moduleHolydayPlan,
        }
        for (const right of RIGHTS) state[right] = Boolean(given[right])
        delete state.formerPermissions
      },
    )
    .addCase(actions.SET_ADMIN, (state, { payload }: ReturnType<typeof actions.setAdmin>) => {
      state.isAdmin = payload
    })
    .addCase(
      actions.FEATURE_FLAGS_SUCCESS,
      (state, { payload }: ReturnType<typeof actions.featureFlagsSuccessAction>) => {
        state.mobileAppBanking = payload.mobileAppBanking
        state.googleReview = payload.googleReview
      },
    )
    .addCase(actions.SWITCH_ACCOUNTS, (state, { end }: actions.SwitchAccounts) => {
      if (end === 'undone') return putBackFormerPermissions(state)
      if (end === 'kept') return INITIAL_STATE
      return { ...INITIAL_STATE, formerPermissions: state.formerPermissions ?? state }
    })
    // The app was closed in the middle of a switch.
    .addCase(actions.BOOTSTRAP_APP, putBackFormerPermissions)
    .addCase(actions.LOGOUT, () => INITIAL_STATE),
)

export default permissionsReducer

const flag =
  (name: keyof PermissionSet) =>
  ({ permissions }: RootState): boolean =>
    permissions[name] ?? false

export const selectPermissions = createSelector(
  ({ permissions }: RootState) => permissions,
  (permissions): PermissionSet => ({ ...INITIAL_STATE, ...permissions }),
)
/** After a switch the new company's rights take a moment, in which the user seems to have none. */
export const selectAreRightsKnown = ({ permissions }: RootState) => !permissions.formerPermissions
export const selectIsReadOnly = flag('isReadOnly')
export const selectHasTravelExpenseRole = flag('hasTravelExpenseRole')
export const selectHasCreateProjectRole = flag('hasCreateProjectRole')
export const selectHasProjectControlSchemasRole = flag('hasProjectControlSchemasRole')
export const selectHasCreateCustomerRole = flag('hasCreateCustomerRole')
export const selectHasProjectManagerRole = flag('hasProjectManagerRole')
export const selectAuthProjectManagerCompany = flag('authProjectManagerCompany')
export const selectAuthAccountAdmin = flag('authAccountAdmin')
export const selectHasCompanyWageAdminRole = flag('hasCompanyWageAdminRole')
export const selectIsProjectEnabled = flag('projectEnabled')
export const selectIsDepartmentEnabled = flag('departmentEnabled')
export const selectTravelExpenseRatesEnabled = flag('travelExpenseRatesEnabled')
export const selectTaxFreeMileageRatesEnabled = flag('taxFreeMileageRatesEnabled')
export const selectHasProjectInfoAccess = flag('userIsAuthProjectInfo')
export const selectHasTravelAndExpenseApproveAccess = flag('userIsAuthTravelAndExpenseApprove')
export const selectHasVoucherApproveAccess = flag('userIsAuthVoucherApprove')
export const selectHasAuthRemitCorvexAdmin = flag('userIsAuthDirectRemitCorvexAdmin')
export const selectHasAuthRemitCorvexLight = flag('userIsAuthDirectRemitCorvexLight')
export const selectHasAuthRemitHesk = flag('userIsAuthDirectRemitHesk')
/** Who may pay the company's bills. */
export const selectMayRemit = (state: RootState) =>
  selectHasAuthRemitCorvexAdmin(state) ||
  selectHasAuthRemitCorvexLight(state) ||
  selectHasAuthRemitHesk(state)
export const selectHasInvoicingAccess = flag('userIsAuthInvoicing')
export const selectHasCreateOrderAccess = flag('userIsAuthCreateOrder')
export const selectHasCompanyAccountingReportsAccess = flag('userIsAuthCompanyAccountingReports')
export const selectIsVatOnForCompany = flag('vatOnForCompany')
export const selectTaxFreeDietRatesEnabled = flag('taxFreeDietRatesEnabled')
export const selectTravelDietIgnorePostingEnabled = flag('travelDietIgnorePostingEnabled')
export const selectIsHourBalanceEnabledForEmployee = flag('hourBalanceEnabledForEmployee')
export const selectIsVacationBalanceEnabledForEmployee = flag('vacationBalanceEnabledForEmployee')
export const selectIsVVSElectroEnabled = flag('vvselectroEnabled')
export const selectHasTimesheetModuleAccess = flag('hasTimesheetModuleAccess')
export const selectHasTravelExpenseModuleAccess = flag('hasTravelExpenseModuleAccess')
export const selectHasApprovalModuleAccess = flag('hasApprovalModuleAccess')
export const selectHasSalaryModuleAccess = flag('hasSalaryModuleAccess')
export const selectHasInvoicingModuleAccess = flag('hasInvoicingModuleAccess')
export const selectHasProjectModuleAccess = flag('hasProjectModuleAccess')
export const selectHasVoucherReceptionAccess = flag('hasVoucherReceptionModuleAccess')
export const selectHasArchiveReceptionAccess = flag('hasArchiveReceptionModuleAccess')
export const selectHasCustomerModuleAccess = flag('hasCustomerModuleAccess')
export const selectHasCameraAccess = flag('hasCameraAccess')
export const selectHasCameraAccessOnly = flag('hasCameraAccessOnly')
export const selectHasNoAccess = flag('hasNoAccess')
export const selectHasModuleProductAccounting = flag('hasModuleProductAccounting')
export const selectHasModuleProjectAccounting = flag('hasModuleProjectAccounting')
export const selecthasModuleVacationBalance = flag('hasModuleVacationBalance')
export const selecthasModuleHolydayPlan = flag('hasModuleHolydayPlan')
export const selectMobileAppBankFeatureFlag = flag('mobileAppBanking')
