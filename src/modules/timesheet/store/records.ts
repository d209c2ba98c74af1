/** A day: "YYYY-MM-DD". */
export type DateKey = string
/** An ISO week: "GGGG-WW". */
export type WeekKey = string
/** A calendar month: "YYYY-MM". */
export type MonthKey = string

/** Null when nobody is signed in. */
export type EmployeeId = number | null

/** Lists of records by day, in the order in which they were added. */
export type ByDate<Item> = Record<DateKey, Item[]>

export type TimesheetProject = { id: number; displayName: string }
export type TimesheetActivity = { id: number; name: string }
export type SalaryType = { id: number; name: string }

/** One stretch of work with a start and a stop, in local time. */
export type TimeClock = {
  id: number
  timeStart: string
  /** Missing while the clock runs. */
  timeStop?: string
  timesheetEntry?: { id: number }
  /** Hours. */
  lunchBreakDuration?: number
  date?: DateKey
}

export type TimesheetEntry = {
  /** Below 1 for the placeholder of a copy that is being saved. */
  id: number
  date: DateKey
  hours: number
  comment?: string
  locked: boolean
  timeClocks: TimeClock[]
  /** Missing for work without a project. */
  project?: TimesheetProject
  activity: TimesheetActivity
  chargeableHours?: number
}

/** Extra pay on a day, mostly overtime. */
export type SalaryTypeSpecification = {
  id: number
  /** Hours. */
  count: number
  date: DateKey
  salaryType: SalaryType
}
export type NewSpecification = Omit<SalaryTypeSpecification, 'id'>

export type RunningStopWatch = {
  id: number
  timeStart: string
  project?: TimesheetProject
  activity: TimesheetActivity
  date: DateKey
}

/** The service writes its own local time; what this device has started it knows to the moment. */
export type StartedClock = { id: number; /** In milliseconds. */ moment: number }

export type StopWatchStartPayload = {
  /** 0 for work without a project. */
  projectId?: number
  activityId: number
  date: DateKey
  /** Hours. */
  lunchBreakDuration: number
}

export type StopWatchStopPayload = { id: number; date: DateKey }

/** A week as the state holds it. One without `id` has only been reopened, not read. */
export type TimesheetWeek = { id?: number; complete: boolean; approved?: boolean }

/** A month as the state holds it. One without `monthSummary` has only been completed, not read. */
export type TimesheetMonth = {
  completed: boolean
  monthYear?: MonthKey
  approved?: boolean
  /** The last day whose hours are approved. */
  approvedUntilDate?: DateKey
  monthSummary?: {
    change: number
    outgoingHourBalance: number
    vacationTakenInPeriod: number
    outgoingVacationBalance: number
    sumHours: number
    chargeableHours: number
    salaryTypesSpecifications: SalaryTypeSpecification[]
  }
}

/** A week as the service sends it. */
export type WeekRecord = {
  id: number
  completed: boolean
  approved: boolean
  week: number
  year: number
}

/** A month as the service sends it. */
export type MonthRecord = {
  completed: boolean
  approved: boolean
  approvedUntilDate?: DateKey
  monthYear: MonthKey
  hourSummary?: { sumHours: number; chargeableHours: number }
  flexSummary?: { outgoingHourBalance?: number; change?: number }
  vacationSummary?: { outgoingVacationBalance?: number; vacationTakenInPeriod?: number }
}

/** What the entry form and the copies hand over to be saved. */
export type TimesheetEntryDraft = {
  /** The clock's id for a time clock, else the entry's; 0 or missing for a new one. */
  id?: number
  /** The entry that owns the edited clock. */
  timesheetEntryId?: number
  project?: TimesheetProject
  activity: TimesheetActivity
  date: DateKey
  hours: number
  comment?: string
  color?: string
  /** Logged from-to, and not in hours and minutes. */
  isTimeClock: boolean
  /** "HH:mm", and "23:59:59" for a stop at midnight; those of a stored clock may have their dates. */
  timeStart: string
  timeStop: string
  isCommentDirty: boolean
  isOverNightHours: boolean
  /** A clock that joins no others, since its hours are corrected apart from theirs. */
  isAlone?: boolean
  /** Hours. */
  lunchBreakDuration: number
  /** The ids of what its days held before the same was first sent, when its answer never came. */
  known?: number[]
}

/** A new item that was sent, and whose answer never came. */
export type UnheardTry<Item = TimesheetEntryDraft> = {
  item: Item
  /** The ids of what its days held before. */
  known: number[]
}

/** An entry as a list or an hour grid shows it: a whole entry, or one of its clocks. */
export type ShownEntry = Pick<TimesheetEntry, 'id' | 'date' | 'hours' | 'activity'> & {
  /** The entry that owns the clock, when the item is a clock. */
  timesheetEntryId?: number
  project?: TimesheetProject
  comment?: string
  lunchBreakDuration?: number
  timeStart?: string
  timeStop?: string
}

export type Weekday = 'MO' | 'TU' | 'WE' | 'TH' | 'FR' | 'SA' | 'SU'
export type NotificationsDays = Record<Weekday, boolean>

/** The daily reminder to log hours. */
export type ReminderSettings = {
  employeeId: EmployeeId
  isActive: boolean
  /** "HH:mm". */
  time: string
  notificationsDays: NotificationsDays
}

export type TimesheetCompanySettings = {
  /** The stopwatch is offered. */
  timeClock: boolean
  /** Employees complete their weeks. */
  timesheetCompleted: boolean
  flexBalance: boolean
  vacationBalance: boolean
  /** Employees complete their months. */
  completeMonthlyHourLists: boolean
  defaultProjectActivity?: { id: number }
}
