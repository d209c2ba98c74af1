import { ledgoraApi } from '@/api/client'
import { get, valuesOf } from '@/api/envelope'
import { sendOnce } from '@/api/sendOnce'
import { feedbackThunks } from '@/modules/profile/store/feedbackThunks'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { TRAVEL_EXPENSE_LIST_FIELDS } from '@/modules/travels-and-expenses/store/fields'
import {
  STATE_APPROVED,
  STATE_COMPLETED,
  STATE_DELIVERED,
  type TravelExpense,
} from '@/modules/travels-and-expenses/store/records'
import { getTravelExpenseItem } from '@/modules/travels-and-expenses/store/requests'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { getState } from '@/store/handle'
import { yearsFromNow } from '@/utils/dates'
import * as types from './actionTypes'
import { selectTravelsAndExpensesToApprove } from './approvalsSlice'

/** Nobody approves their own. */
async function readDelivered(fields: string, sorting?: string) {
  const reports = await valuesOf(
    get<TravelExpense>('travelExpense', {
      state: STATE_DELIVERED,
      fields,
      sorting,
      departureDateFrom: yearsFromNow(-1),
    }),
  )
  return reports.filter(({ employee }) => employee?.id !== getEmployeeId(getState()))
}

const readIds = () => readDelivered('id, employee(id)')

/** Else it waits still, or is back with its employee. */
const isApproved = (report?: TravelExpense) =>
  report?.state === STATE_APPROVED || report?.state === STATE_COMPLETED

/** The service refuses to approve a report twice. */
const approve = (ids: number[]) =>
  sendOnce<unknown>(
    ['approve reports', ids],
    () => ledgoraApi.put({ url: 'travelExpense/:approve', params: { id: ids.join() } }),
    async () => {
      const reports = await Promise.all(ids.map(id => getTravelExpenseItem(id)))
      return reports.every(isApproved) || undefined
    },
  )

const approveTravelExpenseList = createAppAsyncThunk(
  types.APPROVE_TRAVEL_EXPENSE_LIST,
  async (ids: number[], { dispatch }): Promise<void> => {
    await approve(ids)
    void dispatch(feedbackThunks.requestFeedback())
  },
)

const approveTravelExpenseItem = createAppAsyncThunk(
  types.APPROVE_TRAVEL_EXPENSE_ITEM,
  async (id: number, { dispatch }): Promise<void> => {
    await approve([id])
    void dispatch(feedbackThunks.requestFeedback())
  },
)

const requestTravelsAndExpensesList = createAppAsyncThunk(
  types.REQUEST_TRAVELS_AND_EXPENSES_LIST,
  () => readDelivered(TRAVEL_EXPENSE_LIST_FIELDS, '-date'),
  { newest: true },
)

const requestTravelsAndExpensesToApproveCount = createAppAsyncThunk(
  types.REQUEST_TRAVELS_AND_EXPENSE_TO_APPROVE_COUNT,
  async (_, { getState: state }) => {
    const before = selectTravelsAndExpensesToApprove(state())
    const { length } = await readIds()
    const list = selectTravelsAndExpensesToApprove(state())
    // The list has been read meanwhile, and knows better.
    return list === before ? length : list.length
  },
  { newest: true },
)

export const approvalsThunks = {
  approveTravelExpenseList,
  approveTravelExpenseItem,
  requestTravelsAndExpensesList,
  requestTravelsAndExpensesToApproveCount,
}
