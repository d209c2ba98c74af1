/*
 * Combines the slices present from the start into one reducer and derives the state and dispatch
 * types from it. Each call of getRootReducer builds a separate reducer, so a slice injected into
 * one is unknown to another. withLazyLoadedSlices changes only the type, where the query caches
 * are optional until they are injected. The keys double as the names in the stored root record, so
 * renaming a kept slice loses its data unless a migration moves it. RootState declares the late
 * slices as present at all times: the compiler gives no warning when a selector reads one too
 * early.
 */
import { combineSlices, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit'
import camera from '@/modules/camera/store/cameraReducer'
import image from '@/modules/camera/store/imageReducer'
import { myReviewfeedback } from '@/modules/company-review/store/feedbackSlice'
import home from '@/modules/home/store/homeReducer'
import notifications from '@/modules/notifications/store/notificationsReducer'
import { feedbackReducer } from '@/modules/profile/store/feedbackSlice'
import settings from '@/modules/profile/store/settingsReducer'
import payslip from '@/modules/salary/store/payslipSlice'
import encrypted from '@/modules/session/store/encryptedReducer'
import { inAppMessagingReducer } from '@/modules/session/store/inAppMessagingSlice'
import { loginReducer } from '@/modules/session/store/loginSlice'
import permissions from '@/modules/session/store/permissionsReducer'
import session from '@/modules/session/store/sessionReducer'
import version from '@/modules/session/store/versionReducer'
import { timesheetSettingsReducer } from '@/modules/timesheet/store/timesheetSettingsReducer'
import { analyticReducer } from './analyticsSlice'
import error from './errorReducer'
import searchHistory from './searchHistoryReducer'
import { seenFlags } from './seenFlagsSlice'
import type { LateSlices, QueryCaches } from './signedIn'
import { toast } from './toastSlice'

/** The slices that the start needs, or the device keeps; the others join once somebody is signed in. */
export const getRootReducer = () =>
  combineSlices({
    analytics: analyticReducer,
    camera,
    encrypted,
    error,
    home,
    image,
    notifications,
    payslip,
    permissions,
    searchHistory,
    seenFlags,
    session,
    settings,
    timesheetSettings: timesheetSettingsReducer,
    toast,
    version,
    login: loginReducer,
    myReviewfeedback,
    feedback: feedbackReducer,
    inAppMessaging: inAppMessagingReducer,
  }).withLazyLoadedSlices<QueryCaches>()

/** The late slices are read by the screens of signed-in users alone, for whom they are there. */
export type RootState = ReturnType<ReturnType<typeof getRootReducer>> & LateSlices
/**
 * Spelled out from RootState instead of taken from the store, so no import of the store is needed
 * here. Thunks get undefined as their extra argument.
 */
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>
