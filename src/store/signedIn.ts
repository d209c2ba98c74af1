import { put, take } from 'typed-redux-saga'
import { supplierInvoiceSagas } from '@/modules/approvals/store/supplierInvoiceSagas'
import { receptionSagas } from '@/modules/camera/store/receptionSagas'
import { employeeApi } from '@/modules/home/store/employeeApi'
import { customerApi } from '@/modules/invoices/store/customerApi'
import { dropdownSagas } from '@/modules/invoices/store/dropdownSagas'
import { invoiceSagas } from '@/modules/invoices/store/invoiceSagas'
import { orderlineApi } from '@/modules/invoices/store/orderlineApi'
import { wholesalerSaga } from '@/modules/invoices/store/wholesalerSaga'
import { projectSagas } from '@/modules/projects/store/projectSagas'
import { bankApi } from '@/modules/salary/store/bankApi'
import { vacationApi } from '@/modules/salary/store/vacationApi'
import { plantSaga } from '@/modules/timesheet/store/plantSaga'
import { salaryTypeSpecificationSagas } from '@/modules/timesheet/store/salaryTypeSpecificationSagas'
import { timeClockSagas } from '@/modules/timesheet/store/timeClockSagas'
import { timesheetSagas } from '@/modules/timesheet/store/timesheetSagas'
import { timesheetSettingsSagas } from '@/modules/timesheet/store/timesheetSettingsSagas'
import { weekSagas } from '@/modules/timesheet/store/weekSagas'
import { perDiemApi } from '@/modules/travels-and-expenses/store/perDiemApi'
import { travelsAndExpensesApi } from '@/modules/travels-and-expenses/store/travelsAndExpensesApi'
import { isCompanyReset } from './companyReset'
import { forCompany } from './watch'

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
const sagas = [forgetAnswers, receptionSagas, ...families.map(forCompany)]

/**
 * What of the store only the screens of a signed-in user need. It joins the store with the first of
 * them, so that nobody waits for it at the start.
 */
export const signedIn = { queries, sagas }
