import { createTestStore } from '@/testing/testStore'
import { createMontlyAndYearToDateRevenueSummary } from './monthlyRevenueSummary'
import {
  companyReviewActions,
  selectComparingMonth,
  selectCurrentMonth,
  selectIsLoading,
  selectIsWithoutFigures,
  selectOperatingResult,
} from './reviewSlice'

const { selectMonth, toggleComparingMode } = companyReviewActions

/** The months up to the given one, with a result in each. */
const monthsFrom = (firstMonth: string) =>
  createMontlyAndYearToDateRevenueSummary(24, firstMonth).map(month => ({
    ...month,
    operatingResult: { currentMonth: 500, yearToDate: 500 },
  }))

const begin = { type: 'REQUEST_ACCOUNTS/pending' }
const fail = { type: 'REQUEST_ACCOUNTS/rejected' }
const succeed = (firstMonth: string) => ({
  type: 'REQUEST_ACCOUNTS/fulfilled',
  payload: monthsFrom(firstMonth),
})

function openReview() {
  const { dispatch, getState } = createTestStore()
  const shown = () => [selectCurrentMonth(getState()), selectComparingMonth(getState())]
  return { dispatch, getState, shown }
}

test('the month compared with follows the selected one and the mode', () => {
  const { dispatch, shown } = openReview()
  dispatch(succeed('2024-12-01'))
  expect(shown()).toEqual(['2026-11-01', '2025-11-01'])
  dispatch(toggleComparingMode())
  expect(shown()).toEqual(['2026-11-01', '2026-10-01'])
  dispatch(selectMonth(12))
  expect(shown()).toEqual(['2025-12-01', '2025-11-01'])
  dispatch(toggleComparingMode())
  expect(shown()).toEqual(['2025-12-01', '2024-12-01'])
})

test('when a month has ended, the last one is shown, or the one that was chosen', () => {
  const { dispatch, shown } = openReview()
  dispatch(succeed('2024-12-01'))
  dispatch(succeed('2025-01-01'))
  expect(shown()).toEqual(['2026-12-01', '2025-12-01'])
  dispatch(selectMonth(20))
  dispatch(succeed('2025-02-01'))
  expect(shown()).toEqual(['2026-09-01', '2025-09-01'])
})

test('figures once read outlive a failure, and nothing outlives the company', () => {
  const { dispatch, getState } = openReview()
  const standing = () => [selectIsLoading(getState()), selectIsWithoutFigures(getState())]
  expect(standing()).toEqual([true, false])
  dispatch(begin)
  dispatch(fail)
  expect(standing()).toEqual([false, true])
  dispatch(begin)
  expect(standing()).toEqual([true, false])
  dispatch(succeed('2024-12-01'))
  dispatch(begin)
  dispatch(fail)
  expect(standing()).toEqual([false, false])
  expect(selectOperatingResult(getState()).currentMonth).toBe(500)

  dispatch({ type: 'LOGOUT' })
  expect(selectOperatingResult(getState()).currentMonth).toBe(0)
  // A read of the former company ends only now.
  dispatch(fail)
  expect(standing()).toEqual([true, false])
})
