import { ledgoraApi } from '@/api/client'
import { get } from '@/api/envelope'
import type { ApiEnvelope } from '@/api/types'
import type { AnalyticsState, CompanyContext, EmployeeContext } from './analyticsSlice'
import { createAppAsyncThunk } from './createAppAsyncThunk'

type Context<Data> = ApiEnvelope<{ data?: Data }>

const params = { fields: '*' }

/** Reads whom usage events are about, and whether the user agrees to them. */
const requestSnowplowData = createAppAsyncThunk(
  'GET_ANALYTICS_DATA',
  async (): Promise<AnalyticsState> => {
    const employee = await ledgoraApi.get<Context<EmployeeContext>>({
      url: 'snowplow/globalEmployeeContext',
      params,
    })
    const company = await ledgoraApi.get<Context<CompanyContext>>({
      url: 'snowplow/globalCompanyContext',
      params,
    })
    const consent = await get<boolean>('snowplow/userSnowplowConsent', params)
    return {
      employee: employee.value?.data,
      companyContext: company.value?.data,
      userConsent: consent.value ?? false,
    }
  },
)

export const analyticsThunk = { requestSnowplowData }
