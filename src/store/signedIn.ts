import type { Action } from '@reduxjs/toolkit'
import { put, take } from 'typed-redux-saga'
import { askAgain } from '@/api/lateReads'
import { approvalsReducer } from '@/modules/approvals/store/approvalsSlice'
import { supplierInvoiceSagas } from '@/modules/approvals/store/supplierInvoiceSagas'
import supplierInvoiceApproval from '@/modules/approvals/store/voucherApprovalReducer'
import reception from '@/modules/camera/store/receptionReducer'
import { receptionSagas } from '@/modules/camera/store/receptionSagas'
import { myReviewReducer } from '@/modules/company-review/store/reviewSlice'
import { employeeApi } from '@/modules/home/store/employeeApi'
import { customerApi } from '@/modules/invoices/store/customerApi'
import dropdown from '@/modules/invoices/store/dropdownReducer'
import { dropdownSagas } from '@/modules/invoices/store/dropdownSagas'
import { invoiceSagas } from '@/modules/invoices/store/invoiceSagas'
import invoices from '@/modules/invoices/store/invoicesReducer'
import { orderlineApi } from '@/modules/invoices/store/orderlineApi'
import { wholesalerSaga } from '@/modules/invoices/store/wholesalerSaga'
import { wholeSalerReducer } from '@/modules/invoices/store/wholesalerSlice'
import { mileageHistoryReducer } from '@/modules/mileage/store/mileageHistorySlice'
import { mileageReducer } from '@/modules/mileage/store/mileageSlice'
import { projectSagas } from '@/modules/projects/store/projectSagas'
import projects from '@/modules/projects/store/projectsSlice'
import { bankApi } from '@/modules/salary/store/bankApi'
import { vacationApi } from '@/modules/salary/store/vacationApi'
import { plantReducer } from '@/modules/timesheet/store/plantReducer'
import { plantSaga } from '@/modules/timesheet/store/plantSaga'
import { salaryTypeSpecificationSagas } from '@/modules/timesheet/store/salaryTypeSpecificationSagas'
import { timeClockSagas } from '@/modules/timesheet/store/timeClockSagas'
import { timesheetCompanySettingsReducer } from '@/modules/timesheet/store/timesheetCompanySettingsReducer'
import { timesheetReducer } from '@/modules/timesheet/store/timesheetReducer'
import { timesheetSagas } from '@/modules/timesheet/store/timesheetSagas'
import { timesheetSettingsSagas } from '@/modules/timesheet/store/timesheetSettingsSagas'
import { weekSagas } from '@/modules/timesheet/store/weekSagas'
import { perDiemApi } from '@/modules/travels-and-expenses/store/perDiemApi'
import { travelsAndExpensesApi } from '@/modules/travels-and-expenses/store/travelsAndExpensesApi'
import { travelsAndExpensesReducer } from '@/modules/travels-and-expenses/store/travelsAndExpensesSlice'
import { isCompanyReset } from './companyReset'
import { forCompany } from './watch'

/** What features hold of a company while the app runs. */
const slices = {
  timesheet: timesheetReducer,
  timesheetCompanySettings: timesheetCompanySettingsReducer,
  plant: plantReducer,
  travelsAndExpenses: travelsAndExpensesReducer,
  dropdown,
  invoices,
  mileage: mileageReducer,
  mileageHistory: mileageHistoryReducer,
  reception,
  supplierInvoiceApproval,
  wholesaler: wholeSalerReducer.reducer,
  myReviewReducer,
  approvals: approvalsReducer,
  projects,
}

/** Their part of the state. */
export type LateSlices = {
  [Name in keyof typeof slices]: ReturnType<(typeof slices)[Name]>
}

/** The caches of the server queries. */
const queries = [
  customerApi,
  perDiemApi,
  orderlineApi,
  vacationApi,
  travelsAndExpensesApi,
  bankApi,
  employeeApi,
]

/** Their part of the state. */
export type QueryCaches = {
  [Query in (typeof queries)[number] as Query['reducerPath']]: ReturnType<Query['reducer']>
}

/** What the service has answered to one account is not shown to the next. */
function* forgetAnswers() {
  while (true) {
    yield* take(isCompanyReset)
    for (const { util } of queries) yield* put(util.resetApiState())
  }
}

type DroppedQuestion = Action & { meta: { arg?: { queryCacheKey?: string } } }

const isDroppedQuestion = (action: Action & { meta?: object }): action is DroppedQuestion =>
  action.meta !== undefined && 'condition' in action.meta && action.meta.condition === true

/** The cached queries don't ask for what they are reading already, though its answer may have got lost. */
function* askForLateAnswers() {
  while (true) askAgain((yield* take(isDroppedQuestion)).meta.arg?.queryCacheKey)
}

const families = [
  timesheetSagas,
  timeClockSagas,
  salaryTypeSpecificationSagas,
  weekSagas,
  timesheetSettingsSagas,
  plantSaga,
  invoiceSagas,
  dropdownSagas,
  supplierInvoiceSagas,
  projectSagas,
  wholesalerSaga,
]

/** Begin to listen in this order. */
const sagas = [forgetAnswers, askForLateAnswers, receptionSagas, ...families.map(forCompany)]

/**
 * What of the store only the screens of a signed-in user need. It joins the store with the first of
 * them, so that nobody waits for it at the start.
 */
export const signedIn = {
  slices: Object.entries(slices).map(([reducerPath, reducer]) => ({ reducerPath, reducer })),
  queries,
  sagas,
}
