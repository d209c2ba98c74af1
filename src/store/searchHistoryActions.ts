/*
 * Defines the shape of each employee's recent choices and the actions that change them. The
 * creators take plain arguments and gather them into a payload that always carries employeeId, by
 * which the reducer finds the employee's entry. The slice is kept on the device, so a changed
 * shape here also meets records stored in the old one, and needs a migration step or a reducer
 * that copes with them.
 */
import { createAction } from '@reduxjs/toolkit'
import type { ApproverCandidate } from '@/modules/approvals/store/records'
import type {
  CostCategory,
  CurrencyRate,
  ProjectOrOrderOption,
} from '@/modules/travels-and-expenses/store/records'

/**
 * The least that a record needs to be found again in a list: projects have numbers as ids,
 * addresses have strings.
 */
export type Identified = { id: number | string }

type HistoryProject = { id: number; displayName: string }
type HistoryActivity = { id: number; name: string }
type HistoryAddress = { id: string; description: string }
/** Without its rate, which is another one each day. */
export type HistoryCurrency = Omit<CurrencyRate, 'rate'>
type ProjectListFilter = 'All projects' | 'My projects'

/** What an employee chose most recently in the pickers: whole records, the newest first. */
export type UserSearchHistory = {
  projects: HistoryProject[]
  addresses: HistoryAddress[]
  /** The record with id 0 stands for hours without a project. */
  timesheetProjects: HistoryProject[]
  /** By project id, 0 for none. */
  timesheetActivities: Record<number, HistoryActivity[]>
  currencies: HistoryCurrency[]
  /**
   * Bare strings without an id, which is why they are no HistoryName and have an action of their
   * own.
   */
  diemZones: string[]
  employees: ApproverCandidate[]
  costCategoriesTravels: CostCategory[]
  costCategoriesExpenses: CostCategory[]
  travelExpenseProjects: ProjectOrOrderOption[]
  /** By wholesaler id, 0 for the company's own products. */
  products: Record<number, Identified[]>
  /**
   * A single value, not a list: a new choice replaces the one before.
   */
  projectListFilter: ProjectListFilter
}

/** The plain lists, whose records are told apart by their ids. */
export type HistoryName =
  | 'projects'
  | 'addresses'
  | 'timesheetProjects'
  | 'employees'
  | 'costCategoriesTravels'
  | 'costCategoriesExpenses'
  | 'travelExpenseProjects'

/**
 * Either part may be missing: an entry without an activity renames nothing, and one without a
 * project belongs to the list under 0.
 */
type ProjectActivity = { activity?: HistoryActivity; project?: { id: number } }

export const ADD_USER_HISTORY_IF_MISSING = 'SEARCH_HISTORY:ADD_USER_HISTORY_IF_MISSING'
export const UPDATE_HISTORY = 'SEARCH_HISTORY:UPDATE_HISTORY'
export const UPDATE_TIMESHEET_ACTIVITIES_HISTORY =
  'SEARCH_HISTORY:UPDATE_TIMESHEET_ACTIVITIES_HISTORY'
export const UPDATE_PRODUCTS_HISTORY = 'SEARCH_HISTORY:UPDATE_PRODUCTS_HISTORY'
export const UPDATE_CURRENCY_HISTORY = 'SEARCH_HISTORY:UPDATE_CURRENCY_HISTORY'
export const UPDATE_PROJECT_LIST_FILETR_HISTORY =
  'SEARCH_HISTORY:UPDATE_PROJECT_LIST_FILETR_HISTORY'
export const UPDATE_DIEM_ZONES_HISTORY = 'SEARCH_HISTORY:UPDATE_DIEM_ZONES_HISTORY'
export const UPDATE_TIMESHEET_ACTIVITY_NAMES = 'SEARCH_HISTORY:UPDATE_TIMESHEET_ACTIVITY_NAMES'

/**
 * Adds only the lists that are missing and keeps the others, so it can be sent at every start.
 */
export const addUserHistoryIfMissing = createAction(
  ADD_USER_HISTORY_IF_MISSING,
  (employeeId: number) => ({ payload: { employeeId } }),
)

/**
 * Name ties the record to its list: with 'addresses' the compiler asks for a HistoryAddress. The
 * cast to Identified then drops that tie, so the payload has one type for all lists and the
 * reducer can rely on nothing but the id.
 */
export const updateHistory = createAction(
  UPDATE_HISTORY,
  <Name extends HistoryName>(
    newValue: UserSearchHistory[Name][number],
    historyName: Name,
    employeeId: number,
  ) => ({ payload: { newValue: newValue as Identified, historyName, employeeId } }),
)

/**
 * The same activity may be remembered under several projects, so projectId says which list it goes
 * into; 0 is the one for hours without a project.
 */
export const updateTimesheetActivitiesHistory = createAction(
  UPDATE_TIMESHEET_ACTIVITIES_HISTORY,
  (newValue: HistoryActivity, projectId: number, employeeId: number) => ({
    payload: { newValue, projectId, employeeId },
  }),
)

/**
 * A choice with wholesalerId 0 goes into products[0], the list of the company's own products.
 */
export const updateProductsHistory = createAction(
  UPDATE_PRODUCTS_HISTORY,
  (newValue: Identified, wholesalerId: number, employeeId: number) => ({
    payload: { newValue, wholesalerId, employeeId },
  }),
)

/**
 * Needs no list name, since there is one list of currencies for each employee.
 */
export const updateCurrencyHistory = createAction(
  UPDATE_CURRENCY_HISTORY,
  (newValue: HistoryCurrency, employeeId: number) => ({ payload: { newValue, employeeId } }),
)

export const updateProjectListFilterHistory = createAction(
  UPDATE_PROJECT_LIST_FILETR_HISTORY,
  (newValue: ProjectListFilter, employeeId: number) => ({ payload: { newValue, employeeId } }),
)

export const updateDiemZonesHistory = createAction(
  UPDATE_DIEM_ZONES_HISTORY,
  (newValue: string, employeeId: number) => ({ payload: { newValue, employeeId } }),
)

/** Takes over activities' present names, as the loaded hour entries have them. */
export const updateTimesheetActivityNames = createAction(
  UPDATE_TIMESHEET_ACTIVITY_NAMES,
  (employeeId: number, projectActivities: ProjectActivity[]) => ({
    payload: { employeeId, projectActivities },
  }),
)
