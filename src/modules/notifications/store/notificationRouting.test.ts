import { createTestStore } from '@/testing/testStore'
import { getScreenFromNotification } from './notificationRoutingSagas'

jest.mock('@/platform/analyticsTracker', () => ({ trackEvent: async () => {} }))

const reports = (type?: string) => ({
  screen: 'TravelsAndExpenses',
  params: {
    screen: 'TravelsAndExpensesList',
    ...(type && { params: { travelsExpensesType: type } }),
  },
})

test.each([
  ['SALARY', 'ANYTHING', { screen: 'Payslip' }],
  ['HOURLIST', undefined, { screen: 'Timesheet', params: { screen: 'WeekView' } }],
  ['EMPLOYEE_EXPENSE', 'TRAVEL_EXPENSE_REJECTED', reports('OPEN')],
  ['TRAVEL_REPORT', 'EXPENSE_APPROVED', reports('DELIVERED')],
  ['TRAVEL_REPORT', 'MILEAGE', reports()],
  [
    'VOUCHER',
    'VOUCHER_FOR_ATTESTATION',
    {
      screen: 'Approvals',
      params: { screen: 'VoucherApprovals', params: { screen: 'VoucherApprovalList' } },
    },
  ],
  ['VOUCHER', 'VOUCHER_REMIT', 'NOTIFICATIONS:NO_SCREEN_FOR_NOTIFICATION'],
  ['BANK', 'EXPENSE_APPROVED', 'NOTIFICATIONS:NO_SCREEN_FOR_NOTIFICATION'],
])('a notification of %s, %s', (category, type, route) => {
  createTestStore()
  expect(getScreenFromNotification(category, type, true)).toEqual(route)
})
