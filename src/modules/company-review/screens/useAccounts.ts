import { useLayoutEffect } from 'react'
import { useReopening } from '@/navigation/reopening'
import { useAppDispatch } from '@/store/hooks'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { companyReviewThunks } from '../store/companyReviewThunks'
import { NUMBER_OF_MONTHS } from '../store/monthlyRevenueSummary'
import { companyReviewActions } from '../store/reviewSlice'

/** The last two years of complete months. */
function lastMonths() {
  const thisMonth = dayjs().startOf('month')
  return {
    startDate: thisMonth.subtract(NUMBER_OF_MONTHS, 'month').format(SERVER_FORMAT),
    endDate: thisMonth.subtract(1, 'day').format(SERVER_FORMAT),
  }
}

/**
 * Reads the company's figures as the review opens, which begins with the last month. Returns what reads
 * them again.
 */
export function useAccounts() {
  const dispatch = useAppDispatch()

  // Before anything is seen: the figures may be those of an earlier visit.
  useLayoutEffect(() => {
    dispatch(companyReviewActions.selectMonth(NUMBER_OF_MONTHS - 1))
    void dispatch(companyReviewThunks.requestAccounts(lastMonths()))
  }, [dispatch])

  const readAgain = () => void dispatch(companyReviewThunks.requestAccounts(lastMonths()))
  useReopening(readAgain)
  return readAgain
}
