import { createReducer } from '@reduxjs/toolkit'
import type { Restored } from './restored'
import * as actions from './searchHistoryActions'
import type { Identified, UserSearchHistory } from './searchHistoryActions'

/** An update for an employee without a record makes one of that field alone. */
type SearchHistoryState = { users: Record<number, Partial<UserSearchHistory>> }

const initialState: SearchHistoryState = { users: {} }

const emptyHistory: UserSearchHistory = {
  projects: [],
  addresses: [],
  timesheetProjects: [],
  timesheetActivities: {},
  currencies: [],
  diemZones: [],
  employees: [],
  costCategoriesTravels: [],
  costCategoriesExpenses: [],
  travelExpenseProjects: [],
  products: {},
  projectListFilter: 'All projects',
}

/** The list with the item at its front and nowhere else. What is stored may be no list at all. */
function toFront<Item>(item: Item, stored: unknown, keyOf: (item: Item) => unknown, limit: number) {
  const rest = (Array.isArray(stored) ? (stored as Item[]) : []).filter(
    other => keyOf(other) !== keyOf(item),
  )
  return [item, ...rest].slice(0, limit)
}

const idOf = ({ id }: Identified) => id

function limitOf(historyName: actions.HistoryName, list: Identified[]) {
  if (historyName === 'projects') return 10
  if (historyName === 'addresses') return 5
  // Hours without a project don't take a place from the projects.
  if (historyName === 'timesheetProjects' && list.some(({ id }) => id === 0)) return 4
  return 3
}

const userOf = (state: Restored<SearchHistoryState>, employeeId: number) =>
  ((state.users ??= {})[employeeId] ??= {})

const searchHistoryReducer = createReducer<Restored<SearchHistoryState>>(initialState, builder =>
  builder
    .addCase(actions.addUserHistoryIfMissing, (state, { payload: { employeeId } }) => {
      const user = userOf(state, employeeId)
      Object.assign(user, { ...emptyHistory, ...user })
    })
    .addCase(actions.updateHistory, (state, { payload: { newValue, historyName, employeeId } }) => {
      const user: Partial<Record<actions.HistoryName, Identified[]>> = userOf(state, employeeId)
      const list = user[historyName] ?? []
      user[historyName] = toFront(newValue, list, idOf, limitOf(historyName, list))
    })
    .addCase(
      actions.updateTimesheetActivitiesHistory,
      (state, { payload: { newValue, projectId, employeeId } }) => {
        const activities = (userOf(state, employeeId).timesheetActivities ??= {})
        activities[projectId] = toFront(newValue, activities[projectId], idOf, 5)
      },
    )
    .addCase(
      actions.updateProductsHistory,
      (state, { payload: { newValue, wholesalerId, employeeId } }) => {
        const products = (userOf(state, employeeId).products ??= {})
        products[wholesalerId] = toFront(newValue, products[wholesalerId], idOf, 3)
      },
    )
    .addCase(actions.updateCurrencyHistory, (state, { payload: { newValue, employeeId } }) => {
      const user = userOf(state, employeeId)
      user.currencies = toFront(newValue, user.currencies, ({ code }) => code, 3)
    })
    .addCase(
      actions.updateProjectListFilterHistory,
      (state, { payload: { newValue, employeeId } }) => {
        userOf(state, employeeId).projectListFilter = newValue
      },
    )
    .addCase(actions.updateDiemZonesHistory, (state, { payload: { newValue, employeeId } }) => {
      const user = userOf(state, employeeId)
      user.diemZones = toFront(newValue, user.diemZones, zone => zone, 5)
    })
    .addCase(
      actions.updateTimesheetActivityNames,
      (state, { payload: { employeeId, projectActivities } }) => {
        const stored = state.users?.[employeeId]?.timesheetActivities
        for (const { activity, project } of projectActivities) {
          const list = stored?.[project?.id ?? 0]
          const index = activity ? (list?.findIndex(({ id }) => id === activity.id) ?? -1) : -1
          if (list && activity && index >= 0) list[index] = activity
        }
      },
    )
    .addCase('LOGOUT', () => initialState)
    .addCase('SESSION:CHANGE_SERVER_URL', () => initialState),
)

export default searchHistoryReducer
