import { COLORED_ICONS } from '@ldg/loomwright-shared'
import type { ComponentType } from 'react'
import type { SvgProps } from '@/design-system/vector'
import type { TextKey } from '@/i18n/texts'
import { selectIsUsingOrderView } from '@/modules/invoices/store/invoicesSelectors'
import { selectApprovalModuleLastTab } from '@/modules/profile/store/settingsSelectors'
import type { PermissionSet } from '@/modules/session/store/permissionsReducer'
import { isUsingWeekViewSelector } from '@/modules/timesheet/store/timesheetSelectors'
import type { TabRoutes } from '@/navigation/routes'
import type { RootState } from '@/store/rootReducer'
import { ApprovalIconSvg } from './components/ApprovalIconSvg'
import type { AppModulesData } from './useAppModules'

export type ModuleDescription = {
  title: TextKey
  accessibilityLabel: TextKey
  /** The group of the home colours that its card is drawn in. */
  color:
    | 'myReview'
    | 'timesheet'
    | 'invoice'
    | 'approval'
    | 'banking'
    | 'travelExpense'
    | 'project'
    | 'payslip'
  /** A drawing, or the name of a picture that each appearance has its own of. */
  picture: ComponentType<SvgProps> | 'invoice' | 'travel_expense' | 'project' | 'payslip'
  isVisible: (rights: PermissionSet) => boolean
  /** What is counted and what the number is followed by, or what there is of the last month. */
  status?:
    | { count: keyof AppModulesData; many: TextKey; one: TextKey; none?: TextKey }
    | { lastMonth: TextKey }
  route: (state: RootState) => TabRoutes['HomeTab']
}

/** In the order of the home screen. */
export const MODULES: ModuleDescription[] = [
  {
    title: 'COMPANY_REVIEW',
    accessibilityLabel: 'A11Y_LABEL_COMPANY_REVIEW_MODULE',
    color: 'myReview',
    picture: COLORED_ICONS.CompanyReviewIcon,
    isVisible: rights => rights.userIsAuthCompanyAccountingReports,
    status: { lastMonth: 'RESULTS_AVILABLE' },
    route: () => ({ screen: 'CompanyReview', params: { screen: 'CompanyReviewScreen' } }),
  },
  {
    title: 'MODULE_TIMESHEET',
    accessibilityLabel: 'A11Y_LABEL_TIMESHEET_MODULE',
    color: 'timesheet',
    picture: COLORED_ICONS.TimeSheetIcon,
    isVisible: rights => rights.hasTimesheetModuleAccess,
    status: {
      count: 'timesheet',
      many: 'HOURS_REGISTERED_TODAY',
      one: 'SINGLE_HOUR_REGISTERED_TODAY',
      none: 'NO_HOURS_REGISTERED_TODAY',
    },
    route: state => ({
      screen: 'Timesheet',
      params: { screen: isUsingWeekViewSelector(state) ? 'WeekView' : 'DayView' },
    }),
  },
  {
    title: 'INVOICE',
    accessibilityLabel: 'A11Y_LABEL_INVOICE_MODULE',
    color: 'invoice',
    picture: 'invoice',
    isVisible: rights => rights.hasInvoicingModuleAccess,
    status: { count: 'invoice', many: 'NON_INVOICED', one: 'NON_INVOICED' },
    route: state => ({
      screen: 'Invoices',
      params: selectIsUsingOrderView(state)
        ? { screen: 'OrderList', params: { screen: 'OrderListScreen' } }
        : { screen: 'InvoiceList', params: { screen: 'InvoiceListScreen' } },
    }),
  },
  {
    title: 'MODULE_APPROVALS',
    accessibilityLabel: 'A11Y_LABEL_APPRROVALS_MODULE',
    color: 'approval',
    picture: ApprovalIconSvg,
    isVisible: rights => rights.hasApprovalModuleAccess,
    status: { count: 'approvals', many: 'TO_APPROVE', one: 'TO_APPROVE' },
    route: state => ({ screen: 'Approvals', params: lastApprovalList(state) }),
  },
  {
    title: 'MODULE_BANKING',
    accessibilityLabel: 'A11Y_LABEL_BANKING_MODULE',
    color: 'banking',
    picture: COLORED_ICONS.BankIcon,
    isVisible: rights =>
      rights.userIsAuthDirectRemitCorvexAdmin ||
      rights.userIsAuthDirectRemitCorvexLight ||
      rights.userIsAuthDirectRemitHesk,
    route: () => ({ screen: 'Banking', params: { screen: 'BalanceScreen' } }),
  },
  {
    title: 'MODULE_TRAVELS_AND_EXPENSES',
    accessibilityLabel: 'A11Y_LABEL_TRAVELS_AND_EXPENSES_MODULE',
    color: 'travelExpense',
    picture: 'travel_expense',
    isVisible: rights => rights.hasTravelExpenseModuleAccess,
    status: { count: 'travelsAndExpenses', many: 'STATE_OPEN_MULTIPLE', one: 'STATE_OPEN' },
    route: () => ({ screen: 'TravelsAndExpenses', params: { screen: 'TravelsAndExpensesList' } }),
  },
  {
    title: 'PROJECT',
    accessibilityLabel: 'A11Y_LABEL_PROJECT_MODULE',
    color: 'project',
    picture: 'project',
    isVisible: rights => rights.hasProjectModuleAccess,
    route: () => ({ screen: 'Projects', params: { screen: 'ProjectsListScreen' } }),
  },
  {
    title: 'PAYSLIP',
    accessibilityLabel: 'A11Y_LABEL_PAYSLIP_MODULE',
    color: 'payslip',
    picture: 'payslip',
    isVisible: rights => rights.hasSalaryModuleAccess,
    status: { count: 'payslip', many: 'NEW_PAYSLIPS', one: 'NEW_PAYSLIP' },
    route: () => ({ screen: 'Payslip' }),
  },
]

/** The list that the user looked at last; without one the approvals open their first. */
function lastApprovalList(state: RootState) {
  switch (selectApprovalModuleLastTab(state)) {
    case 'TravelExpenseApprovals':
      return {
        screen: 'TravelExpenseApprovals',
        params: { screen: 'TravelExpenseApprovalsList' },
      } as const
    case 'VoucherApprovals':
      return { screen: 'VoucherApprovals', params: { screen: 'VoucherApprovalList' } } as const
    default:
      return undefined
  }
}
