import { getState } from '../store/handle'
import { addBreadcrumb, report, type ReportLevel } from '../platform/crashReports'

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
