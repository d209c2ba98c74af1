import { TEXT } from '@/i18n/texts'
import { internationalize } from '@/i18n/translate'
import { tripOf } from '@/modules/mileage/store/mileageSlice'
import { mileageThunks } from '@/modules/mileage/store/mileageThunks'
import type { MileageAllowance } from '@/modules/mileage/store/records'
import { selectIsVatOnForCompany } from '@/modules/session/store/permissionsReducer'
import { getEmployeeId, getLanguage } from '@/modules/session/store/sessionSelectors'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import { logger } from '@/utils/logger'
import { attachmentThunks } from './attachmentThunks'
import { readAgain } from './readAgain'
import type {
  ProjectOrOrderOption,
  TravelDetails,
  TravelExpense,
  TravelExpenseCost,
} from './records'
import * as requests from './requests'
import { requestTravelExpenseItem } from './requestTravelExpenseItem'
import { selectSelectedTravelExpense, selectTravelExpenseId } from './travelsAndExpensesSelectors'
import type { CostChoices, ReportChange, ReportChanged } from './travelsAndExpensesSlice'

type OfReport = { travelExpenseId: number }

/** Costs follow the mark of their report when that changes. Else each keeps its own. */
const marked = (
  costs: TravelExpenseCost[],
  report: TravelExpense,
  isChargeable: boolean,
): TravelExpenseCost[] =>
  isChargeable === Boolean(report.isChargeable)
    ? costs
    : costs.map(cost => ({ ...cost, isChargeable }))

// Reports

const deleteTravelExpenseItem = createAppAsyncThunk(
  'DELETE_TRAVEL_EXPENSE_ITEM',
  ({ travelExpenseId }: OfReport) => requests.deleteTravelExpenseItem(travelExpenseId),
)

const updateTravelExpense = createAppAsyncThunk(
  'UPDATE_TRAVEL_EXPENSE',
  ({ id, data }: { id: number; data: object }) => requests.putTravelExpense(id, data),
)

const updateExpenseItem = createAppAsyncThunk(
  'UPDATE_EXPENSE_ITEM',
  async (change: ReportChange, { getState }): Promise<ReportChanged> => {
    const { travelExpenseId, projectOrOrder, isChargeable } = change
    const report = selectSelectedTravelExpense(getState())
    const costs = report.id === travelExpenseId ? (report.costs ?? []) : []
    const changedCostArray = marked(costs, report, isChargeable)
    await requests.updateExpenseDetails(
      travelExpenseId,
      isChargeable,
      projectOrOrder?.id,
      changedCostArray,
      change.title,
      change.isIncludeAttachedReceiptsWhenReinvoicing,
    )
    return { projectOrOrderId: projectOrOrder?.id, isChargeable, changedCostArray }
  },
)

const deliver = createAppAsyncThunk('DELIVER_TRAVEL_EXPENSE_ITEM', (travelExpenseId: number) =>
  requests.deliverTravelExpenseItem(travelExpenseId),
)

/** Without a comment when the employee takes the report back. */
const undeliver = createAppAsyncThunk(
  'UNDELIVER_TRAVEL_EXPENSE_ITEM',
  ({ travelExpenseId, rejectedComment }: OfReport & { rejectedComment?: string }) =>
    requests.undeliverTravelExpenseItem(travelExpenseId, rejectedComment),
)

const createTravel = createAppAsyncThunk('CREATE_TRAVEL', (_, { getState }) =>
  requests.createTravel(getEmployeeId(getState()) ?? 0),
)

type TravelChange = OfReport & {
  travelDetails: TravelDetails
  project?: ProjectOrOrderOption
  isChargeable: boolean
}

const updateTravelDetails = createAppAsyncThunk(
  'UPDATE_TRAVEL_DETAILS',
  ({ travelDetails, project, isChargeable, travelExpenseId }: TravelChange, { getState }) => {
    const report = selectSelectedTravelExpense(getState())
    const tolls = report.mileageAllowances?.flatMap(({ tollCost }) => tollCost ?? []) ?? []
    const costs = report.id === travelExpenseId ? [...(report.costs ?? []), ...tolls] : []
    return requests.updateTravelDetails(
      travelExpenseId,
      travelDetails,
      project,
      isChargeable,
      marked(costs, report, isChargeable),
    )
  },
)

// Lines

const updateCost = createAppAsyncThunk('UPDATE_COST', (cost: TravelExpenseCost, { getState }) =>
  requests.updateCost(cost, selectIsVatOnForCompany(getState())),
)

const deleteCostRow = createAppAsyncThunk(
  'DELETE_COST',
  async ({ costId }: { costId?: number }, { getState }) => {
    const { id: travelExpenseId, costs } = selectSelectedTravelExpense(getState())
    if (costId) return requests.deleteLine('cost', costId, travelExpenseId)
    const failure = new Error('Missing costId when deleting cost')
    logger.log.info(failure, { costId, travelExpenseId, costs })
  },
)

const deleteMileageRow = createAppAsyncThunk(
  'DELETE_MILEAGE',
  ({ mileageId }: { mileageId: number }, { getState }) =>
    requests.deleteLine('mileageAllowance', mileageId, selectTravelExpenseId(getState())),
)

const deletePerDiemRow = createAppAsyncThunk('DELETE_PER_DIEM', ({ travelExpenseId }: OfReport) =>
  requests.deletePerDiem(travelExpenseId),
)

const deleteAccommodationRow = createAppAsyncThunk(
  'DELETE_ACCOMMODATION',
  ({ accommodationId }: { accommodationId: number }, { getState }) =>
    requests.deleteLine(
      'accommodationAllowance',
      accommodationId,
      selectTravelExpenseId(getState()),
    ),
)

/** The copy has supplements and a toll of its own. */
const duplicateMileage = createAppAsyncThunk(
  'DUPLICATE_MILEAGE',
  async (
    { mileage, travelExpenseId }: OfReport & { mileage: MileageAllowance },
    { dispatch },
  ): Promise<void> => {
    const copy = { trip: tripOf(mileage), travelExpenseId }
    await dispatch(mileageThunks.copyMileage(copy))
    readAgain(travelExpenseId)
  },
)

// What the forms choose from

const requestOrderAndProjectList = createAppAsyncThunk(
  'REQUEST_PROJECT_AND_ORDER_LIST',
  async (_, { getState }): Promise<ProjectOrOrderOption[]> => {
    const [orders, projects] = await Promise.all([requests.getOrderList(), requests.getProjects()])
    if (orders.some(({ customer }) => !customer))
      logger.log.warning(new Error('Orders without customers'))
    const order = internationalize({ language: getLanguage(getState()), textKey: TEXT.ORDER })
    // Of what the user may not see only the id comes.
    const isVisible = (record: object) => Object.keys(record).length > 1
    return [
      ...projects.filter(isVisible),
      ...orders.filter(isVisible).map(one => ({
        ...one,
        displayName: `${one.number ?? ''} ${one.customer?.name ?? ''} - ${order}`,
      })),
    ]
  },
)

const requestCurrencies = createAppAsyncThunk(
  'REQUEST_CURRENCIES',
  ({ date }: { date: string }) => requests.getCurrencies(date),
  { newest: true },
)

const requestCurrenciesCostCategoriesAndPaymentTypes = createAppAsyncThunk(
  'REQUEST_CURRENCIES_COST_CATEGORIES_AND_PAYMENT_TYPES',
  async ({ date }: { date: string }): Promise<CostChoices> => {
    const [currencies, costCategories, paymentTypes] = await Promise.all([
      requests.getCurrencies(date),
      requests.getCostCategories(),
      requests.getPaymentTypes(),
    ])
    return { currencies, costCategories, paymentTypes }
  },
  { newest: true },
)

/** Everything that the app does to reports. After a change the screen reads the report again. */
export const travelsAndExpensesThunks = {
  ...attachmentThunks,
  requestTravelExpenseItem,
  deleteTravelExpenseItem,
  updateTravelExpense,
  updateExpenseItem,
  deliver,
  undeliver,
  createTravel,
  updateTravelDetails,
  updateCost,
  deleteCostRow,
  deleteMileageRow,
  deletePerDiemRow,
  deleteAccommodationRow,
  duplicateMileage,
  requestOrderAndProjectList,
  requestCurrencies,
  requestCurrenciesCostCategoriesAndPaymentTypes,
}
