import type { NavigatorScreenParams } from '@react-navigation/native'
import type { VoucherPosting } from '@/modules/approvals/store/records'
import type {
  AccommodationAllowance,
  TravelDetails,
  TravelExpense,
  TravelExpenseCost,
  TravelExpenseType,
} from '@/modules/travels-and-expenses/store/records'

/** A route that holds routes of its own; without a screen it opens the first. */
type Nested<Routes extends object> = NavigatorScreenParams<Routes> | undefined

/** Where the camera was opened from, which decides what becomes of the pictures. */
export type TriggeredFrom =
  | 'PROJECT'
  | 'EXPENSE'
  | 'TRAVEL_EXPENSE'
  | 'EXPENSE_QUICK_ACTION'
  | 'VOUCHER_QUICK_ACTION'
  | 'DOCUMENT_QUICK_ACTION'
  | 'MAIN_CAMERA'
  | 'PROFILE_SCREEN'

type CameraParams =
  | {
      triggeredFrom?: TriggeredFrom
      /** The report or the project that the pictures are for. */
      travelExpenseId?: number
      projectId?: number
      /** The tab above which a shared file was opened. */
      backTo?: string
    }
  | undefined

export type CameraRoutes = { Camera: CameraParams; ImageViewer: CameraParams }

/** Opened from the overview, a view of the timesheet leads back there. */
type ReturnParams = { returnTo?: 'my-overview' }

export type TimesheetMonthRoutes = {
  MonthView: (ReturnParams & { vacationView?: boolean }) | undefined
  Plant: undefined
  PlantInfo: undefined
}

export type TimesheetRoutes = {
  DayView: ReturnParams | undefined
  WeekView: ReturnParams | undefined
  MonthViewNavigator: Nested<TimesheetMonthRoutes>
  SettingsView: undefined
}

export type OrderRoutes = {
  OrderListScreen: undefined
  OrderScreen: { id: number; fromQuickActions?: boolean }
}
export type InvoiceListRoutes = { InvoiceListScreen: undefined; InvoiceScreen: { id: number } }

export type InvoiceRoutes = {
  OrderList: Nested<OrderRoutes>
  InvoiceList: Nested<InvoiceListRoutes>
}

export type TravelExpenseApprovalRoutes = {
  TravelExpenseApprovalsList: undefined
  /** The report as it was listed; its screen reads it anew. */
  TravelExpenseApprovalsDetailsScreen: { travelExpense: TravelExpense }
}
export type VoucherApprovalRoutes = {
  VoucherApprovalList: undefined
  VoucherDetails: { supplierInvoiceId: number }
  CostDetails: { posting: VoucherPosting }
}

export type ApprovalRoutes = {
  /** Only for who may approve reports. */
  TravelExpenseApprovals: Nested<TravelExpenseApprovalRoutes>
  VoucherApprovals: Nested<VoucherApprovalRoutes>
}

/** The steps of a trip: its route, its vehicle, its summary. */
export type MileageRoutes = {
  MileageTab0: undefined
  MileageTab1: undefined
  MileageTab2: undefined
}

/** Without an id these forms are for the report that is selected as they open. */
type OfReport = { travelExpenseId?: number }

export type TravelRoutes = {
  TravelsAndExpensesList:
    | {
        travelsExpensesType?: TravelExpenseType
        /** The user picks the report that the captured files are for. */
        isAttachingImage?: boolean
      }
    | undefined
  TravelExpenseDetails: { travelExpenseId: number }
  TravelsAndExpensesCost: OfReport & { cost: TravelExpenseCost; isReadOnly?: boolean }
  /** With new times of the travel its days are asked for anew. */
  PerDiem: (OfReport & { newTimes?: TravelDetails }) | undefined
  AccommodationAllowance: { accomodationAllowance: AccommodationAllowance }
  TravelDetails: OfReport | undefined
  Mileage: Nested<MileageRoutes>
  MileageActions: undefined
  MileageHistory: undefined
}

/** The second one shows the store's open project. */
export type ProjectRoutes = { ProjectsListScreen: undefined; ProjectDetailsScreen: undefined }

export type CompanyReviewRoutes = {
  CompanyReviewScreen: undefined
  /** With a month's index, the lists cover the year up to it. */
  TopListScreen: { startDate?: string } | undefined
}

export type BankRoutes = { BalanceScreen: undefined }

/** The home screen, and every module above it. */
export type HomeRoutes = {
  Home: undefined
  NotificationsHistory: undefined
  CompanyReview: Nested<CompanyReviewRoutes>
  Timesheet: Nested<TimesheetRoutes>
  Invoices: Nested<InvoiceRoutes>
  Approvals: Nested<ApprovalRoutes>
  TravelsAndExpenses: Nested<TravelRoutes>
  Projects: Nested<ProjectRoutes>
  Payslip: undefined
  Banking: Nested<BankRoutes>
}

export type OverviewRoutes = {
  MyOverviewScreen: undefined
  Settings: undefined
  Developer: undefined
  About: undefined
  AccountManagement: undefined
  SelectAccount: undefined
  FeedbackForm: undefined
  Vacation: undefined
  Plant: undefined
  PlantInfo: undefined
  AccessOverview: undefined
}

/** The three tabs of the working app. */
export type TabRoutes = {
  HomeTab: Nested<HomeRoutes>
  CameraTab: Nested<CameraRoutes>
  MyOverviewTab: Nested<OverviewRoutes>
}
