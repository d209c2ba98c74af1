import { combineReducers, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit'
import { approvalsReducer } from '@/modules/approvals/store/approvalsSlice'
import supplierInvoiceApproval from '@/modules/approvals/store/voucherApprovalReducer'
import camera from '@/modules/camera/store/cameraReducer'
import image from '@/modules/camera/store/imageReducer'
import reception from '@/modules/camera/store/receptionReducer'
import { myReviewfeedback } from '@/modules/company-review/store/feedbackSlice'
import { myReviewReducer } from '@/modules/company-review/store/reviewSlice'
import { employeeApi } from '@/modules/home/store/employeeApi'
import home from '@/modules/home/store/homeReducer'
import { customerApi } from '@/modules/invoices/store/customerApi'
import dropdown from '@/modules/invoices/store/dropdownReducer'
import invoices from '@/modules/invoices/store/invoicesReducer'
import { orderlineApi } from '@/modules/invoices/store/orderlineApi'
import { wholeSalerReducer } from '@/modules/invoices/store/wholesalerSlice'
import { mileageHistoryReducer } from '@/modules/mileage/store/mileageHistorySlice'
import { mileageReducer } from '@/modules/mileage/store/mileageSlice'
import notifications from '@/modules/notifications/store/notificationsReducer'
import { feedbackReducer } from '@/modules/profile/store/feedbackSlice'
import settings from '@/modules/profile/store/settingsReducer'
import projects from '@/modules/projects/store/projectsSlice'
import { bankApi } from '@/modules/salary/store/bankApi'
import payslip from '@/modules/salary/store/payslipSlice'
import { vacationApi } from '@/modules/salary/store/vacationApi'
import encrypted from '@/modules/session/store/encryptedReducer'
import { inAppMessagingReducer } from '@/modules/session/store/inAppMessagingSlice'
import { loginReducer } from '@/modules/session/store/loginSlice'
import permissions from '@/modules/session/store/permissionsReducer'
import session from '@/modules/session/store/sessionReducer'
import version from '@/modules/session/store/versionReducer'
import { plantReducer } from '@/modules/timesheet/store/plantReducer'
import { timesheetCompanySettingsReducer } from '@/modules/timesheet/store/timesheetCompanySettingsReducer'
import { timesheetReducer } from '@/modules/timesheet/store/timesheetReducer'
import { timesheetSettingsReducer } from '@/modules/timesheet/store/timesheetSettingsReducer'
import { perDiemApi } from '@/modules/travels-and-expenses/store/perDiemApi'
import { travelsAndExpensesApi } from '@/modules/travels-and-expenses/store/travelsAndExpensesApi'
import { travelsAndExpensesReducer } from '@/modules/travels-and-expenses/store/travelsAndExpensesSlice'
import { analyticReducer } from './analyticsSlice'
import error from './errorReducer'
import searchHistory from './searchHistoryReducer'
import { seenFlags } from './seenFlagsSlice'
import { toast } from './toastSlice'

/** The whole state: every feature's slice, then the caches of the server queries. */
export const getRootReducer = () =>
  combineReducers({
    travelsAndExpenses: travelsAndExpensesReducer,
    analytics: analyticReducer,
    camera,
    dropdown,
    encrypted,
    error,
    home,
    image,
    invoices,
    mileage: mileageReducer,
    mileageHistory: mileageHistoryReducer,
    notifications,
    payslip,
    permissions,
    plant: plantReducer,
    projects,
    reception,
    searchHistory,
    seenFlags,
    session,
    settings,
    supplierInvoiceApproval,
    timesheet: timesheetReducer,
    timesheetCompanySettings: timesheetCompanySettingsReducer,
    timesheetSettings: timesheetSettingsReducer,
    toast,
    version,
    wholesaler: wholeSalerReducer.reducer,
    login: loginReducer,
    myReviewReducer,
    myReviewfeedback,
    feedback: feedbackReducer,
    inAppMessaging: inAppMessagingReducer,
    approvals: approvalsReducer,

    customerApi: customerApi.reducer,
    perDiemApi: perDiemApi.reducer,
    orderlineApi: orderlineApi.reducer,
    vacationApi: vacationApi.reducer,
    travelsAndExpensesApi: travelsAndExpensesApi.reducer,
    bankApi: bankApi.reducer,
    employeeApi: employeeApi.reducer,
  })

export type RootState = ReturnType<ReturnType<typeof getRootReducer>>
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>
