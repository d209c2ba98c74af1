import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { persisted } from './persisted'

export type EmployeeContext = {
  employeeId?: number
  roleIds?: unknown
  isAccountant?: boolean
  ledgoraEmployeeId?: number
  userId?: number
}

export type CompanyContext = {
  companyId?: number
  customerType?: string
  registrationDate?: string
  customerId?: number
  isAccountant?: boolean
  isPaying?: boolean
  organizationNumber?: string
  pilotFeatures?: unknown
  startDate?: string
  package?: string
}

export type AnalyticsState = {
  employee?: EmployeeContext
  companyContext?: CompanyContext
  /** Without it nothing is sent. */
  userConsent: boolean
}

const initialState: AnalyticsState = { userConsent: false }

const { reducer } = createSlice({
  name: 'analyticReducer',
  initialState,
  reducers: {},
  extraReducers: builder =>
    builder
      .addCase(
        'GET_ANALYTICS_DATA/fulfilled',
        (_, { payload }: PayloadAction<AnalyticsState, 'GET_ANALYTICS_DATA/fulfilled'>) => payload,
      )
      .addCase('LOGOUT', () => initialState)
      .addCase('SWITCH_ACCOUNTS', () => initialState),
})

export const analyticReducer = persisted({ key: 'analytics' }, reducer)
