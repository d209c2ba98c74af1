import { createSlice } from '@reduxjs/toolkit'

type Identified = { id: number }
type PersonName = { firstName: string; lastName: string }

export type TravelExpenseState = 'OPEN' | 'REJECTED' | 'DELIVERED' | 'APPROVED' | 'SALARY_PAID'

export type TravelDetails = {
  destination: string
  purpose: string
  departureFrom?: string
  departureDate?: string
  departureTime: string
  returnDate?: string
  returnTime: string
}

/** A travel or expense report; without travel details it is an employee expense. */
export type TravelExpense = {
  id: number
  number: number
  title: string
  amount: number
  date: string
  state: TravelExpenseState
  isChargeable: boolean
  project?: { id: number; displayName: string; isInternal?: boolean }
  travelDetails?: TravelDetails
  costs?: Identified[]
  mileageAllowances?: Identified[]
  perDiemCompensations?: Identified[]
  accommodationAllowances?: Identified[]
  rejectedComment?: string
  rejectedBy?: PersonName
  employee?: PersonName & { id?: number; pictureId?: number }
}

export type TravelsAndExpensesState = {
  /** The open report. */
  selectedTravelExpense: TravelExpense
  isLoading: boolean
  isLoadingSelectedTravelExpense: boolean
  /** Projects first, then orders. */
  projectsAndOrders: Identified[]
  currencies: Identified[]
  costCategories: Identified[]
  paymentTypes: Identified[]
  isAttachmentUploading: boolean
}

export const INITIAL_STATE: TravelsAndExpensesState = {
  selectedTravelExpense: {
    id: 0,
    number: 0,
    title: '',
    amount: 0,
    date: '',
    state: 'OPEN',
    isChargeable: false,
    travelDetails: { destination: '', purpose: '', departureTime: '', returnTime: '' },
    costs: [],
    mileageAllowances: [],
    perDiemCompensations: [],
    rejectedComment: '',
    rejectedBy: { firstName: '', lastName: '' },
    employee: { firstName: '', lastName: '' },
  },
  isLoading: false,
  isLoadingSelectedTravelExpense: false,
  projectsAndOrders: [],
  currencies: [],
  costCategories: [],
  paymentTypes: [],
  isAttachmentUploading: false,
}

export const { reducer: travelsAndExpensesReducer } = createSlice({
  name: 'travelsAndExpenses',
  initialState: INITIAL_STATE,
  reducers: {},
})
