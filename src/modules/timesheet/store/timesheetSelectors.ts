import { createSelector } from '@reduxjs/toolkit'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import type { RootState } from '@/store/rootReducer'
import { historyForCurrentEmployeeSelector } from '@/store/searchHistorySelectors'
import { createWeekDays, daysAfter, weekKey } from '../dateKeys'
import type {
  DateKey,
  MonthKey,
  TimesheetActivity,
  TimesheetEntryDraft,
  TimesheetProject,
  WeekKey,
} from './records'
import { INITIAL_REMINDER, INITIAL_TIMESHEET_USER_SETTINGS } from './timesheetSettingsReducer'

// What the state holds
export const getStateTimesheetEntries = ({ timesheet }: RootState) => timesheet.entries
/** Another number after each change of hours: what was read before is out of date. */
export const selectEntryChanges = ({ timesheet }: RootState) => timesheet.entryChanges
export const getStateSalaryTypeSpecifications = ({ timesheet }: RootState) =>
  timesheet.salaryTypeSpecifications
export const selectSelectedDate = ({ timesheet }: RootState) => timesheet.selectedDate
export const selectProjectsListFrom = ({ timesheet }: RootState) => timesheet.projectsWrapper.from
export const selectActivities = ({ timesheet }: RootState) => timesheet.activitiesWrapper.values
/** What a project offers; undefined while that is unknown, as when another form has read its own. */
export const selectActivitiesOf = (projectId: number) => (state: RootState) => {
  const activities = selectActivities(state)
  const owner = state.timesheet.activitiesProjectId ?? (activities.length ? projectId : undefined)
  return owner === projectId ? activities : undefined
}
export const loadingStateSelector = ({ timesheet }: RootState) => timesheet.loadingState
/** A pull to refresh is under way. */
export const selectIsRefreshing = ({ timesheet }: RootState) => timesheet.isRefreshing
export const getRunningStopWatch = ({ timesheet }: RootState) => timesheet.runningStopWatch
export const getWeeks = ({ timesheet }: RootState) => timesheet.weeks
export const getMonths = ({ timesheet }: RootState) => timesheet.months
export const companySettingsSelector = (state: RootState) => state.timesheetCompanySettings
export const selectDefaultProjectActivity = (state: RootState) =>
  state.timesheetCompanySettings.defaultProjectActivity

// Keys of weeks and of months sort in the order of time.
export const getListOfWeekNumbers = createSelector([getWeeks], weeks => Object.keys(weeks).sort())
export const getListOfMonthNumbers = createSelector([getMonths], months =>
  Object.keys(months).sort(),
)

/** False while all that is known of a week is that it was reopened. */
export const selectIsWeekRead = (week: WeekKey) => (state: RootState) =>
  getWeeks(state)[week]?.id !== undefined

/** False while all that is known of a month is whether it is completed. */
export const selectIsMonthRead = (month: MonthKey) => (state: RootState) =>
  getMonths(state)[month]?.monthSummary !== undefined

/** The hours of one or more days of a week; undefined while that week is unread. */
export const selectHours = (dates: DateKey[]) => (state: RootState) => {
  if (!selectIsWeekRead(weekKey(dates[0]))(state)) return undefined
  const entries = getStateTimesheetEntries(state)
  return dates.flatMap(date => entries[date] ?? []).reduce((sum, { hours }) => sum + hours, 0)
}

/** Last week, once it is known as a whole, can be copied into a week that is known to be empty. */
export const selectCanCopyLastWeek = (week: WeekKey) => (state: RootState) => {
  const entries = getStateTimesheetEntries(state)
  const hasEntries = (key: WeekKey) => createWeekDays(key).some(date => entries[date]?.length)
  const lastWeek = weekKey(daysAfter(createWeekDays(week)[0], -7))
  const isKnown = [week, lastWeek].every(key => selectIsWeekRead(key)(state))
  return isKnown && !hasEntries(week) && hasEntries(lastWeek)
}

/** Whether an entry, or the clock of one, is still there. */
export const selectIsEntryHeld =
  ({ id, timesheetEntryId, date }: { id?: number; timesheetEntryId?: number; date: string }) =>
  (state: RootState) => {
    const entries = getStateTimesheetEntries(state)[date] ?? []
    if (!timesheetEntryId) return entries.some(entry => entry.id === id)
    const owner = entries.find(entry => entry.id === timesheetEntryId)
    return owner?.timeClocks.some(clock => clock.id === id) ?? false
  }

/** The entries and clocks of the days that an item lies on; nothing while a week of theirs is unread. */
export const selectKnownIds = (item: TimesheetEntryDraft) => (state: RootState) => {
  const { date, isOverNightHours } = item
  const dates = isOverNightHours ? [date, daysAfter(date, 1)] : [date]
  if (!dates.every(day => selectIsWeekRead(weekKey(day))(state))) return undefined
  const entries = dates.flatMap(day => getStateTimesheetEntries(state)[day] ?? [])
  return entries.flatMap(({ id, timeClocks }) => [id, ...timeClocks.map(clock => clock.id)])
}

// The signed-in employee's own settings
export const settingsForCurrentEmployeeSelector = createSelector(
  [getEmployeeId, (state: RootState) => state.timesheetSettings],
  (employeeId, settings) => ({
    ...INITIAL_TIMESHEET_USER_SETTINGS,
    ...(employeeId ? settings[employeeId] : undefined),
  }),
)
export const colorsForCurrentEmployeeSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).colors
export const isUsingWeekViewSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isUsingWeekView
export const isUsingTimestampsSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isUsingTimestamps
export const isUsingTimeGridSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isUsingTimeGrid
export const isPlantNotificationSeenSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isPlantNotificationSeen
export const isPlantActivatedSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isPlantActivated
export const defaultStartTimeSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).defaultStartTime
export const isSuggestionsVisibleSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isSuggestionsVisible
export const isDeductLunchBreakSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).isDeductLunchBreak
export const defaultLunchBreakDurationSelector = (state: RootState) =>
  settingsForCurrentEmployeeSelector(state).defaultLunchBreakDuration

// The daily reminder. One on its way to the service counts already, so that quick changes add up.
export const getNotificationsOn = (state: RootState) =>
  state.timesheet.sentReminder?.isActive ??
  settingsForCurrentEmployeeSelector(state).notificationsSettings.notificationsOn ??
  INITIAL_REMINDER.notificationsOn
export const getNotificationsDays = (state: RootState) =>
  state.timesheet.sentReminder?.notificationsDays ??
  settingsForCurrentEmployeeSelector(state).notificationsSettings.notificationsDays ??
  INITIAL_REMINDER.notificationsDays
export const getNotificationsTime = (state: RootState) =>
  state.timesheet.sentReminder?.time ??
  settingsForCurrentEmployeeSelector(state).notificationsSettings.notificationsTime ??
  INITIAL_REMINDER.notificationsTime

// What the employee has chosen most recently. Lists that stay the same ones, for the screens' sake.
const NO_PROJECTS: TimesheetProject[] = []
const NO_ACTIVITIES: TimesheetActivity[] = []
export const selectHistoryProjectsForCurrentEmployee = (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.timesheetProjects ?? NO_PROJECTS
export const selectHistoryActivitiesForCurrentEmployee = (state: RootState) =>
  historyForCurrentEmployeeSelector(state)?.timesheetActivities
export const selectHistoryProjectActivitiesForCurrentEmployee =
  (projectId: number) => (state: RootState) =>
    selectHistoryActivitiesForCurrentEmployee(state)?.[projectId] ?? NO_ACTIVITIES
