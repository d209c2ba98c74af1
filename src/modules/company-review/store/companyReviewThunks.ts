import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import {
  getReportData,
  REPORT_ID_ACCOUNTS,
  REPORT_ID_TOP_100_CUSTOMERS,
  REPORT_ID_TOP_100_PRODUCTS,
  REPORT_ID_TOP_100_PROJECTS,
  type ReportPeriodArgument,
} from './requests'
import { computeRevenueSummaryFromAccounts } from './revenueFolding'
import { formatTopOneHundredReportResults } from './topList'

const requestAccounts = createAppAsyncThunk(
  'REQUEST_ACCOUNTS',
  async ({ startDate, endDate }: ReportPeriodArgument) =>
    computeRevenueSummaryFromAccounts(
      await getReportData(startDate, endDate, REPORT_ID_ACCOUNTS),
      startDate,
    ),
  { newest: true },
)

const requestTopList = (type: string, reportId: number) =>
  createAppAsyncThunk(
    type,
    async ({ startDate, endDate }: ReportPeriodArgument) =>
      formatTopOneHundredReportResults(await getReportData(startDate, endDate, reportId)),
    { newest: true },
  )

export const companyReviewThunks = {
  requestAccounts,
  requestCustomer: requestTopList('REQUEST_CUSTOMER', REPORT_ID_TOP_100_CUSTOMERS),
  requestProduct: requestTopList('REQUEST_PRODUCT', REPORT_ID_TOP_100_PRODUCTS),
  requestProject: requestTopList('REQUEST_PROJECT', REPORT_ID_TOP_100_PROJECTS),
}
