import { addBreadcrumb, report, type ReportLevel, type ReportScope } from '../platform/crashReports'
import { getState } from '../store/handle'

type DebugRecord = Record<string, unknown>

/** The company and the employee in whose session a report is made. */
export function getScope(): ReportScope {
  const { companyId, employeeId } = getState().session
  return {
    tags: { contextId: companyId?.toString() ?? '' },
    user: { id: employeeId?.toString() ?? '' },
  }
}

const reportAt =
  (level: ReportLevel) =>
  (failure: unknown, debug?: DebugRecord): void =>
    report(failure, {
      level,
      ...getScope(),
      ...(debug && { contexts: { debug: { ...debug } } }),
    })

/** Reports to the crash reporter. */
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
