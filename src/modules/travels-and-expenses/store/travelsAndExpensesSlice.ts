import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit'
import { isCompanyReset } from '@/store/companyReset'
import { thunkActions } from '@/store/thunkActions'
import {
  STATE_OPEN,
  type CostCategory,
  type CurrencyRate,
  type PaymentType,
  type ProjectOrOrderOption,
  type TravelExpense,
  type TravelExpenseCost,
} from './records'

type TravelsAndExpensesState = {
  /** The open report. */
  selectedTravelExpense: TravelExpense
  /** The open report is being changed, or what a cost is chosen from is being read. */
  isLoading: boolean
  isLoadingSelectedTravelExpense: boolean
  /** The last read of the open report brought none. */
  hasReadFailed: boolean
  /** The only read of the open report whose answer counts. */
  newestRead?: string
  /** Projects first, then orders. */
  projectsAndOrders: ProjectOrOrderOption[]
  currencies: CurrencyRate[]
  costCategories: CostCategory[]
  paymentTypes: PaymentType[]
  isAttachmentUploading: boolean
}

export const INITIAL_STATE: TravelsAndExpensesState = {
  selectedTravelExpense: {
    id: 0,
    number: 0,
    title: '',
    amount: 0,
    date: '',
    state: STATE_OPEN,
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
  hasReadFailed: false,
  projectsAndOrders: [],
  currencies: [],
  costCategories: [],
  paymentTypes: [],
  isAttachmentUploading: false,
}

const EMPTY_REPORT = INITIAL_STATE.selectedTravelExpense

/** What can be changed on a report itself. A missing project takes the report off its own. */
export type ReportChange = {
  travelExpenseId: number
  projectOrOrder?: ProjectOrOrderOption
  isChargeable: boolean
  /** Missing or empty, it stays. */
  title?: string
  isIncludeAttachedReceiptsWhenReinvoicing?: boolean
}

export type ReportChanged = {
  projectOrOrderId?: number
  isChargeable: boolean
  changedCostArray: TravelExpenseCost[]
}

export type CostChoices = Pick<
  TravelsAndExpensesState,
  'currencies' | 'costCategories' | 'paymentTypes'
>

const item = thunkActions<TravelExpense | undefined, { travelExpenseId: number }>(
  'REQUEST_TRAVEL_EXPENSE_ITEM',
)
const change = thunkActions<ReportChanged, ReportChange>('UPDATE_EXPENSE_ITEM')
const undeliver = thunkActions<object, { travelExpenseId: number }>('UNDELIVER_TRAVEL_EXPENSE_ITEM')
const options = thunkActions<ProjectOrOrderOption[]>('REQUEST_PROJECT_AND_ORDER_LIST')
const choices = thunkActions<CostChoices>('REQUEST_CURRENCIES_COST_CATEGORIES_AND_PAYMENT_TYPES')
const attachments = [
  'ATTACH_IMAGE_FROM_TRAVEL_EXPENSE_MODULE',
  'CREATE_TRAVEL_AND_ATTACH_IMAGE',
  'CREATE_EXPENSE_AND_ATTACH_IMAGE',
].map(type => thunkActions(type))
const copy = thunkActions('DUPLICATE_MILEAGE')
const deletions = ['DELETE_COST', 'DELETE_MILEAGE', 'DELETE_PER_DIEM', 'DELETE_ACCOMMODATION'].map(
  type => thunkActions(type),
)

export const { reducer: travelsAndExpensesReducer, actions: travelsAndExpensesActions } =
  createSlice({
    name: 'travelsAndExpenses',
    initialState: INITIAL_STATE,
    reducers: {
      /** Whatever is still being read belongs to another report. */
      setSelectedTravelExpense: (state, { payload }: PayloadAction<TravelExpense>) => {
        state.selectedTravelExpense = payload
        state.isLoadingSelectedTravelExpense = false
        state.hasReadFailed = false
        delete state.newestRead
      },
    },
    extraReducers: builder =>
      builder
        .addCase(item.pending, (state, { meta }) => {
          state.selectedTravelExpense = EMPTY_REPORT
          state.isLoadingSelectedTravelExpense = true
          state.hasReadFailed = false
          state.newestRead = meta.requestId
        })
        .addCase(item.fulfilled, (state, { meta, payload }) => {
          if (meta.requestId !== state.newestRead) return
          state.selectedTravelExpense = payload ?? EMPTY_REPORT
          state.isLoadingSelectedTravelExpense = false
          state.hasReadFailed = !payload
        })
        .addCase(item.rejected, (state, { meta }) => {
          if (meta.requestId !== state.newestRead) return
          state.isLoadingSelectedTravelExpense = false
          state.hasReadFailed = true
        })

        .addCase(change.pending, state => {
          state.isLoading = true
        })
        .addCase(change.fulfilled, (state, { meta: { arg }, payload }) => {
          state.isLoading = false
          const report = state.selectedTravelExpense
          if (report.id !== arg.travelExpenseId) return
          report.isChargeable = payload.isChargeable
          report.costs = payload.changedCostArray
          // The next change sends them again.
          report.project = arg.projectOrOrder
          report.title = arg.title || report.title
          report.isIncludeAttachedReceiptsWhenReinvoicing =
            arg.isIncludeAttachedReceiptsWhenReinvoicing ??
            report.isIncludeAttachedReceiptsWhenReinvoicing
        })
        .addCase(change.rejected, state => {
          state.isLoading = false
        })
        .addCase(undeliver.fulfilled, ({ selectedTravelExpense }, { meta: { arg } }) => {
          if (selectedTravelExpense.id === arg.travelExpenseId)
            selectedTravelExpense.state = STATE_OPEN
        })

        .addCase(options.pending, state => {
          state.isLoadingSelectedTravelExpense = true
        })
        .addCase(options.fulfilled, (state, { payload }) => {
          state.projectsAndOrders = payload
          state.isLoadingSelectedTravelExpense = false
        })
        .addCase(options.rejected, state => {
          state.isLoadingSelectedTravelExpense = false
        })

        .addCase(choices.pending, state => {
          state.isLoading = true
          // They are those of another day.
          state.currencies = []
        })
        .addCase(choices.fulfilled, (state, { payload }) => {
          Object.assign(state, payload, { isLoading: false })
        })
        .addCase(choices.rejected, state => {
          state.isLoading = false
        })

        .addCase(copy.pending, state => {
          state.isLoadingSelectedTravelExpense = true
        })
        .addCase(copy.fulfilled, state => {
          state.isLoadingSelectedTravelExpense = false
        })
        .addCase(copy.rejected, state => {
          state.isLoadingSelectedTravelExpense = false
        })

        // Nobody sends the report with a line that is just being deleted.
        .addMatcher(isAnyOf(...deletions.map(({ pending }) => pending)), state => {
          state.isLoading = true
        })
        .addMatcher(
          isAnyOf(...deletions.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected])),
          state => {
            state.isLoading = false
          },
        )
        .addMatcher(isAnyOf(...attachments.map(({ pending }) => pending)), state => {
          state.isAttachmentUploading = true
        })
        .addMatcher(
          isAnyOf(...attachments.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected])),
          state => {
            state.isAttachmentUploading = false
          },
        )
        .addMatcher(isCompanyReset, () => INITIAL_STATE),
  })
