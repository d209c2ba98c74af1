/*
 * Checks the search history reducer by feeding it actions and looking at the ids that remain and
 * their order. Every test begins with the initial state or a state of its own, so their order
 * doesn't matter.
 */
import * as actions from './searchHistoryActions'
import reducer from './searchHistoryReducer'

type State = ReturnType<typeof reducer>

const project = (id: number) => ({ id, displayName: `${id}` })
const reduce = (state: State, list: { type: string }[]) => list.reduce(reducer, state)
/**
 * The reducer knows no such action type, so this yields its initial state.
 */
const start = reducer(undefined, { type: 'start' })
const ids = (list?: { id: number | string }[]) => list?.map(({ id }) => id)

test('hours without a project take no place from the projects', () => {
  let state = start
  const choose = (id: number) => {
    state = reducer(state, actions.updateHistory(project(id), 'timesheetProjects', 3))
    return ids(state.users?.[3]?.timesheetProjects)
  }
  // The list holds three records, or four if id 0 was in it before the choice. So 0 pushes 1 out
  // of [3, 2, 1], 4 then joins as a fourth, 7 pushes out 0 itself, and 8 brings the list back to
  // three.
  expect([1, 2, 3, 0, 4, 5, 6, 7, 8].map(choose)).toEqual([
    [1],
    [2, 1],
    [3, 2, 1],
    [0, 3, 2],
    [4, 0, 3, 2],
    [5, 4, 0, 3],
    [6, 5, 4, 0],
    [7, 6, 5, 4],
    [8, 7, 6],
  ])
})

// The limit is ten. Choosing 4 again moves it without a duplicate, so nothing drops out; 11 is new
// and costs the oldest, 1.
test('a chosen item moves to the front and the oldest drops out', () => {
  const choose = (id: number) => actions.updateHistory(project(id), 'projects', 3)
  const ten = reduce(start, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map(choose))
  expect(ids(reducer(ten, choose(4)).users?.[3]?.projects)).toEqual([4, 10, 9, 8, 7, 6, 5, 3, 2, 1])
  expect(ids(reducer(ten, choose(11)).users?.[3]?.projects)).toEqual([
    11, 10, 9, 8, 7, 6, 5, 4, 3, 2,
  ])
})

// The stored 'x' is no list, so the new product begins one instead of being added to it.
test('a product list of an older kind counts as empty', () => {
  const state = { users: { 3: { products: { 0: 'x' } } } } as unknown as State
  const { users } = reducer(state, actions.updateProductsHistory({ id: 1 }, 0, 3))
  expect(users?.[3]?.products).toEqual({ 0: [{ id: 1 }] })
})

test('missing lists are added and the others kept, for this employee alone', () => {
  const { users } = reduce(start, [
    actions.updateDiemZonesHistory('Norge', 3),
    actions.updateDiemZonesHistory('Sverige', 4),
    actions.addUserHistoryIfMissing(3),
  ])
  expect(users?.[3]).toMatchObject({
    diemZones: ['Norge'],
    projects: [],
    products: {},
    projectListFilter: 'All projects',
  })
  // An exact match: employee 4 gets none of the added lists.
  expect(users?.[4]).toEqual({ diemZones: ['Sverige'] })
})

test('activities take over their new names where they stand', () => {
  const remember = (id: number, name: string, projectId: number) =>
    actions.updateTimesheetActivitiesHistory({ id, name }, projectId, 3)
  // Leaves [2, 1] under project 0 and [1] under project 9.
  const state = reduce(start, [remember(1, 'old', 0), remember(2, 'other', 0), remember(1, 'b', 9)])
  const renamed = { id: 1, name: 'new' }
  const { users } = reducer(
    state,
    actions.updateTimesheetActivityNames(3, [
      { activity: renamed },
      { project: { id: 9 } },
      { activity: renamed, project: { id: 8 } },
    ]),
  )
  // The activity without a project is renamed under 0 and stays second. Project 9 keeps 'b'
  // because its entry names no activity, and project 8, which has no list, gets none.
  expect(users?.[3]?.timesheetActivities).toEqual({
    0: [{ id: 2, name: 'other' }, renamed],
    9: [{ id: 1, name: 'b' }],
  })
})
