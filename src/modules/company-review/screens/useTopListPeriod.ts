import { type RouteProp, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import type { CompanyReviewRoutes } from '@/navigation/routes'
import { useAppSelector } from '@/store/hooks'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { formatMonth, formatPeriod, formatShortMonth } from '../formats'
import { selectCurrentMonth } from '../store/reviewSlice'

/** What the lists cover: the month selected, or the year up to the month that the graph has handed on. */
export function useTopListPeriod() {
  const { params } = useRoute<RouteProp<CompanyReviewRoutes, 'TopListScreen'>>()
  const language = useAppSelector(getLanguage)
  const selectedMonth = useAppSelector(selectCurrentMonth)
  // That of the graph, also when a year ends while the lists are open.
  const [year] = useState(() => dayjs().subtract(1, 'month').year())

  if (!params?.startDate)
    return { ...periodOf(selectedMonth), name: formatMonth(selectedMonth, language) }

  const index = Number(params.startDate)
  const months = Array.from({ length: index + 1 }, (_, month) =>
    dayjs(`${year}-01-01`).add(month, 'month').format(SERVER_FORMAT),
  )
  const names = months.map(month => formatShortMonth(month, language))
  return { ...periodOf(...months), name: formatPeriod(names, index, year) }
}

/** From the first day of the first month to the last day of the last. */
const periodOf = (...months: string[]) => ({
  startDate: months[0]!,
  endDate: dayjs(months.at(-1)).endOf('month').format(SERVER_FORMAT),
})
