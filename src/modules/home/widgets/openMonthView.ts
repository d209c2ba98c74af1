import { openTab } from '@/navigation/openTab'

/** Opens the month's hours or its vacation, from where the user comes back to the overview. */
export const openMonthView = (vacationView = false) =>
  openTab('HomeTab', {
    screen: 'Timesheet',
    params: {
      screen: 'MonthViewNavigator',
      params: { screen: 'MonthView', params: { vacationView, returnTo: 'my-overview' } },
    },
  })
