import { addBreadcrumb, report, type ReportLevel } from '../platform/crashReports'
import { getState } from '../store/handle'

type DebugRecord = Record<string, unknown>

const reportAt = (level: ReportLevel) => (failure: unknown, debug?: DebugRecord) => {
  const { companyId, employeeId } = getState().session
  report(failure, {
    level,
    tags: { contextId: companyId?.toString() ?? '' },
    user: { id: employeeId?.toString() ?? '' },
    ...(debug && { contexts: { debug: { ...debug } } }),
  })
}

/** Reports to the crash reporter, each with the company and employee in whose session it happened. */
export const logger = {
  log: {
    error: reportAt('error'),
    warning: reportAt('warning'),
    info: reportAt('info'),
    leaveBreadcrumb: (category: string, message: string) =>
      addBreadcrumb({ category, message, level: 'info' }),
  },
}

const withoutQuery = (text: string) => text.split('?', 1)[0] ?? ''

/** Reports a failure whose text may hold an address, without its query. Returns what it reported. */
export function logUrlError(failure: unknown): unknown {
  if (failure instanceof Error && failure.message) failure.message = withoutQuery(failure.message)
  const reported = typeof failure === 'string' ? new Error(withoutQuery(failure)) : failure
  if (typeof reported === 'object' && reported !== null) logger.log.error(reported)
  else logger.log.info(reported)
  return reported
}
