import { useState } from 'react'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import {
  useAllocateHoursMutation,
  useDeleteAllocatedHourMutation,
  useGetAllocatedDatesQuery,
  useGetCompanyHolidaysQuery,
  useGetVacationIdQuery,
  useGetWorkingHoursQuery,
  type WorkingHoursInfo,
} from '../store/vacationApi'
import { extractDatesFromRange, type VacationRange } from '../vacationRanges'
import { datesOf, type Selection } from '../vacationSelection'

const HOURS_PER_DAY = 8

const hoursPerDay = ({ employeeWorkingHours, companyWorkingHours }: WorkingHoursInfo) =>
  employeeWorkingHours?.at(-1)?.hours ?? companyWorkingHours?.at(-1)?.hours ?? HOURS_PER_DAY

const isWeekend = (date: string) => dayjs(date).isoWeekday() > 5

/** The year in view, and those that the selection touches. */
const yearsOf = (month: dayjs.Dayjs, dates: string[]) =>
  [...new Set([month.format('YYYY'), ...dates.map(date => date.slice(0, 4))])].sort().join(',')

type Range = Pick<VacationRange, 'startDate' | 'endDate'>

/** What the service knows of the days around a selection, and what it takes to store it. */
export function useVacationPlan(selection: Selection, month: dayjs.Dayjs, range?: Range) {
  const employeeId = useAppSelector(getEmployeeId) ?? 0
  // The days of every month that was seen stay known: the selection may reach back to them.
  const [earliest, setEarliest] = useState(month)
  if (month.isBefore(earliest)) setEarliest(month)
  /** What this form has sent is its own, also when a later step has failed. */
  const [sent, setSent] = useState<string[]>([])

  const selected = datesOf(selection)
  const days = useGetAllocatedDatesQuery({
    employeeIds: String(employeeId),
    dateFrom: earliest.subtract(1, 'month').format(SERVER_FORMAT),
  })
  const holidays = useGetCompanyHolidaysQuery(yearsOf(month, selected))
  const activity = useGetVacationIdQuery()
  const hours = useGetWorkingHoursQuery()
  const reads = [days, holidays, activity, hours]
  const [allocate] = useAllocateHoursMutation()
  const [deleteDay] = useDeleteAllocatedHourMutation()

  const ownDates = new Set([
    ...(range ? extractDatesFromRange(range.startDate, range.endDate) : []),
    ...sent,
  ])
  const allocated = days.data ?? []
  const own = allocated.filter(({ date, isApproved }) => ownDates.has(date) && !isApproved)
  const wanted = selected.filter(date => !isWeekend(date) && !holidays.data?.includes(date))

  const save = async () => {
    const added = wanted.filter(date => !own.some(day => day.date === date))
    setSent([...sent, ...added])
    // The old days go once the new ones stand.
    if (added.length > 0)
      await allocate(
        added.map(date => ({
          activity: { id: activity.data ?? 0 },
          date,
          hours: hoursPerDay(hours.data ?? {}),
          employee: { id: employeeId },
        })),
      ).unwrap()
    await remove(own.filter(({ date }) => !wanted.includes(date)))
  }
  const remove = async (dropped = own) => {
    await Promise.all(dropped.map(({ id }) => deleteDay(id).unwrap()))
  }

  return {
    wanted,
    others: allocated.filter(day => !own.includes(day)),
    holidays: holidays.data ?? [],
    hasActivity: !!activity.data,
    isKnown: reads.every(({ isFetching, isSuccess }) => isSuccess && !isFetching),
    hasFailed: reads.some(({ isError, isFetching }) => isError && !isFetching),
    readAgain: () =>
      reads.filter(({ isError }) => isError).forEach(({ refetch }) => void refetch()),
    save,
    remove: () => remove(),
  }
}
