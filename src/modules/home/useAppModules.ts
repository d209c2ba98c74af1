import { useEffect, useState } from 'react'
import { functionsApi } from '@/api/functionsApi'
import { useIsForeground } from '@/components/hooks/useIsForeground'
import { useToday } from '@/components/hooks/useToday'
import {
  selectHasApprovalModuleAccess,
  selectHasInvoicingModuleAccess,
  selectHasSalaryModuleAccess,
  selectHasTimesheetModuleAccess,
  selectHasTravelExpenseRole,
} from '@/modules/session/store/permissionsReducer'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { selectEntryChanges } from '@/modules/timesheet/store/timesheetSelectors'
import { useVisit } from '@/navigation/reopening'
import { useAppSelector } from '@/store/hooks'
import { logger } from '@/utils/logger'
import { selectLastPayslipDate } from './store/homeSelectors'

/** What there is to report of each module; a missing number is 0. */
export type AppModulesData = Partial<
  Record<'timesheet' | 'invoice' | 'approvals' | 'travelsAndExpenses' | 'payslip', number>
>

/**
 * The modules' numbers, read anew whenever the home screen comes to the front and whenever something
 * done on it changes them. There are none while they are on their way, nor after a failure.
 */
export function useAppModules(): [isLoading: boolean, data: AppModulesData | undefined] {
  const visit = useVisit()
  const isForeground = useIsForeground()
  const employeeId = useAppSelector(getEmployeeId)
  const payslipCheckedDate = useAppSelector(selectLastPayslipDate)
  const today = useToday()
  // Hours are logged above the home screen, and clocks stopped on it.
  const entryChanges = useAppSelector(selectEntryChanges)
  const travelsAndExpenses = useAppSelector(selectHasTravelExpenseRole)
  const timesheet = useAppSelector(selectHasTimesheetModuleAccess)
  const approvals = useAppSelector(selectHasApprovalModuleAccess)
  const invoice = useAppSelector(selectHasInvoicingModuleAccess)
  const payslip = useAppSelector(selectHasSalaryModuleAccess)
  /** None while it is on its way; one without data after a failure. */
  const [answer, setAnswer] = useState<{ data?: AppModulesData }>()

  useEffect(() => {
    if (!visit || !isForeground || !employeeId) return
    let isLatest = true
    const read = async () => {
      setAnswer(undefined)
      const modules = { travelsAndExpenses, timesheet, approvals, invoice, payslip }
      const next = await functionsApi
        .post<AppModulesData | ''>({
          url: 'getAppModulesData',
          data: { employeeId, modules, payslipCheckedDate },
        })
        .then(
          body => ({ data: body || {} }),
          (failure: unknown) => {
            logger.log.error(failure)
            return {}
          },
        )
      // Else a newer request has been sent since, perhaps for another employee.
      if (isLatest) setAnswer(next)
    }
    void read()
    return () => {
      isLatest = false
    }
  }, [
    visit,
    isForeground,
    employeeId,
    payslipCheckedDate,
    today,
    entryChanges,
    travelsAndExpenses,
    timesheet,
    approvals,
    invoice,
    payslip,
  ])

  return [!answer, answer?.data]
}
