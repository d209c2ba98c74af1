import type { TimesheetGridItem } from '../entryPlacement'
import { getActivityColor } from '../getActivityColor'
import { getEntryComment, getSuggestedActivity, isSamePair, joinComments } from '../pairs'
import type {
  DateKey,
  TimesheetActivity,
  TimesheetEntryDraft,
  TimesheetProject,
} from '../store/records'
import type { TimesheetUserSettings } from '../store/timesheetSettingsReducer'
import {
  clockTimeOf,
  findEntryToJoin,
  HOURS_BEFORE_FIRST_CLOCK,
  isAnyEntryLoggedWithLunchBreak,
} from '../timeClocks'
import {
  formatHoursToMinuteString,
  formatHoursToTimeObject,
  formatMinuteStringToHours,
  formatTime,
  formatTimeToHours,
} from '../timeFormats'
import { isLunchBreakTaken } from './isLunchBreakTaken'

/**
 * What the form opens on: an entry, a block of an hour grid, a suggestion, or a free hour of a grid,
 * which has neither project nor activity.
 */
export type EditedItem = {
  date: DateKey
  /** 0 or missing for a new one. */
  id?: number
  timesheetEntryId?: number
  project?: TimesheetProject | null
  activity?: TimesheetActivity
  hours?: number
  comment?: string
  timeStart?: string
  timeStop?: string
  lunchBreakDuration?: number
  locked?: boolean
}

/** What the user has chosen or typed. Everything else follows from the day and the settings. */
export type EntryChoices = {
  project?: TimesheetProject
  activity?: TimesheetActivity
  /** The activities that were offered when this one was chosen. */
  offered?: TimesheetActivity[]
  color?: string
  comment?: string
  /** What the day said of the pair when the comment was typed. */
  knownDayComment?: string
  hours?: number
  minutes?: number
  /** "HH:mm" */
  timeStart?: string
  timeStop?: string
  /** Whether the hours were given from-to: they stay so, whatever becomes known of the day. */
  isTimeMode?: boolean
  /** The stop was chosen by hand, and doesn't follow the start. */
  isStopChosen?: boolean
  isLunchBreakChecked?: boolean
  lunchBreakDuration?: string
}

export type EntryContext = {
  editing?: EditedItem
  isFromProjectModule: boolean
  /** The one that the form was opened from. */
  openProject?: TimesheetProject
  /** The day's blocks. */
  items: TimesheetGridItem[]
  /** What the project offers; missing while that is unknown. */
  activities?: TimesheetActivity[]
  defaultProjectActivity?: { id: number }
  recentProjects: TimesheetProject[]
  recentActivities?: Record<number, TimesheetActivity[]>
  internalActivity: TimesheetProject
  settings: TimesheetUserSettings
}

export type EntryForm = ReturnType<typeof fillEntryForm>

/** As a stop, the midnight that ends the day. */
const MIDNIGHT = '00:00'

const minutesOf = (time: string) => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return 60 * hours + minutes
}

/** Wraps past midnight. */
const addHour = (time: string) => {
  const [hours, minutes = '00'] = time.split(':')
  return `${formatTime((Number(hours) + 1) % 24)}:${minutes}`
}

/** New work on the hour grid goes on where the day's last block ends, at a full or half hour. */
export function followingTimes(items: TimesheetGridItem[], defaultStartTime: string) {
  const last = [...items].sort((a, b) => a.startHour - b.startHour || a.endHour - b.endHour).at(-1)
  if (!last) return { timeStart: defaultStartTime, timeStop: addHour(defaultStartTime) }
  const end = Math.round(last.endHour * 100)
  const hour = Math.round(end / 100)
  if (hour > 23) return { timeStart: '23:00', timeStop: '23:59' }
  const past = end % 100
  const timeStart = `${formatTime(hour)}:${past > 0 && past <= 30 ? '30' : '00'}`
  return { timeStart, timeStop: addHour(timeStart) }
}

/** Notes on hours from-to stand behind the time at which the work began. */
export function addTimeMark(comment: string, timeStart: string) {
  const mark = `${timeStart}: `
  if (comment.split('\n').some(line => line.startsWith(mark))) return comment
  return comment ? `${comment}\n${mark}` : mark
}

const withoutEmptyMark = (comment: string) => comment.replace(/(^|\n)\d\d:\d\d: $/, '')

/** A new start takes a stop along that it would leave behind, or that has just been its own. */
export function moveStart(
  timeStart: string,
  form: Pick<EntryForm, 'timeStop' | 'isOvernight' | 'isSaved'>,
  isStopChosen = false,
): Pick<EntryChoices, 'timeStart' | 'timeStop'> {
  const { timeStop, isOvernight, isSaved } = form
  const isLeftBehind = minutesOf(timeStart) >= minutesOf(timeStop)
  const isPastMidnight = isOvernight || timeStop === MIDNIGHT
  const isStopMeant = isStopChosen || isSaved
  const isMeantSo = isPastMidnight && isStopMeant && timeStart !== timeStop
  const isFirstHour = timeStop === '09:00' && !isStopMeant
  const isFollowing = isFirstHour || (isLeftBehind && !isMeantSo)
  return isFollowing ? { timeStart, timeStop: addHour(timeStart) } : { timeStart }
}

const isSavedItem = ({ editing }: Pick<EntryContext, 'editing'>) => Boolean(editing?.id)

/** Work without a project has none in an entry, where a free hour leaves the project open. */
export function givenProject(context: EntryContext) {
  const { editing, openProject, recentProjects, internalActivity } = context
  if (editing?.project) return editing.project
  if (openProject) return openProject
  const isInternal = editing && (editing.activity || editing.project === null)
  return (isInternal ? undefined : recentProjects[0]) ?? internalActivity
}

/** An activity that the user has seen and built on stays, unless a later list doesn't offer it. */
function keptActivity({ activity, offered }: EntryChoices, { activities, editing }: EntryContext) {
  const isOffered =
    !activities ||
    offered === activities ||
    activity?.id === editing?.activity?.id ||
    activities.some(({ id }) => id === activity?.id)
  return isOffered ? activity : undefined
}

function fillPair(choices: EntryChoices, context: EntryContext) {
  const { editing, items, settings } = context
  const project = choices.project ?? givenProject(context)
  // Who moves an item to another project says what it is there.
  const givenActivity = editing?.activity
    ? !choices.project && editing.activity
    : getSuggestedActivity(
        project,
        context.activities ?? [],
        context.defaultProjectActivity,
        context.recentActivities,
        items,
        settings.isUsingTimeGrid,
      )
  const activity = keptActivity(choices, context) ?? (givenActivity || undefined)
  const pair = { project, activity }
  return {
    ...pair,
    isMoved: !editing?.activity || !isSamePair(editing, pair),
    /** What the day already holds of the pair. */
    logged: items.find(item => isSamePair(item, pair)),
  }
}

type FilledPair = ReturnType<typeof fillPair>

/** Whether the hours are given from-to, and whether the user decides on it. */
function chooseMode(
  { timeStart, isTimeMode }: EntryChoices,
  { editing, isFromProjectModule, settings }: EntryContext,
  { logged }: FilledPair,
): { isTimeMode: boolean; isModeOpen?: boolean } {
  if (!settings.isUsingTimeGrid && !isFromProjectModule) return { isTimeMode: false }
  if (editing?.id) return { isTimeMode: editing.timeStart !== undefined }
  if (isTimeMode !== undefined) return { isTimeMode, isModeOpen: !logged }
  // What a lost answer has left of hours from-to still waits for its clock, whose times the form has.
  const isWaiting =
    logged?.hours === HOURS_BEFORE_FIRST_CLOCK && !logged.timeClocks.length && timeStart
  // New hours join the day's entry in that entry's own way.
  if (logged && !isWaiting)
    return { isTimeMode: Boolean(logged.timeStart) || logged.timeClocks.length > 0 }
  return { isTimeMode: settings.isUsingTimestamps, isModeOpen: true }
}

function givenTimes({ editing, items, settings }: EntryContext) {
  const { defaultStartTime, isUsingTimeGrid } = settings
  if (editing?.timeStart && editing.timeStop)
    return { timeStart: clockTimeOf(editing.timeStart), timeStop: clockTimeOf(editing.timeStop) }
  return followingTimes(editing || !isUsingTimeGrid ? [] : items, defaultStartTime)
}

/** When a stored clock ran, with the dates: it may have been forgotten for a day. */
const storedTimes = ({ timesheetEntryId, timeStart, timeStop }: Partial<EditedItem> = {}) =>
  timesheetEntryId && timeStart && timeStop ? { timeStart, timeStop } : undefined

function fillTime(choices: EntryChoices, context: EntryContext, isTimeMode: boolean) {
  const times = givenTimes(context)
  const duration = formatHoursToTimeObject(context.editing?.hours ?? 0)
  const {
    timeStart = times.timeStart,
    timeStop = times.timeStop,
    hours = duration.hours,
    minutes = duration.minutes,
  } = choices
  const isTimeChanged = isTimeMode
    ? timeStart !== times.timeStart || timeStop !== times.timeStop
    : hours !== duration.hours || minutes !== duration.minutes
  const keptTimes = isTimeChanged ? undefined : storedTimes(context.editing)
  return {
    timeStart,
    timeStop,
    hours,
    minutes,
    isOvernight: isTimeMode && timeStop !== MIDNIGHT && minutesOf(timeStop) < minutesOf(timeStart),
    isTimeValid: isTimeMode
      ? keptTimes !== undefined || timeStart !== timeStop
      : hours + minutes !== 0,
    isTimeChanged,
    /** Of a stored clock whose times the user leaves alone. */
    keptTimes,
  }
}

function fillComment(
  choices: EntryChoices,
  context: EntryContext,
  { project, activity, isMoved }: FilledPair,
  isTimeMode: boolean,
) {
  // A clock that is moved joins the day's clocks of its pair, whose comment its own would replace.
  const joined = isTimeMode ? findEntryToJoin(context.items, { project, activity })?.comment : ''
  const said = isSavedItem(context) ? joined : getEntryComment(project, activity, context.items)
  const dayComment = (activity && isMoved && said) || ''
  const written = choices.comment ?? context.editing?.comment ?? ''
  const isJoined = choices.comment !== undefined && choices.knownDayComment === dayComment
  return { dayComment, comment: isJoined ? written : joinComments(written, dayComment) }
}

function fillLunchBreak(
  choices: EntryChoices,
  context: EntryContext,
  { logged }: FilledPair,
  isOffered: boolean,
) {
  const { editing, settings } = context
  const given = editing?.lunchBreakDuration ?? 0
  const isLunchBreakChecked =
    isOffered &&
    !isLunchBreakTaken(logged, editing) &&
    (choices.isLunchBreakChecked ?? (given > 0 || !isSavedItem(context)))
  const givenMinutes = formatHoursToMinuteString(given)
  const lunchBreakDuration =
    choices.lunchBreakDuration ??
    (given > 0 ? givenMinutes : String(settings.defaultLunchBreakDuration))
  const typed =
    lunchBreakDuration === givenMinutes ? given : formatMinuteStringToHours(lunchBreakDuration)
  return {
    isLunchOffered: isOffered,
    isLunchBreakChecked,
    lunchBreakDuration,
    /** Hours. */
    lunchBreak: isLunchBreakChecked ? typed : 0,
  }
}

const hasLunchBreak = ({ logged }: FilledPair) =>
  logged !== undefined && isAnyEntryLoggedWithLunchBreak(logged.timeClocks)

/** The whole form as it is shown. */
export function fillEntryForm(choices: EntryChoices, context: EntryContext) {
  const { editing, settings } = context
  const isSaved = isSavedItem(context)
  const pair = fillPair(choices, context)
  const { isTimeMode, isModeOpen = false } = chooseMode(choices, context, pair)
  const time = fillTime(choices, context, isTimeMode)
  const { comment, dayComment } = fillComment(choices, context, pair, isTimeMode)
  const isLunchOffered = settings.isDeductLunchBreak && isTimeMode && !time.isOvernight
  const lunch = fillLunchBreak(choices, context, pair, isLunchOffered)
  // A break that the form doesn't show stays as it is.
  if (isTimeMode && !isLunchOffered && (time.keptTimes || !time.isOvernight))
    lunch.lunchBreak = editing?.lunchBreakDuration ?? 0

  const pairColor = getActivityColor(pair.project, pair.activity, settings.colors)
  const color = choices.color ?? pairColor
  const isCommentChanged = comment !== (editing?.comment ?? '')
  return {
    ...pair,
    ...time,
    ...lunch,
    isSaved,
    isTimeMode,
    isModeOpen,
    comment,
    dayComment,
    isCommentChanged,
    color,
    isLunchLogged: hasLunchBreak(pair),
    isChanged:
      !isSaved ||
      pair.isMoved ||
      isCommentChanged ||
      time.isTimeChanged ||
      (isTimeMode && lunch.lunchBreak !== (editing?.lunchBreakDuration ?? 0)),
    isColorChanged: !isSaved || color !== pairColor,
    isValid: pair.activity !== undefined && time.isTimeValid,
  }
}

/** The form of a clock that starts now. */
export function fillStopWatchForm(choices: EntryChoices, context: EntryContext) {
  const { colors, isDeductLunchBreak } = context.settings
  const pair = fillPair(choices, context)
  return {
    ...pair,
    ...fillLunchBreak(choices, context, pair, isDeductLunchBreak),
    isLunchLogged: hasLunchBreak(pair),
    color: choices.color ?? getActivityColor(pair.project, pair.activity, colors),
  }
}

/** The form as something that can be filled once more, with nothing left to follow from elsewhere. */
export const choicesOf = (form: EntryForm, { activities }: EntryContext): EntryChoices => ({
  project: form.project,
  activity: form.activity,
  offered: activities,
  color: form.color,
  comment: form.comment,
  knownDayComment: form.dayComment,
  hours: form.hours,
  minutes: form.minutes,
  timeStart: form.timeStart,
  timeStop: form.timeStop,
  isLunchBreakChecked: form.isLunchBreakChecked,
  lunchBreakDuration: form.lunchBreakDuration,
})

/**
 * What is sent. Times and hours that the user left alone go back as exact as they came, and a clock that
 * was left alone isn't cut at midnight either.
 */
export function draftOf(
  form: EntryForm,
  activity: TimesheetActivity,
  date: DateKey,
  { editing }: EntryContext,
): TimesheetEntryDraft {
  const { isSaved, isTimeMode, timeStart, timeStop, isTimeChanged, keptTimes } = form
  const exact = (time: string, given?: string) =>
    given && clockTimeOf(given) === time ? given.slice(11, 19) : time
  const duration =
    editing?.hours && !isTimeChanged ? editing.hours : formatTimeToHours(form.hours, form.minutes)
  return {
    id: isSaved ? editing?.id : 0,
    ...(isSaved && editing?.timesheetEntryId && { timesheetEntryId: editing.timesheetEntryId }),
    project: form.project,
    activity,
    date,
    hours: isTimeMode ? HOURS_BEFORE_FIRST_CLOCK : duration,
    comment: withoutEmptyMark(form.comment),
    color: form.color,
    isTimeClock: isTimeMode,
    timeStart: exact(timeStart, editing?.timeStart),
    timeStop: timeStop === MIDNIGHT ? '23:59:59' : exact(timeStop, editing?.timeStop),
    ...keptTimes,
    isCommentDirty: editing !== undefined && form.isCommentChanged,
    isOverNightHours: form.isOvernight && !keptTimes,
    lunchBreakDuration: form.lunchBreak,
  }
}
