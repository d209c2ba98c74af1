import { useToday } from '@/components/hooks/useToday'
import { getEmployeeId, getIsLoggedIn } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import {
  type AllocatedDay,
  useGetActualVacationDaysQuery,
  useGetAllocatedDatesQuery,
  useGetMonthByNumberQuery,
  useGetVacationBalanceQuery,
  useGetVacationIdQuery,
} from '../store/vacationApi'

/** Days of this year. One that isn't known, or depends on one that isn't, is missing. */
export type VacationBalance = {
  approvedVacationDays?: number
  plannedVacationDays?: number
  /** May be a fraction, and below zero. */
  remainingVacationBalance?: number
  /** Taken without having been allocated; below zero when less was taken than allocated. */
  unplannedUsedDays?: number
}

type Figures = {
  allocated?: AllocatedDay[]
  /** Days that hold hours of vacation. */
  usedDays?: number
  /** What the year began with. */
  balance?: number
}

export function balanceOf({ allocated, usedDays, balance }: Figures): VacationBalance {
  const approved = allocated?.filter(({ isApproved }) => isApproved).length
  const planned = allocated && allocated.length - approved!
  const unplanned =
    usedDays === 0 ? 0 : approved === undefined ? undefined : usedDays && usedDays - approved
  const isKnown = balance !== undefined && planned !== undefined && unplanned !== undefined
  return {
    approvedVacationDays: approved,
    plannedVacationDays: planned,
    unplannedUsedDays: unplanned,
    remainingVacationBalance: isKnown ? balance - planned - approved! - unplanned : undefined,
  }
}

const FRESH = { refetchOnMountOrArgChange: true }

/** The employee's vacation of this year, as far as the service has told of it. */
export function useVacationData(): VacationBalance {
  const today = useToday()
  const year = today.slice(0, 4)
  const id = useAppSelector(getEmployeeId) ?? 0
  const skip = !useAppSelector(getIsLoggedIn)
  const employeeIds = String(id)

  const { currentData: vacationId } = useGetVacationIdQuery()
  const used = useGetActualVacationDaysQuery(
    { vacationId: vacationId ?? 0, employeeId: id, year: Number(year) },
    { ...FRESH, skip: skip || !vacationId },
  )
  const latest = useGetVacationBalanceQuery({ date: today, employeeId: employeeIds }, { skip })
  const isWithoutBalance =
    latest.currentData === null || (latest.isError && latest.currentData === undefined)
  // The service works the latest balance out only now and then; January knows what came into it.
  const january = useGetMonthByNumberQuery(
    { monthYear: `${year}-01`, employeeIds },
    { skip: skip || !isWithoutBalance },
  )
  const allocated = useGetAllocatedDatesQuery(
    { employeeIds, dateFrom: `${year}-01-01`, dateTo: `${year}-12-31` },
    { ...FRESH, skip },
  )

  const incoming = january.currentData?.vacationSummary?.incomingVacationBalance ?? 0
  return balanceOf({
    allocated: allocated.currentData,
    // Without an activity for it nobody takes vacation.
    usedDays: vacationId === 0 ? 0 : used.currentData,
    balance: isWithoutBalance
      ? january.currentData === undefined
        ? undefined
        : incoming
      : (latest.currentData ?? undefined),
  })
}
