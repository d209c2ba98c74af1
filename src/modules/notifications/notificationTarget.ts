import { PALETTE } from '@ldg/loomwright-shared'
import { OLD_PALETTE, type OldThemedColorSet } from '@/components/theme/Colors'
import { TravelExpenseType } from '@/modules/travels-and-expenses/store/records'
import type { TabRoutes } from '@/navigation/routes'
import { API_NOTIFICATION_TYPES as API } from './store/notificationTypes'

/** How a notification of the history looks, and the screen that it is about, if the app has one. */
export type NotificationTarget = {
  /** A glyph of the icon font "MaterialIcons". */
  name: string
  color: string
  route?: TabRoutes['HomeTab']
}

const reports = (travelsExpensesType: TravelExpenseType): TabRoutes['HomeTab'] => ({
  screen: 'TravelsAndExpenses',
  params: { screen: 'TravelsAndExpensesList', params: { travelsExpensesType } },
})

const approvals = (
  screen: 'TravelExpenseApprovals' | 'VoucherApprovals',
): TabRoutes['HomeTab'] => ({
  screen: 'Approvals',
  params: { screen },
})

function reportTarget(type: string, primary: string): NotificationTarget | undefined {
  const travel = 'flight-takeoff'
  const expense = 'local-mall'
  const { DELIVERED, OPEN } = TravelExpenseType
  switch (type) {
    case 'TRAVEL_EXPENSE_APPROVED':
      return { name: travel, color: primary, route: reports(DELIVERED) }
    case 'TRAVEL_EXPENSE_REJECTED':
      return { name: travel, color: PALETTE.RED_100, route: reports(OPEN) }
    case 'TRAVEL_EXPENSES_FOR_APPROVAL':
      return { name: travel, color: primary, route: approvals('TravelExpenseApprovals') }
    case 'EXPENSE_APPROVED':
      return { name: expense, color: primary, route: reports(DELIVERED) }
    case 'EXPENSE_REJECTED':
      return { name: expense, color: PALETTE.RED_100, route: reports(OPEN) }
    case 'EXPENSES_FOR_APPROVAL':
      return { name: expense, color: primary, route: approvals('TravelExpenseApprovals') }
  }
}

/** The service may send categories and types that the app doesn't know. */
export function handleNotificationBasedOnCategoryAndType(
  category: string,
  type: string,
  { primary, payslip }: Pick<OldThemedColorSet, 'primary' | 'payslip'>,
): NotificationTarget {
  const unknown = { name: 'notifications', color: OLD_PALETTE.GRAY_500 }
  const projects: TabRoutes['HomeTab'] = {
    screen: 'Projects',
    params: { screen: 'ProjectsListScreen' },
  }
  switch (category) {
    case API.SALARY.CATEGORY:
      return { name: 'credit-card', color: payslip.primary, route: { screen: 'Payslip' } }
    // The service mixes the types of these two.
    case API.EMPLOYEE_EXPENSE.CATEGORY:
    case API.TRAVEL_REPORT.CATEGORY:
      return reportTarget(type, primary) ?? unknown
    case API.BANK.CATEGORY:
      return { name: 'account-balance', color: primary }
    case API.BUSINESS.CATEGORY:
      return type === API.BUSINESS.TYPE.PROJECT_MANAGER_ASSIGNED_TO_PROJECT
        ? { name: 'business-center', color: OLD_PALETTE.VIOLET_500, route: projects }
        : { name: 'business', color: OLD_PALETTE.GREEN_500, route: projects }
    case API.DOCUMENT.CATEGORY:
      return { name: 'insert-drive-file', color: OLD_PALETTE.PURPLE_500 }
    case API.DONE.CATEGORY:
      return { name: 'done', color: OLD_PALETTE.GREEN_500 }
    case API.EXTERNAL.CATEGORY:
      return { name: 'info', color: OLD_PALETTE.GRAY_500 }
    case API.SUPPORT.CATEGORY:
      return { name: 'help', color: OLD_PALETTE.GRAY_500 }
    case API.HOURLIST.CATEGORY:
      return { name: 'timer', color: OLD_PALETTE.TURQUOIS_500, route: { screen: 'Timesheet' } }
    case API.WARNING.CATEGORY:
      return { name: 'warning', color: OLD_PALETTE.MUSTARD_400 }
    case API.VOUCHER.CATEGORY:
      return {
        name: 'receipt',
        color: primary,
        route:
          type === API.VOUCHER.TYPE.VOUCHER_FOR_ATTESTATION
            ? approvals('VoucherApprovals')
            : undefined,
      }
    default:
      return unknown
  }
}
