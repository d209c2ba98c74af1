import { put, select } from 'typed-redux-saga'
import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'
import { isExpired } from '@/modules/session/store/accounts'
import { selectActiveAccount } from '@/modules/session/store/encryptedReducer'
import { openPendingRoute } from '@/modules/session/store/pendingRouteSagas'
import { navigateToCorrectScreen } from '@/modules/session/store/routingSagas'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { NavigationService } from '@/navigation/navigationService'
import type { RootState } from '@/store/rootReducer'
import { trackNotification } from '@/utils/analytics'
import * as actions from './notificationActions'
import { getEmployeesSubscribed } from './notificationsReducer'
import { NOTIFICATION } from './notificationTypes'
import type { NotificationRoute, PendingRoute } from './types'

/** Stands for a notification without a screen of its own. */
const NO_SCREEN_FOR_NOTIFICATION = 'NOTIFICATIONS:NO_SCREEN_FOR_NOTIFICATION'

type Target = {
  route: NotificationRoute | typeof NO_SCREEN_FOR_NOTIFICATION
  /** What usage events call the screen. */
  screen: string
}

const NOWHERE: Target = { route: NO_SCREEN_FOR_NOTIFICATION, screen: 'Home' }

const reports = (travelsExpensesType?: string): Target => ({
  route: {
    screen: 'TravelsAndExpenses',
    params: {
      screen: 'TravelsAndExpensesList',
      ...(travelsExpensesType && { params: { travelsExpensesType } }),
    },
  },
  screen: 'TravelsAndExpensesList',
})

const approvals = (tab: string, list: string): Target => ({
  route: { screen: 'Approvals', params: { screen: tab, params: { screen: list } } },
  screen: list,
})

function targetOf(
  category: string | undefined,
  type: string | undefined,
  isUsingWeekView: boolean,
): Target {
  switch (category) {
    case NOTIFICATION.SALARY.CATEGORY:
      return { route: { screen: 'Payslip' }, screen: 'Payslip' }
    case NOTIFICATION.HOURLIST.CATEGORY: {
      const screen = isUsingWeekView ? 'WeekView' : 'DayView'
      return { route: { screen: 'Timesheet', params: { screen } }, screen }
    }
    // The service mixes the types of these two.
    case NOTIFICATION.EMPLOYEE_EXPENSE.CATEGORY:
    case NOTIFICATION.TRAVEL_REPORT.CATEGORY:
      switch (type) {
        case 'EXPENSE_APPROVED':
        case 'TRAVEL_EXPENSE_APPROVED':
          return reports('DELIVERED')
        case 'EXPENSE_REJECTED':
        case 'TRAVEL_EXPENSE_REJECTED':
          return reports('OPEN')
        case 'EXPENSES_FOR_APPROVAL':
        case 'TRAVEL_EXPENSES_FOR_APPROVAL':
          return approvals('TravelExpenseApprovals', 'TravelExpenseApprovalsList')
        case 'MILEAGE':
          return reports()
        default:
          return NOWHERE
      }
    case NOTIFICATION.VOUCHER.CATEGORY:
      return type === 'VOUCHER_FOR_ATTESTATION'
        ? approvals('VoucherApprovals', 'VoucherApprovalList')
        : NOWHERE
    default:
      return NOWHERE
  }
}

/** The screen that belongs to a notification. Each call counts as one opening. */
export function getScreenFromNotification(
  category: string | undefined,
  type: string | undefined,
  isUsingWeekView: boolean,
) {
  const { route, screen } = targetOf(category, type, isUsingWeekView)
  trackNotification({ category: String(category), type: String(type), screen })
  return route
}

function tellOfMissingAccount() {
  void showAlert(
    TEXT.UNABLE_TO_SWITCH_ACCOUNT_FROM_NOTIFICATION_DIALOG_TITLE,
    TEXT.UNABLE_TO_SWITCH_ACCOUNT_FROM_NOTIFICATION_DIALOG_TEXT,
  )
  NavigationService.navigate('App', { screen: 'HomeTab' })
}

/** The addressee's own choice: the switch to that account is still to come. */
const selectIsUsingWeekView = ({ timesheetSettings }: RootState, employeeId: number) =>
  timesheetSettings[employeeId]?.isUsingWeekView ?? false

/**
 * Opens what a tapped notification is about, in the account that it was sent to. While the app is
 * locked, this only remembers it for the unlock.
 */
export function* navigateToScreenFromNotification({
  notification: { data },
}: ReturnType<typeof actions.appOpenedByNotification>) {
  const subscriptions = Object.entries(yield* select(getEmployeesSubscribed))
  const [addressee] =
    subscriptions.find(
      ([, { subscriptionId }]) => data?.hookTokenId && subscriptionId === data.hookTokenId,
    ) ?? []
  if (!addressee) return tellOfMissingAccount()

  const employeeId = Number(addressee)
  const route = getScreenFromNotification(
    data?.notificationCategory,
    data?.notificationType,
    yield* select(selectIsUsingWeekView, employeeId),
  )
  const pending: PendingRoute = {
    route: route === NO_SCREEN_FOR_NOTIFICATION ? { screen: 'NotificationsHistory' } : route,
    employeeId,
  }
  yield* put(actions.setScreenForNotificationNavigation(pending))
  if (yield* select(selectIsLocked)) return
  const active = yield* select(selectActiveAccount)
  // What is known of the user belongs to the company that they are in, and the other one brings its own.
  if (active?.employee.id !== employeeId) return yield* openPendingRoute(pending)
  yield* navigateToCorrectScreen()
  // After the renewal of a session that has run out, the app begins at home.
  if (isExpired(active)) yield* put(actions.setScreenForNotificationNavigation())
}
