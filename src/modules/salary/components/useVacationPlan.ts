import { useState } from 'react'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { toastActions } from '@/store/toastSlice'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import {
  useAllocateHoursMutation,
  useDeleteAllocatedHourMutation,
  useGetAllocatedDatesQuery,
  useGetCompanyHolidaysQuery,
  useGetVacationIdQuery,
  useGetWorkingHoursQuery,
  vacationApiUtil,
  type WorkingHoursInfo,
} from '../store/vacationApi'
import { extractDatesFromRange, type VacationRange } from '../vacationRanges'
import { datesOf, type Selection } from '../vacationSelection'

const HOURS_PER_DAY = 8

const hoursPerDay = ({ employeeWorkingHours, companyWorkingHours }: WorkingHoursInfo) =>
  employeeWorkingHours?.at(-1)?.hours ?? companyWorkingHours?.at(-1)?.hours ?? HOURS_PER_DAY

const isWeekend = (date: string) => dayjs(date).isoWeekday() > 5

type Range = Pick<VacationRange, 'startDate' | 'endDate'>

/** What the service knows of the days around a selection, and what it takes to store it. */
export function useVacationPlan(selection: Selection, month: dayjs.Dayjs, range?: Range) {
  const dispatch = useAppDispatch()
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
  // Those of the year in view, and of both ends of a selection across New Year.
  const year = month.format('YYYY')
  const holidayYears = [
    useGetCompanyHolidaysQuery(year),
    useGetCompanyHolidaysQuery(selected[0]?.slice(0, 4) ?? year),
    useGetCompanyHolidaysQuery(selected.at(-1)?.slice(0, 4) ?? year),
  ]
  const holidays = holidayYears.flatMap(({ data = [] }) => data)
  const activity = useGetVacationIdQuery()
  const hours = useGetWorkingHoursQuery()
  const reads = [days, ...holidayYears, activity, hours]
  const [allocate] = useAllocateHoursMutation()
  const [deleteDay] = useDeleteAllocatedHourMutation()

  const ownDates = new Set([
    ...(range ? extractDatesFromRange(range.startDate, range.endDate) : []),
    ...sent,
  ])
  const allocated = days.data ?? []
  const own = allocated.filter(({ date, isApproved }) => ownDates.has(date) && !isApproved)
  const others = allocated.filter(day => !own.includes(day))
  // A request may have been approved since its list was read. Sent again, those days would have to wait anew.
  const taken = [...holidays, ...others.map(({ date }) => date)]
  const wanted = selected.filter(date => !isWeekend(date) && !taken.includes(date))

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
    return remove(own.filter(({ date }) => !wanted.includes(date)))
  }
  const remove = async (dropped = own) => {
    if (dropped.length === 0) {
      // An earlier try has done it all, though its answer was lost: the service isn't out of reach.
      dispatch(toastActions.clearNetworkOut())
      // Or the request has been approved, which its list doesn't say yet.
      dispatch(vacationApiUtil.invalidateTags(['Allocated']))
    }
    // All have ended before the form goes on, so that the next try works with what is left.
    const ends = await Promise.all(dropped.map(({ id }) => deleteDay(id)))
    return ends.every(({ error }) => error === undefined)
  }

  return {
    wanted,
    others,
    holidays,
    hasActivity: !!activity.data,
    isKnown: reads.every(({ isFetching, isSuccess }) => isSuccess && !isFetching),
    hasFailed: reads.some(({ isError, isFetching }) => isError && !isFetching),
    readAgain: () =>
      reads.filter(({ isError }) => isError).forEach(({ refetch }) => void refetch()),
    save,
    remove: () => remove(),
  }
}
