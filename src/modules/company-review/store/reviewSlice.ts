import { createSlice } from '@reduxjs/toolkit'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import {
  createMontlyAndYearToDateRevenueSummary,
  type MonthlyRevenueSummary,
} from './monthlyRevenueSummary'

export const NUMBER_OF_MONTHS = 24

export type TopListState = { data: { name: string; value: number }[]; isLoading: boolean }

export type CompanyReviewState = {
  /** The month shown; the last one is last month. */
  selectedMonthIndex: number
  isLoading: boolean
  monthlyRevenueSummary: MonthlyRevenueSummary[]
  comparingRevenueData: { comparingMode: 'years' | 'months'; comparingMonth: string }
  topList: { customers: TopListState; products: TopListState; projects: TopListState }
}

const emptyTopList: TopListState = { data: [], isLoading: false }

export const CompanyReviewDefaultState: CompanyReviewState = {
  selectedMonthIndex: NUMBER_OF_MONTHS - 1,
  isLoading: false,
  monthlyRevenueSummary: createMontlyAndYearToDateRevenueSummary(NUMBER_OF_MONTHS),
  comparingRevenueData: {
    comparingMode: 'years',
    comparingMonth: dayjs().subtract(1, 'month').subtract(1, 'year').format(SERVER_FORMAT),
  },
  topList: { customers: emptyTopList, products: emptyTopList, projects: emptyTopList },
}

export const { reducer: myReviewReducer } = createSlice({
  name: 'myReview',
  initialState: CompanyReviewDefaultState,
  reducers: {},
})
