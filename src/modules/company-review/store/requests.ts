import { ledgoraApi } from '@/api/client'
import type { ApiEnvelope } from '@/api/types'
import { sendFeedback } from '@/modules/profile/store/requests'

export const REPORT_ID_ACCOUNTS = 19977
export const REPORT_ID_TOP_100_CUSTOMERS = 17766
export const REPORT_ID_TOP_100_PRODUCTS = 17767
export const REPORT_ID_TOP_100_PROJECTS = 17768

/** Server dates, both included. */
export type ReportPeriodArgument = { startDate: string; endDate: string }

type Cell = {
  formatted?: string
  /** A figure has the type "NUMBER". */
  value?: { type?: string; value?: number | string }
}

/** A table as the service has drawn it. */
export type ReportRenderResult = {
  result?: {
    /** `leafCount` tells how many rows of the table a label spans. */
    rowHeaders?: { children?: { formatted?: string; leafCount?: number }[] }[]
    tableContent?: Cell[][]
  }
}

export async function getReportData(
  startDate: string,
  endDate: string,
  reportId: number,
): Promise<ReportRenderResult | undefined> {
  const { value } = await ledgoraApi.put<ApiEnvelope<ReportRenderResult>>({
    url: `report/${reportId}/:render`,
    params: { fields: 'result(rowHeaders(*),tableContent(*))' },
    data: { period: { start: startDate, end: endDate, type: 1 } },
    isReading: true,
  })
  return value
}

export async function sendCompanyReviewfeddback(message: string): Promise<void> {
  await sendFeedback({
    message,
    browser: '',
    pageTitle: 'company_review',
    team: 'LOOM_WRIGHT',
    contactRequest: '',
  })
}
