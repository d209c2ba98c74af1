import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import type { RootState } from '@/store/rootReducer'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import {
  createMontlyAndYearToDateRevenueSummary,
  type MonthlyRevenueSummary,
  NUMBER_OF_MONTHS,
} from './monthlyRevenueSummary'
import type { TopListEntry } from './topList'

export type TopListState = { data: TopListEntry[]; isLoading: boolean; hasFailed: boolean }

type CompanyReviewState = {
  /** The month shown; the last one is last month. */
  selectedMonthIndex: number
  isLoading: boolean
  /** Until the figures are read once, the months are zeros that say nothing. */
  figures: 'awaited' | 'read' | 'missing'
  monthlyRevenueSummary: MonthlyRevenueSummary[]
  comparingRevenueData: { comparingMode: 'years' | 'months'; comparingMonth: string }
  topList: { customers: TopListState; products: TopListState; projects: TopListState }
}

const LAST_MONTH_INDEX = NUMBER_OF_MONTHS - 1

const emptyTopList: TopListState = { data: [], isLoading: false, hasFailed: false }

const createState = (): CompanyReviewState => ({
  selectedMonthIndex: LAST_MONTH_INDEX,
  isLoading: false,
  figures: 'awaited',
  monthlyRevenueSummary: createMontlyAndYearToDateRevenueSummary(),
  comparingRevenueData: {
    comparingMode: 'years',
    comparingMonth: dayjs().subtract(1, 'month').subtract(1, 'year').format(SERVER_FORMAT),
  },
  topList: { customers: emptyTopList, products: emptyTopList, projects: emptyTopList },
})

export const CompanyReviewDefaultState = createState()

const selectedMonthOf = ({ monthlyRevenueSummary, selectedMonthIndex }: CompanyReviewState) =>
  monthlyRevenueSummary[selectedMonthIndex]!

/** The month compared with follows the selected one and the mode. */
function compare(state: CompanyReviewState) {
  const { comparingRevenueData } = state
  comparingRevenueData.comparingMonth = dayjs(selectedMonthOf(state).month)
    .subtract(1, comparingRevenueData.comparingMode === 'years' ? 'year' : 'month')
    .format(SERVER_FORMAT)
}

/** A chosen month stays the same one when the list has moved on; the last one is always the last. */
function replaceMonths(state: CompanyReviewState, months: MonthlyRevenueSummary[]) {
  const { month: chosen } = selectedMonthOf(state)
  if (state.selectedMonthIndex !== LAST_MONTH_INDEX) {
    const index = months.findIndex(({ month }) => month === chosen)
    if (index >= 0) state.selectedMonthIndex = index
  }
  state.monthlyRevenueSummary = months
}

const reviewSlice = createSlice({
  name: 'myReview',
  initialState: CompanyReviewDefaultState,
  reducers: {
    selectMonth: (state, { payload }: PayloadAction<number>) => {
      state.selectedMonthIndex = payload
      compare(state)
    },
    toggleComparingMode: state => {
      const { comparingRevenueData } = state
      comparingRevenueData.comparingMode =
        comparingRevenueData.comparingMode === 'months' ? 'years' : 'months'
      compare(state)
    },
  },
  extraReducers: builder => {
    builder
      .addCase('REQUEST_ACCOUNTS/pending', state => {
        state.isLoading = true
        if (state.figures === 'missing') state.figures = 'awaited'
      })
      .addCase(
        'REQUEST_ACCOUNTS/fulfilled',
        (
          state,
          { payload }: PayloadAction<MonthlyRevenueSummary[], 'REQUEST_ACCOUNTS/fulfilled'>,
        ) => {
          state.isLoading = false
          state.figures = 'read'
          replaceMonths(state, payload)
          compare(state)
        },
      )
      .addCase('REQUEST_ACCOUNTS/rejected', state => {
        // The failure may be that of a read for a company that the user has left.
        if (state.isLoading && state.figures === 'awaited') state.figures = 'missing'
        state.isLoading = false
      })

    const lists = {
      customers: 'REQUEST_CUSTOMER',
      products: 'REQUEST_PRODUCT',
      projects: 'REQUEST_PROJECT',
    } as const
    for (const [name, type] of Object.entries(lists) as [keyof typeof lists, string][])
      builder
        .addCase(`${type}/pending`, ({ topList }) => {
          topList[name] = { ...emptyTopList, isLoading: true }
        })
        .addCase(
          `${type}/fulfilled`,
          ({ topList }, { payload }: PayloadAction<TopListEntry[], `${string}/fulfilled`>) => {
            topList[name] = { ...emptyTopList, data: payload }
          },
        )
        .addCase(`${type}/rejected`, ({ topList }) => {
          topList[name] = { ...emptyTopList, hasFailed: true }
        })

    builder.addMatcher(isCompanyReset, createState)
  },
})

export const { reducer: myReviewReducer, actions: companyReviewActions } = reviewSlice

const review = (state: RootState) => state.myReviewReducer
const selectedMonth = (state: RootState) => selectedMonthOf(review(state))

export const selectMonthlyRevenueSummary = (state: RootState) => review(state).monthlyRevenueSummary
export const selectSelectedMonthIndex = (state: RootState) => review(state).selectedMonthIndex
export const selectComparingMode = (state: RootState) =>
  review(state).comparingRevenueData.comparingMode
export const selectCurrentMonth = (state: RootState) => selectedMonth(state).month
export const selectComparingMonth = (state: RootState) =>
  review(state).comparingRevenueData.comparingMonth

export const selectSalesRevenue = (state: RootState) =>
  selectedMonth(state).operatingRevenues.salesRevenue
export const selectOtherOperatingRevenue = (state: RootState) =>
  selectedMonth(state).operatingRevenues.otherOperatingRevenue
export const selectTotalOperatingRevenue = (state: RootState) =>
  selectedMonth(state).operatingRevenues.total
export const selectCostOfSales = (state: RootState) =>
  selectedMonth(state).operatingExpenses.costOfSales
export const selectSalaryExpenses = (state: RootState) =>
  selectedMonth(state).operatingExpenses.salaryExpenses
export const selectDepreciationAndAmortization = (state: RootState) =>
  selectedMonth(state).operatingExpenses.depreciationAndAmortization
export const selectOtherOperatingExpenses = (state: RootState) =>
  selectedMonth(state).operatingExpenses.otherOperatingExpenses
export const selectTotalOperatingExpenses = (state: RootState) =>
  selectedMonth(state).operatingExpenses.total
export const selectOperatingResult = (state: RootState) => selectedMonth(state).operatingResult

export const selectCustomers = (state: RootState) => review(state).topList.customers
export const selectProducts = (state: RootState) => review(state).topList.products
export const selectProjects = (state: RootState) => review(state).topList.projects

/** Figures are on their way, or will be as soon as the screen has asked for them. */
export const selectIsLoading = (state: RootState) =>
  review(state).isLoading || review(state).figures === 'awaited'
export const selectIsCurrentMonthDataLoading = selectIsLoading
/** The read has failed, and there are no earlier figures to show. */
export const selectIsWithoutFigures = (state: RootState) => review(state).figures === 'missing'
