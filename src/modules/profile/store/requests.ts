import { ledgoraApi } from '@/api/client'
import { get } from '@/api/envelope'

type Week = { timesheetEntries?: { hours: number }[] }
type Month = {
  hourSummary?: { sumHours?: number }
  flexSummary?: { incomingHourBalance?: number }
}

/** The hours that an employee has registered in an ISO week, such as "2026-11". */
export async function fetchWeekHours(employeeId: number, weekYear: string): Promise<number> {
  const { values } = await get<Week>('timesheet/week', {
    weekYear,
    employeeIds: String(employeeId),
    fields: 'timesheetEntries(*)',
  })
  return (values?.[0]?.timesheetEntries ?? []).reduce((sum, { hours }) => sum + hours, 0)
}

async function fetchMonth(employeeId: number, monthYear: string, fields: string) {
  const { values } = await get<Month>('timesheet/month/byMonthNumber', {
    employeeIds: String(employeeId),
    monthYear,
    fields,
  })
  return values?.[0]
}

export async function fetchMonthHours(employeeId: number, month: string): Promise<number> {
  const record = await fetchMonth(employeeId, month, 'hourSummary(*)')
  return record?.hourSummary?.sumHours ?? 0
}

/** The hour balance that an employee brings into a month. */
export async function fetchHourBalance(employeeId: number, month: string): Promise<number> {
  const record = await fetchMonth(employeeId, month, 'flexSummary(*)')
  return record?.flexSummary?.incomingHourBalance ?? 0
}

export type FeedbackRequest = {
  message: string
  browser: string
  pageTitle: string
  team: string
  /** Nothing where the form doesn't ask. */
  contactRequest: boolean | ''
}

export const sendFeedback = (feedback: FeedbackRequest) =>
  ledgoraApi.post({ url: 'feedback', data: feedback })
