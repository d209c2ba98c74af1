import { ledgoraApi } from '@/api/client'
import { functionsApi } from '@/api/functionsApi'
import type { ApiEnvelope, QueryParams } from '@/api/types'
import { PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST } from '@/modules/projects/store/projectConstants'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import dayjs from '@/utils/dayjs'
import { daysAfter } from '../dateKeys'
import type { MonthScore } from './plantActions'
import type {
  DateKey,
  MonthKey,
  MonthRecord,
  NotificationsDays,
  ReminderSettings,
  RunningStopWatch,
  SalaryType,
  SalaryTypeSpecification,
  StopWatchStartPayload,
  TimeClock,
  TimesheetActivity,
  TimesheetCompanySettings,
  TimesheetEntry,
  TimesheetEntryDraft,
  TimesheetProject,
  WeekKey,
  WeekRecord,
} from './records'

// Everything here concerns the signed-in employee.
const employee = () => ({ id: getEmployeeId(getState()) })
const employeeId = () => String(employee().id)

const valueOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) => (await answer).value as Item
const valuesOf = async <Item>(answer: Promise<ApiEnvelope<Item>>) => (await answer).values ?? []

// Entries

export const TIMESHEET_ENTRY_FIELDS =
  'id, hours, date, comment, locked, timeClocks(id, timeStart, timeStop, timesheetEntry(id), lunchBreakDuration), project(id, displayName), activity(id, name)'

export type WrittenEntry = Pick<
  TimesheetEntryDraft,
  'project' | 'activity' | 'date' | 'hours' | 'comment'
>

const written = ({ project, activity, date }: WrittenEntry) => ({
  ...(project && { project: { id: project.id } }),
  activity: { id: activity.id },
  date,
})

/** Both days are included; for the service the end of a range is the day after. */
export const requestTimesheetEntries = ({
  dateFrom,
  dateTo,
}: {
  dateFrom: DateKey
  dateTo: DateKey
}) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<TimesheetEntry>>({
      url: 'timesheet/entry',
      params: {
        dateFrom,
        dateTo: daysAfter(dateTo, 1),
        fields: TIMESHEET_ENTRY_FIELDS,
        employeeId: employeeId(),
      },
    }),
  )

export const readTimesheetEntry = (id: number) =>
  valueOf(
    ledgoraApi.get<ApiEnvelope<TimesheetEntry>>({
      url: 'timesheet/entry',
      id,
      params: { fields: TIMESHEET_ENTRY_FIELDS },
    }),
  )

export const postTimesheetEntry = (entry: WrittenEntry) =>
  valueOf(
    ledgoraApi.post<ApiEnvelope<TimesheetEntry>>({
      url: 'timesheet/entry',
      params: { fields: TIMESHEET_ENTRY_FIELDS },
      data: {
        ...written(entry),
        employee: employee(),
        hours: entry.hours,
        comment: entry.comment,
      },
    }),
  )

export const putTimesheetEntry = (entry: WrittenEntry & { id?: number }) =>
  valueOf(
    ledgoraApi.put<ApiEnvelope<TimesheetEntry>>({
      url: 'timesheet/entry',
      id: entry.id,
      params: { fields: TIMESHEET_ENTRY_FIELDS },
      data: { ...written(entry), hours: entry.hours, comment: entry.comment },
    }),
  )

export const putEntryComment = (id: number, comment = '') =>
  ledgoraApi.put({ url: 'timesheet/entry', id, data: { comment } })

export const deleteTimesheetEntry = (id: number) =>
  ledgoraApi.delete({ url: 'timesheet/entry', id })

// Time clocks

type ClockTimes = Pick<
  TimesheetEntryDraft,
  'date' | 'timeStart' | 'timeStop' | 'lunchBreakDuration'
>

const dateTime = (date: DateKey, time: string) =>
  `${date}T${time.split(':').length === 3 ? time : `${time}:00`}`

/** When a clock runs. A copied one may have run past midnight; its stop is on the next day. */
export const clockTimes = ({ date, timeStart, timeStop, lunchBreakDuration }: ClockTimes) => ({
  timeStart: dateTime(date, timeStart),
  timeStop: dateTime(timeStop < timeStart ? daysAfter(date, 1) : date, timeStop),
  lunchBreakDuration,
})

export const postTimeclock = (item: ClockTimes & { timesheetEntryId?: number }) =>
  valueOf(
    ledgoraApi.post<ApiEnvelope<{ id: number }>>({
      url: 'timesheet/timeClock',
      data: {
        ...clockTimes(item),
        timesheetEntry: { id: item.timesheetEntryId },
        date: item.date,
        employee: employee(),
      },
    }),
  )

/** Posts a clock once more on another entry, one week later by the clock on the wall. */
export function postTimeClockAWeekLater(
  timesheetEntryId: number,
  { timeStart, timeStop, lunchBreakDuration }: TimeClock,
) {
  const start = dayjs(timeStart).add(1, 'week')
  return ledgoraApi.post({
    url: 'timesheet/timeClock',
    data: {
      timeStart: start.toISOString(),
      timeStop: dayjs(timeStop).add(1, 'week').toISOString(),
      timesheetEntry: { id: timesheetEntryId },
      date: daysAfter(start, 0),
      employee: employee(),
      lunchBreakDuration,
    },
  })
}

export const putTimeClock = ({ id, timeStart, timeStop, lunchBreakDuration = 0 }: TimeClock) =>
  ledgoraApi.put({
    url: 'timesheet/timeClock',
    id,
    data: { timeStart, timeStop, lunchBreakDuration },
  })

export const deleteTimeClock = (id: number) => ledgoraApi.delete({ url: 'timesheet/timeClock', id })

export const startTimeClock = ({
  activityId,
  date,
  projectId,
  lunchBreakDuration,
}: StopWatchStartPayload) =>
  ledgoraApi.put({
    url: 'timesheet/timeClock/:start',
    params: {
      employeeId: employeeId(),
      activityId,
      date,
      ...(projectId && { projectId }),
      ...(lunchBreakDuration && { lunchBreakDuration }),
    },
  })

export const stopTimeClock = (id: number) =>
  ledgoraApi.put({ url: `timesheet/timeClock/${id}/:stop` })

export const readPresentTimeClock = () =>
  valueOf(
    ledgoraApi.get<ApiEnvelope<RunningStopWatch | null>>({
      url: 'timesheet/timeClock/present',
      params: {
        employeeId: employeeId(),
        fields: 'id, timeStart, project(id, displayName), activity(id, name), date',
      },
    }),
  )

// Weeks and months

const WEEK_FIELDS =
  'id,completed,approved,week,year,timesheetEntries(id,project(id,displayName),activity(id,name),timeClocks(*),date,hours,chargeableHours,locked,comment)'
const MONTH_FIELDS =
  'completed,approved,approvedUntilDate,monthYear,hourSummary(sumHours, chargeableHours), flexSummary(outgoingHourBalance, change), vacationSummary(outgoingVacationBalance, vacationTakenInPeriod)'

export const readWeeks = (weeks: WeekKey[]) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<WeekRecord & { timesheetEntries?: TimesheetEntry[] }>>({
      url: 'timesheet/week',
      params: { weekYear: weeks.join(','), employeeIds: employeeId(), fields: WEEK_FIELDS },
    }),
  )

export const putWeekCompletion = (weekYear: WeekKey, completed: boolean) =>
  ledgoraApi.put({
    url: `timesheet/week/${completed ? ':complete' : ':reopen'}`,
    params: { weekYear, employeeId: employeeId() },
  })

const readMonthRecords = <Month>(monthYear: MonthKey, fields: string) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<Month>>({
      url: 'timesheet/month/byMonthNumber',
      params: { employeeIds: employeeId(), monthYear, fields },
    }),
  )

export const readMonth = async (monthYear: MonthKey) =>
  (await readMonthRecords<MonthRecord>(monthYear, MONTH_FIELDS))[0]

export const putMonthCompletion = (monthYear: MonthKey, completed: boolean) =>
  ledgoraApi.put({
    url: `timesheet/month/${completed ? ':complete' : ':reopen'}`,
    params: { monthYear },
  })

// Overtime

const SALARY_TYPE_SPECIFICATIONS_FIELDS = 'id, count, date, salaryType(id, name)'

/** Both days are included. */
export const readSalaryTypeSpecifications = (dateFrom: DateKey, dateTo: DateKey) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<SalaryTypeSpecification>>({
      url: 'timesheet/salaryTypeSpecification',
      params: {
        dateFrom,
        dateTo: daysAfter(dateTo, 1),
        employeeId: employeeId(),
        fields: SALARY_TYPE_SPECIFICATIONS_FIELDS,
      },
    }),
  )

export const postSalaryTypeSpecification = (specification: Omit<SalaryTypeSpecification, 'id'>) =>
  valueOf(
    ledgoraApi.post<ApiEnvelope<SalaryTypeSpecification>>({
      url: 'timesheet/salaryTypeSpecification',
      params: { fields: SALARY_TYPE_SPECIFICATIONS_FIELDS },
      data: { employee: employee(), ...specification },
    }),
  )

export const putSalaryTypeSpecification = ({
  id,
  salaryType,
  date,
  count,
}: SalaryTypeSpecification) =>
  ledgoraApi.put({
    url: 'timesheet/salaryTypeSpecification',
    id,
    params: { fields: SALARY_TYPE_SPECIFICATIONS_FIELDS },
    data: { employee: employee(), id, salaryType, date, count },
  })

// What the forms offer

export const readActivities = (projectId: number, date: DateKey) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<TimesheetActivity>>({
      url: 'activity/>forTimeSheet',
      params: { projectId, date, fields: 'id, name' },
    }),
  )

const readProjectRecords = (url: string, params: QueryParams) =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<TimesheetProject>>({
      url,
      params: {
        fields: 'id, displayName',
        count: PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST,
        ...params,
      },
    }),
  )

const OPEN_OFFERS = { isOffer: true, isClosed: false }

/** One page of the projects that hours can be logged on, followed by the open offers. */
export const readProjects = async (date: DateKey, from: number) =>
  (
    await Promise.all([
      readProjectRecords('project/>forTimeSheet', { date, from }),
      readProjectRecords('project', { date, from, ...OPEN_OFFERS }),
    ])
  ).flat()

export const searchProjects = async (date: DateKey, query: string) =>
  (
    await Promise.all([
      readProjectRecords('project/queryForTimeSheet', { date, query }),
      readProjectRecords('project/query', { date, query, ...OPEN_OFFERS }),
    ])
  ).flat()

export const readSalaryTypes = () =>
  valuesOf(
    ledgoraApi.get<ApiEnvelope<SalaryType>>({
      url: 'salary/type',
      params: {
        showInTimesheet: true,
        isInactive: false,
        employeeIds: employeeId(),
        fields: 'id, name',
      },
    }),
  )

// Settings and the reminder

export const readTimesheetSettings = () =>
  valueOf(
    ledgoraApi.get<ApiEnvelope<Omit<TimesheetCompanySettings, 'completeMonthlyHourLists'>>>({
      url: 'timesheet/settings',
      params: {
        fields:
          'timeClock, timesheetCompleted, flexBalance, vacationBalance, defaultProjectActivity(id)',
      },
    }),
  )

export const readCompanyModules = () =>
  valueOf(
    ledgoraApi.get<ApiEnvelope<{ completeMonthlyHourLists?: boolean }>>({ url: 'company/modules' }),
  )

export const readReminder = (id: number | string) =>
  functionsApi.post<{
    isActive: boolean
    notificationsDays: NotificationsDays
    notificationsTime: string
  }>({ url: 'getNotificationSettings', data: { employeeId: id } })

export const sendReminder = ({ time, isActive, notificationsDays, ...rest }: ReminderSettings) =>
  functionsApi.post({
    url: 'updateTimesheetNotificationsSettings',
    data: { employeeId: rest.employeeId, isActive, notificationsTime: time, notificationsDays },
  })

export const sendLoggedToday = (id: number | null, loggedToday: boolean) =>
  functionsApi.post({ url: 'setLoggedToday', data: { employeeId: id, loggedToday } })

// The plant

export type PlantScore = {
  currentScore: number
  monthScore: MonthScore
  newTrees: number
  plantedTrees: number
  plantStreaks?: { plantStreak: number; longestPlantStreak: number }
}

export const readPlantScore = (id: number) =>
  functionsApi.post<PlantScore>({ url: 'getScore', data: { employeeId: id } })

export const sendLoggedDate = (date: DateKey) =>
  functionsApi.post<PlantScore>({
    url: 'updatePlantScore',
    data: { date, timezone: dayjs(date).format('Z') },
  })

export const readLoggedDates = async (monthYear: MonthKey) =>
  (
    await readMonthRecords<{ monthYear?: MonthKey; timesheetEntries?: { date: DateKey }[] }>(
      monthYear,
      'monthYear, timesheetEntries(date)',
    )
  )[0]
