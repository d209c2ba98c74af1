import { createReducer } from '@reduxjs/toolkit'
import type { Restored } from '@/store/restored'
import { SERVER_FORMAT, today } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { homeActions, type QuickAction } from './homeActions'

export type UserHomeState = {
  quickActionsActive: Record<QuickAction, boolean>
  /** Payslips after this day count as new. */
  lastPayslipCheckedDate: string
  supportedModulesCount: number
}

type HomeState = { users: Record<number, Restored<UserHomeState>> }

/** Stands for an employee who has no entry yet. */
export const UserDefaultHomeState: UserHomeState = {
  quickActionsActive: {
    review: true,
    invoice: false,
    expense: true,
    stopWatch: false,
    hours: true,
    voucher: true,
    document: false,
    mileage: false,
  },
  lastPayslipCheckedDate: dayjs().subtract(1, 'day').format(SERVER_FORMAT),
  supportedModulesCount: 0,
}

const initialState: HomeState = { users: {} }

/** The employee's entry. What it lacks comes from the defaults. */
function entryOf(state: Restored<HomeState>, employeeId: number) {
  const users = (state.users ??= {})
  const entry = {
    ...UserDefaultHomeState,
    quickActionsActive: { ...UserDefaultHomeState.quickActionsActive },
    ...users[employeeId],
  }
  users[employeeId] = entry
  return entry
}

const reducer = createReducer<Restored<HomeState>>(initialState, builder =>
  builder
    .addCase(homeActions.activateQuickAction, (state, { payload }) => {
      entryOf(state, payload.employeeId).quickActionsActive[payload.quickActionName] =
        payload.active
    })
    .addCase(homeActions.setLastPayslipCheckedDate, (state, { payload }) => {
      entryOf(state, payload.employeeId).lastPayslipCheckedDate = today()
    })
    .addCase(homeActions.setSupportedModulesCount, (state, { payload }) => {
      entryOf(state, payload.employeeId).supportedModulesCount = payload.count
    })
    .addCase('LOGOUT', () => initialState),
)

export default reducer
