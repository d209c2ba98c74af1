import { openTab } from '@/navigation/openTab'

/** Opens the month of the hour registration, from where the user comes back to the overview. */
export const openMonthView = () =>
  openTab('HomeTab', {
    screen: 'Timesheet',
    params: {
      screen: 'MonthViewNavigator',
      params: { screen: 'MonthView', params: { vacationView: false, returnTo: 'my-overview' } },
    },
  })
