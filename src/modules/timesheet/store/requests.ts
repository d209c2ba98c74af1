import { ledgoraApi } from '@/api/client'
import { deleteOnce } from '@/api/deleteOnce'
import { get, valueOf, valuesOf } from '@/api/envelope'
import { functionsApi } from '@/api/functionsApi'
import { HttpStatus } from '@/api/httpStatus'
import { sendOnce } from '@/api/sendOnce'
import type { ApiEnvelope, QueryParams } from '@/api/types'
import { PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST } from '@/modules/projects/store/projectConstants'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { getState } from '@/store/handle'
import dayjs from '@/utils/dayjs'
import { daysAfter } from '../dateKeys'
import { isSamePair } from '../pairs'
import { isSameSpan, type StoppedClock } from '../timeClocks'
import { roundToTwoDecimals } from '../timeFormats'
import type { MonthScore } from './plantActions'
import type {
  DateKey,
  MonthKey,
  MonthRecord,
  NewSpecification,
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

const CLOCKS = 'timesheet/timeClock'

// Entries

export const TIMESHEET_ENTRY_FIELDS =
  'id, hours, date, comment, locked, timeClocks(id, timeStart, timeStop, timesheetEntry(id), lunchBreakDuration), project(id, displayName), activity(id, name)'

export type WrittenEntry = Pick<
  TimesheetEntryDraft,
  'project' | 'activity' | 'date' | 'hours' | 'comment' | 'known'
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
    get<TimesheetEntry>('timesheet/entry', {
      dateFrom,
      dateTo: daysAfter(dateTo, 1),
      fields: TIMESHEET_ENTRY_FIELDS,
      employeeId: employeeId(),
    }),
  )

export const readTimesheetEntry = (id: number) =>
  valueOf(get<TimesheetEntry>('timesheet/entry', { fields: TIMESHEET_ENTRY_FIELDS }, id))

/** The entry that was posted unheard: a new one with just this content. */
export const findPosted = (
  entries: TimesheetEntry[],
  { hours, comment = '', ...pair }: WrittenEntry,
  known: number[],
) =>
  entries.find(
    entry =>
      !known.includes(entry.id) &&
      !entry.timeClocks.length &&
      isSamePair(entry, pair) &&
      roundToTwoDecimals(entry.hours) === roundToTwoDecimals(hours) &&
      (entry.comment ?? '').trim() === comment.trim(),
  )

/** `made` are entries that this save has posted already, and that the state doesn't hold yet. */
export function postTimesheetEntry(entry: WrittenEntry, made: number[] = []) {
  const { date, hours, comment } = entry
  const data = { ...written(entry), employee: employee(), hours, comment }
  const held = getState().timesheet.entries[date] ?? []
  const known = [...made, ...(entry.known ?? held.map(({ id }) => id))]
  return sendOnce(
    ['entry', data],
    () =>
      valueOf(
        ledgoraApi.post<ApiEnvelope<TimesheetEntry>>({
          url: 'timesheet/entry',
          params: { fields: TIMESHEET_ENTRY_FIELDS },
          data,
        }),
      ),
    async () =>
      findPosted(await requestTimesheetEntries({ dateFrom: date, dateTo: date }), entry, known),
  )
}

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

export const deleteTimesheetEntry = (id: number, date: DateKey) =>
  deleteOnce('timesheet/entry', id, async () => {
    const entries = await requestTimesheetEntries({ dateFrom: date, dateTo: date })
    return entries.every(entry => entry.id !== id)
  })

// Time clocks

type ClockTimes = Pick<
  TimesheetEntryDraft,
  'date' | 'timeStart' | 'timeStop' | 'lunchBreakDuration'
>

const dateTime = (date: DateKey, time: string) => {
  if (time.includes('T')) return time
  return `${date}T${time.split(':').length === 3 ? time : `${time}:00`}`
}

/** When a clock runs. A copied one may have run past midnight; its stop is on the next day. */
export const clockTimes = ({ date, timeStart, timeStop, lunchBreakDuration }: ClockTimes) => ({
  timeStart: dateTime(date, timeStart),
  timeStop: dateTime(timeStop < timeStart ? daysAfter(date, 1) : date, timeStop),
  lunchBreakDuration,
})

/** Puts a clock on an entry. */
const postClockOnce = (entryId: number, data: Omit<TimeClock, 'id'>) =>
  sendOnce<{ id: number }>(
    ['clock', entryId, data],
    () =>
      valueOf(
        ledgoraApi.post<ApiEnvelope<{ id: number }>>({
          url: CLOCKS,
          data: { ...data, timesheetEntry: { id: entryId }, employee: employee() },
        }),
      ),
    async () =>
      (await readTimesheetEntry(entryId)).timeClocks.find(clock => isSameSpan(clock, data)),
  )

export const postTimeclock = (item: ClockTimes & { timesheetEntryId: number }) =>
  postClockOnce(item.timesheetEntryId, { ...clockTimes(item), date: item.date })

/** The same time of day, whatever the phone's time zone. */
const aWeekLater = (local: string) => `${daysAfter(local.slice(0, 10), 7)}${local.slice(10, 19)}`

/** Posts a clock once more on another entry, one week later by the clock on the wall. */
export function postTimeClockAWeekLater(
  timesheetEntryId: number,
  { timeStart, timeStop, lunchBreakDuration }: StoppedClock,
) {
  const start = aWeekLater(timeStart)
  return postClockOnce(timesheetEntryId, {
    timeStart: start,
    timeStop: aWeekLater(timeStop),
    date: start.slice(0, 10),
    lunchBreakDuration,
  })
}

export const putTimeClock = ({ id, timeStart, timeStop, lunchBreakDuration = 0 }: TimeClock) =>
  ledgoraApi.put({
    url: CLOCKS,
    id,
    data: { timeStart, timeStop, lunchBreakDuration },
  })

/** The date is that of the clock's entry. */
export const deleteTimeClock = (id: number, date: DateKey) =>
  deleteOnce(CLOCKS, id, async () => {
    const entries = await requestTimesheetEntries({ dateFrom: date, dateTo: date })
    return entries.every(({ timeClocks }) => timeClocks.every(clock => clock.id !== id))
  })

/** Starts a clock and gives it as it runs: not to know of it would soon start a second one. */
export function startTimeClock(payload: StopWatchStartPayload) {
  const { activityId, date, projectId, lunchBreakDuration } = payload
  const params = {
    employeeId: employeeId(),
    activityId,
    date,
    ...(projectId && { projectId }),
    ...(lunchBreakDuration && { lunchBreakDuration }),
  }
  const pair = { project: { id: projectId ?? 0 }, activity: { id: activityId } }
  return sendOnce(
    ['start', params],
    async () => {
      await ledgoraApi.put({ url: `${CLOCKS}/:start`, params })
      return readPresentTimeClock().catch(readPresentTimeClock)
    },
    async () => {
      const running = await readPresentTimeClock()
      return running?.date === date && isSamePair(running, pair) ? running : undefined
    },
  )
}

export const stopTimeClock = (id: number) =>
  sendOnce(
    ['stop', id],
    async () => {
      // One that was deleted at the desk runs no more either.
      await ledgoraApi.put({
        url: `${CLOCKS}/${id}/:stop`,
        successStatus: HttpStatus.NOT_FOUND,
      })
      return true
    },
    async () => (await readPresentTimeClock())?.id !== id || undefined,
  )

export const readPresentTimeClock = () =>
  valueOf(
    get<RunningStopWatch | null>(`${CLOCKS}/present`, {
      employeeId: employeeId(),
      fields: 'id, timeStart, project(id, displayName), activity(id, name), date',
    }),
  )

// Weeks and months

const WEEK_FIELDS =
  'id,completed,approved,week,year,timesheetEntries(id,project(id,displayName),activity(id,name),timeClocks(*),date,hours,chargeableHours,locked,comment)'
const MONTH_FIELDS =
  'completed,approved,approvedUntilDate,monthYear,hourSummary(sumHours, chargeableHours), flexSummary(outgoingHourBalance, change), vacationSummary(outgoingVacationBalance, vacationTakenInPeriod)'

export const readWeeks = (weeks: WeekKey[]) =>
  valuesOf(
    get<WeekRecord & { timesheetEntries?: TimesheetEntry[] }>('timesheet/week', {
      weekYear: weeks.join(','),
      employeeIds: employeeId(),
      fields: WEEK_FIELDS,
    }),
  )

export const putWeekCompletion = (weekYear: WeekKey, completed: boolean) =>
  ledgoraApi.put({
    url: `timesheet/week/${completed ? ':complete' : ':reopen'}`,
    params: { weekYear, employeeId: employeeId() },
  })

const readMonthRecords = <Month>(monthYear: MonthKey, fields: string) =>
  valuesOf(
    get<Month>('timesheet/month/byMonthNumber', { employeeIds: employeeId(), monthYear, fields }),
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
    get<SalaryTypeSpecification>('timesheet/salaryTypeSpecification', {
      dateFrom,
      dateTo: daysAfter(dateTo, 1),
      employeeId: employeeId(),
      fields: SALARY_TYPE_SPECIFICATIONS_FIELDS,
    }),
  )

/** The line that was posted unheard: a new one with just this content. */
export const findPostedSpecification = (
  lines: SalaryTypeSpecification[],
  { salaryType, count }: NewSpecification,
  known: number[],
) =>
  lines.find(
    other =>
      !known.includes(other.id) &&
      other.salaryType.id === salaryType.id &&
      roundToTwoDecimals(other.count) === roundToTwoDecimals(count),
  )

export function postSalaryTypeSpecification(
  specification: NewSpecification,
  knownBefore?: number[],
) {
  const { date } = specification
  const data = { employee: employee(), ...specification }
  const held = getState().timesheet.salaryTypeSpecifications[date] ?? []
  const known = knownBefore ?? held.map(({ id }) => id)
  return sendOnce(
    ['overtime', data],
    () =>
      valueOf(
        ledgoraApi.post<ApiEnvelope<SalaryTypeSpecification>>({
          url: 'timesheet/salaryTypeSpecification',
          params: { fields: SALARY_TYPE_SPECIFICATIONS_FIELDS },
          data,
        }),
      ),
    async () =>
      findPostedSpecification(await readSalaryTypeSpecifications(date, date), specification, known),
  )
}

/** A count of 0 deletes. */
export function putSalaryTypeSpecification({
  id,
  salaryType,
  date,
  count,
}: SalaryTypeSpecification) {
  const data = { employee: employee(), id, salaryType, date, count }
  return sendOnce(
    ['overtime', data],
    async () => {
      await ledgoraApi.put({
        url: 'timesheet/salaryTypeSpecification',
        id,
        params: { fields: SALARY_TYPE_SPECIFICATIONS_FIELDS },
        data,
      })
      return true
    },
    async () => {
      const held = (await readSalaryTypeSpecifications(date, date)).find(other => other.id === id)
      return (held?.count ?? 0) === count || undefined
    },
  )
}

// What the forms offer

export const readActivities = (projectId: number, date: DateKey) =>
  valuesOf(
    get<TimesheetActivity>('activity/>forTimeSheet', { projectId, date, fields: 'id, name' }),
  )

const readProjectRecords = (url: string, params: QueryParams) =>
  valuesOf(
    get<TimesheetProject>(url, {
      fields: 'id, displayName',
      count: PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST,
      ...params,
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
    get<SalaryType>('salary/type', {
      showInTimesheet: true,
      isInactive: false,
      employeeIds: employeeId(),
      fields: 'id, name',
    }),
  )

// Settings and the reminder

export const readTimesheetSettings = () =>
  valueOf(
    get<Omit<TimesheetCompanySettings, 'completeMonthlyHourLists'>>('timesheet/settings', {
      fields:
        'timeClock, timesheetCompleted, flexBalance, vacationBalance, defaultProjectActivity(id)',
    }),
  )

export const readCompanyModules = () =>
  valueOf(get<{ completeMonthlyHourLists?: boolean }>('company/modules'))

export const readReminder = (id: number | string) =>
  functionsApi.post<{
    isActive?: boolean
    notificationsDays?: NotificationsDays
    notificationsTime?: string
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
