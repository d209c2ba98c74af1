import { combineSlices, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit'
import { approvalsReducer } from '@/modules/approvals/store/approvalsSlice'
import supplierInvoiceApproval from '@/modules/approvals/store/voucherApprovalReducer'
import camera from '@/modules/camera/store/cameraReducer'
import image from '@/modules/camera/store/imageReducer'
import reception from '@/modules/camera/store/receptionReducer'
import { myReviewfeedback } from '@/modules/company-review/store/feedbackSlice'
import { myReviewReducer } from '@/modules/company-review/store/reviewSlice'
import home from '@/modules/home/store/homeReducer'
import dropdown from '@/modules/invoices/store/dropdownReducer'
import invoices from '@/modules/invoices/store/invoicesReducer'
import { wholeSalerReducer } from '@/modules/invoices/store/wholesalerSlice'
import { mileageHistoryReducer } from '@/modules/mileage/store/mileageHistorySlice'
import { mileageReducer } from '@/modules/mileage/store/mileageSlice'
import notifications from '@/modules/notifications/store/notificationsReducer'
import { feedbackReducer } from '@/modules/profile/store/feedbackSlice'
import settings from '@/modules/profile/store/settingsReducer'
import projects from '@/modules/projects/store/projectsSlice'
import payslip from '@/modules/salary/store/payslipSlice'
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
import { travelsAndExpensesReducer } from '@/modules/travels-and-expenses/store/travelsAndExpensesSlice'
import { analyticReducer } from './analyticsSlice'
import error from './errorReducer'
import searchHistory from './searchHistoryReducer'
import { seenFlags } from './seenFlagsSlice'
import type { QueryCaches } from './signedIn'
import { toast } from './toastSlice'

/** Every feature's slice; the caches of the server queries join once somebody is signed in. */
export const getRootReducer = () =>
  combineSlices({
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
  }).withLazyLoadedSlices<QueryCaches>()

export type RootState = ReturnType<ReturnType<typeof getRootReducer>>
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>
