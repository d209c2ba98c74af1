import { createAction } from '@reduxjs/toolkit'
import { defineAction } from '@/store/defineAction'
import * as types from './actionTypes'
import type {
  ByDate,
  DateKey,
  EmployeeId,
  MonthKey,
  MonthRecord,
  NotificationsDays,
  RunningStopWatch,
  SalaryType,
  NewSpecification,
  SalaryTypeSpecification,
  StartedClock,
  ShownEntry,
  StopWatchStartPayload,
  StopWatchStopPayload,
  TimesheetActivity,
  TimesheetCompanySettings,
  TimesheetEntry,
  TimesheetEntryDraft,
  TimesheetProject,
  UnheardTry,
  WeekKey,
  WeekRecord,
} from './records'

/** A creator for a payload that is made of its arguments. */
const withPayload = <Type extends string, Args extends unknown[], Payload>(
  type: Type,
  payloadOf: (...args: Args) => Payload,
) => createAction(type, (...args: Args) => ({ payload: payloadOf(...args) }))

/** A reminder travels in flat fields beside the type. */
const reminderCreator = <Type extends string>(type: Type) =>
  defineAction(
    type,
    (
      employeeId: EmployeeId,
      isActive: boolean,
      notificationsDays: NotificationsDays,
      time: string,
    ) => ({ employeeId, isActive, notificationsDays, time }),
  )

/**
 * Everything that can be asked of the hour registration. A done action without a payload reports a
 * failure.
 */
export const ACTIONS = {
  bootstrap: withPayload(types.BOOTSTRAP_TIMESHEET, (dateFrom: DateKey, dateTo: DateKey) => ({
    dateFrom,
    dateTo,
  })),
  /** Only asks for the plant's score. */
  bootstrapStreak: createAction(types.BOOTSTRAP_STREAK),
  refreshTimesheet: createAction(types.REFRESH_TIMESHEET),
  refreshTimesheetDone: createAction(types.REFRESH_TIMESHEET_DONE),
  updateEntries: createAction<ByDate<TimesheetEntry> | undefined>(types.UPDATE_ENTRIES),
  updateCalendarInfo: createAction<{
    date?: DateKey
    animated?: boolean
    disableGoToNewDate?: boolean
  }>(types.UPDATE_CALENDAR_INFO),
  resetTimesheet: createAction(types.RESET_TIMESHEET),

  createOrUpdateEntry: createAction<{
    timesheetEntry: TimesheetEntryDraft
    isChangingProjectOrActivity: boolean
    /** What the same form has sent before, with other input. */
    unheard?: UnheardTry[]
  }>(types.CREATE_OR_UPDATE_ENTRY),
  deleteEntry: createAction<{ id: number; timesheetEntryId?: number; date: DateKey }>(
    types.DELETE_ENTRY,
  ),
  copyEntry: createAction<{ entry: ShownEntry; date: DateKey }>(types.COPY_ENTRY),
  copyEntryToRestOfWeek: createAction<{ entry: ShownEntry; dates: DateKey[] }>(
    types.COPY_ENTRY_TO_REST_OF_WEEK,
  ),
  copyEntryFailed: createAction(types.COPY_ENTRY_FAILED),
  copyLastWeek: withPayload(types.COPY_LAST_WEEK, (entries: TimesheetEntry[]) => ({ entries })),
  copyLastWeekDone: createAction(types.COPY_LAST_WEEK_DONE),

  requestProjects: withPayload(types.REQUEST_PROJECTS, (date: DateKey, reset?: boolean) => ({
    date,
    reset,
  })),
  requestProjectsDone: createAction<TimesheetProject[] | undefined>(types.REQUEST_PROJECTS_DONE),
  requestProjectsSearch: withPayload(
    types.REQUEST_PROJECTS_SEARCH,
    (date: DateKey, query: string) => ({ date, query }),
  ),
  requestProjectsSearchDone: createAction<TimesheetProject[] | undefined>(
    types.REQUEST_PROJECTS_SEARCH_DONE,
  ),
  requestActivities: withPayload(types.REQUEST_ACTIVITIES, (projectId: number, date: DateKey) => ({
    projectId,
    date,
  })),
  requestActivitiesDone: createAction<TimesheetActivity[] | undefined>(
    types.REQUEST_ACTIVITIES_DONE,
  ),
  requestSalaryTypesDone: createAction<SalaryType[] | undefined>(types.REQUEST_SALARY_TYPES_DONE),

  requestStopWatch: createAction(types.REQUEST_STOPWATCH),
  startStopWatch: createAction<StopWatchStartPayload>(types.START_STOPWATCH),
  stopStopWatch: withPayload(types.STOP_STOPWATCH, (id: number, date: DateKey) => ({ id, date })),
  restartStopWatch: withPayload(
    types.RESTART_STOPWATCH,
    (stopStopWatch: StopWatchStopPayload, startStopWatch: StopWatchStartPayload) => ({
      stopStopWatch,
      startStopWatch,
    }),
  ),
  restartStopWatchDone: createAction(types.RESTART_STOPWATCH_DONE),
  fetchStopWatchSucceeded: createAction<RunningStopWatch | null>(types.FETCH_STOPWATCH_SUCCEEDED),
  fetchStopWatchFailed: createAction(types.FETCH_STOPWATCH_FAILED),

  requestWeeks: defineAction(types.REQUEST_WEEKS, (weeks: WeekKey[]) => ({ weeks })),
  requestWeeksDone: withPayload(
    types.REQUEST_WEEKS_DONE,
    (weeks?: WeekRecord[], timesheetEntries?: TimesheetEntry[]) => ({ weeks, timesheetEntries }),
  ),
  /** The week counts as unread, so that whoever shows it asks for it again. */
  forgetWeek: createAction<WeekKey>(types.FORGET_WEEK),
  completeWeek: createAction<WeekKey>(types.COMPLETE_WEEK),
  completeWeekDone: createAction<WeekKey | undefined>(types.COMPLETE_WEEK_DONE),
  reopenWeek: createAction<WeekKey>(types.REOPEN_WEEK),
  reopenWeekDone: createAction<WeekKey | undefined>(types.REOPEN_WEEK_DONE),
  requestMonth: createAction<MonthKey>(types.REQUEST_MONTH),
  requestMonthDone: createAction<
    { month?: MonthRecord; salaryTypesSpecifications: SalaryTypeSpecification[] } | undefined
  >(types.REQUEST_MONTH_DONE),
  completeMonth: withPayload(types.COMPLETE_MONTH, (month: MonthKey, completed: boolean) => ({
    month,
    completed,
  })),
  completeMonthDone: withPayload(
    types.COMPLETE_MONTH_DONE,
    (month: MonthKey, completed: boolean) => ({ month, completed }),
  ),

  createSalaryTypeSpecification: withPayload(
    types.CREATE_SALARY_TYPE_SPECIFICATION,
    (
      salaryType: SalaryType,
      date: DateKey,
      count: number,
      /** What the same form has sent before, with other input. */
      unheard?: UnheardTry<NewSpecification>[],
      /** The ids of what the day held before the same was first sent, when its answer never came. */
      known?: number[],
    ) => ({ salaryType, date, count, unheard, known }),
  ),
  /** A count of 0 deletes. */
  updateSalaryTypeSpecification: withPayload(
    types.UPDATE_SALARY_TYPE_SPECIFICATION,
    (overtimeEntries: SalaryTypeSpecification[]) => ({ overtimeEntries }),
  ),
  requestSalaryTypeSpecificationsDone: createAction<ByDate<SalaryTypeSpecification> | undefined>(
    types.REQUEST_SALARY_TYPE_SPECIFICATIONS_DONE,
  ),

  setActivityColor: withPayload(
    types.SET_ACTIVITY_COLOR,
    (projectAndActivityColorId: string, employeeId: EmployeeId, color: string) => ({
      projectAndActivityColorId,
      employeeId,
      color,
    }),
  ),
  setLoggingMethod: withPayload(
    types.SET_LOGGING_METHOD,
    (employeeId: EmployeeId, isUsingTimestamps: boolean) => ({ employeeId, isUsingTimestamps }),
  ),
  setDefaultView: withPayload(
    types.SET_DEFAULT_VIEW,
    (employeeId: EmployeeId, isUsingWeekView: boolean) => ({ employeeId, isUsingWeekView }),
  ),
  setTimeGrid: withPayload(
    types.SET_TIME_GRID,
    (employeeId: EmployeeId, isUsingTimeGrid: boolean) => ({ employeeId, isUsingTimeGrid }),
  ),
  setPlantNotificationSeen: withPayload(
    types.SET_PLANT_NOTIFICATION_SEEN,
    (employeeId: EmployeeId, isPlantNotificationSeen: boolean) => ({
      employeeId,
      isPlantNotificationSeen,
    }),
  ),
  setIsPlantActivated: withPayload(
    types.SET_IS_PLANT_ACTIVATED,
    (employeeId: EmployeeId, isPlantActivated: boolean) => ({ employeeId, isPlantActivated }),
  ),
  setDefaultStartTime: withPayload(
    types.SET_DEFAULT_START_TIME,
    (employeeId: EmployeeId, defaultStartTime: string) => ({ employeeId, defaultStartTime }),
  ),
  setIsDeductLunchBreak: withPayload(
    types.SET_IS_DEDUCT_LUNCH_BREAK,
    (employeeId: EmployeeId, isDeductLunchBreak: boolean) => ({ employeeId, isDeductLunchBreak }),
  ),
  /** Minutes, as typed. */
  setDefaultLunchBreakDuration: withPayload(
    types.SET_DEFAULT_LUNCH_BREAK_DURATION,
    (employeeId: EmployeeId, defaultLunchBreakDuration: number | string) => ({
      employeeId,
      defaultLunchBreakDuration,
    }),
  ),
  setStartedClock: withPayload(
    types.SET_STARTED_CLOCK,
    (employeeId: EmployeeId, startedClock: StartedClock) => ({ employeeId, startedClock }),
  ),
  toggleSuggestions: createAction<{ employeeId: EmployeeId }>(types.TOGGLE_SUGGESTIONS_VISIBLE),

  requestCompanySettings: createAction(types.REQUEST_COMPANY_SETTINGS),
  requestCompanySettingsDone: createAction<TimesheetCompanySettings | undefined>(
    types.REQUEST_COMPANY_SETTINGS_DONE,
  ),
  getDailyNotificationsSettings: withPayload(
    types.GET_DAILY_NOTIFICATIONS_SETTINGS,
    (employeeId: EmployeeId) => ({ employeeId }),
  ),
  getDailyNotificationsSettingsDone: createAction(types.GET_DAILY_NOTIFICATIONS_SETTINGS_DONE),
  updateTimesheetNotificationsSettings: reminderCreator(types.UPDATE_TIMESHEET_NOTIFICATIONS),
  setTimesheetNotificationsSettings: reminderCreator(types.SET_TIMESHEET_NOTIFICATIONS),
  setTimesheetNotificationsSettingsFailed: createAction(types.SET_TIMESHEET_NOTIFICATIONS_FAILED),
  startTimesheetNotificationsSwitchLoader: createAction(
    types.START_TIMESHEET_NOTIFICATIONS_SWITCH_LOADER,
  ),
  startTimesheetNotificationsTimeLoader: createAction(
    types.START_TIMESHEET_NOTIFICATIONS_TIME_LOADER,
  ),
  setLoggedToday: withPayload(
    types.SET_LOGGED_TODAY,
    (employeeId: EmployeeId, loggedToday: boolean) => ({ employeeId, loggedToday }),
  ),
}
