import { createReducer } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import { ACTIONS } from './actions'
import { SET_TIMESHEET_NOTIFICATIONS } from './actionTypes'
import type { EmployeeId, NotificationsDays, StartedClock } from './records'

type Reminder = {
  notificationsOn: boolean
  notificationsDays: NotificationsDays
  notificationsTime: string
}

/** A new employee's. */
export const INITIAL_REMINDER: Reminder = {
  notificationsOn: false,
  notificationsDays: { MO: true, TU: true, WE: true, TH: true, FR: true, SA: false, SU: false },
  notificationsTime: '19:00',
}

/** What an employee has chosen on this device. */
export type TimesheetUserSettings = {
  /** By `getProjectAndActivityColorId`. */
  colors: Record<string, string>
  notificationsSettings: Restored<Reminder>
  /** New entries are logged from-to. */
  isUsingTimestamps: boolean
  isUsingWeekView: boolean
  isUsingTimeGrid: boolean
  isPlantActivated: boolean
  isPlantNotificationSeen: boolean
  defaultStartTime: string
  isSuggestionsVisible: boolean
  isDeductLunchBreak: boolean
  /** Minutes; a text once the user has typed them. */
  defaultLunchBreakDuration: number | string
  startedClock?: StartedClock
}

/** A stored record may lack fields: every reader lays it over these. */
export const INITIAL_TIMESHEET_USER_SETTINGS: TimesheetUserSettings = {
  colors: {},
  notificationsSettings: INITIAL_REMINDER,
  isUsingTimestamps: true,
  isUsingWeekView: false,
  isUsingTimeGrid: false,
  isPlantActivated: true,
  isPlantNotificationSeen: false,
  defaultStartTime: '08:00',
  isSuggestionsVisible: true,
  isDeductLunchBreak: false,
  defaultLunchBreakDuration: 30,
}

type TimesheetSettingsState = Record<number, Partial<TimesheetUserSettings>>

const initialState: TimesheetSettingsState = {}

function change(
  state: TimesheetSettingsState,
  employeeId: EmployeeId,
  settings: Partial<TimesheetUserSettings>,
) {
  if (employeeId) state[employeeId] = { ...state[employeeId], ...settings }
}

/** The payload of a plain setter is the field itself, beside the employee. */
function set(
  state: TimesheetSettingsState,
  { payload }: { payload: { employeeId: EmployeeId } & Partial<TimesheetUserSettings> },
) {
  const { employeeId, ...settings } = payload
  change(state, employeeId, settings)
}

export const timesheetSettingsReducer = createReducer(initialState, builder =>
  builder
    .addCase(ACTIONS.setActivityColor, (state, { payload }) => {
      const { projectAndActivityColorId, employeeId, color } = payload
      const colors = employeeId ? state[employeeId]?.colors : undefined
      change(state, employeeId, { colors: { ...colors, [projectAndActivityColorId]: color } })
    })
    .addCase(ACTIONS.setLoggingMethod, set)
    .addCase(ACTIONS.setDefaultView, set)
    .addCase(ACTIONS.setTimeGrid, set)
    .addCase(ACTIONS.setPlantNotificationSeen, set)
    .addCase(ACTIONS.setIsPlantActivated, set)
    .addCase(ACTIONS.setDefaultStartTime, set)
    .addCase(ACTIONS.setIsDeductLunchBreak, set)
    .addCase(ACTIONS.setDefaultLunchBreakDuration, set)
    .addCase(ACTIONS.setStartedClock, set)
    .addCase(ACTIONS.toggleSuggestions, (state, { payload: { employeeId } }) => {
      const isVisible = employeeId ? state[employeeId]?.isSuggestionsVisible : undefined
      change(state, employeeId, { isSuggestionsVisible: isVisible === false })
    })
    .addCase(
      SET_TIMESHEET_NOTIFICATIONS,
      (state, reminder: ReturnType<typeof ACTIONS.setTimesheetNotificationsSettings>) =>
        change(state, reminder.employeeId, {
          notificationsSettings: {
            notificationsOn: reminder.isActive,
            notificationsDays: reminder.notificationsDays,
            notificationsTime: reminder.time,
          },
        }),
    )
    .addCase('LOGOUT', () => initialState),
)
