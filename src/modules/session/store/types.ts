import type { BiometryType } from '@/native/LdgLocalAuthentication'
import type { SignOnResult } from '@/platform/signOn'

export type Language = 'no' | 'en'

/** One employee of one company, kept on this device. The employee's id is its key. */
export type LoginAccount = {
  employee: {
    id: number
    firstName: string
    lastName: string
    email?: string
    /** 0 when there is no picture. */
    pictureId?: number
    /** Rises with every change of the employee, so that a new picture gets a new address. */
    version?: number
    isContact?: boolean
  }
  company: { id: number; name: string; companyName?: string }
  /** The user's choice in the service. */
  isDefault?: boolean
  /** The company is locked for maintenance. */
  isSuspended?: boolean
  /** Ticked in the list of offered accounts. */
  selected?: boolean
  employeeToken?: string
  employeeExpirationDate?: string
  sessionToken?: string
  sessionExpirationDate?: string
}

/** What the sign-on service gave for the person who signed on. */
export type OrviaConnectCredentials = SignOnResult

/** In memory and in the key store, never in the device's ordinary storage. */
export type EncryptedState = {
  /** Of the active account; null before the first sign-in. */
  sessionToken: string | null
  employeeToken: string | null
  myAccounts: LoginAccount[]
  orviaConnectCredentials?: OrviaConnectCredentials
}

export type EmployeePreferences = {
  id?: number
  language?: string
  filterOnProjectParticipant?: boolean
}

/** Who is signed in, as the service tells it. */
export type Identity = {
  employeeId: number | null
  companyId: number | null
  companyName: string
  companyType: string
  firstName: string
  lastName: string
  email: string
  pictureId: number
  employeeVersion: number
  isContact: boolean
  language: Language
  employeePreferences?: EmployeePreferences
}

export type SessionState = Identity & {
  languageLoading: boolean
  serverUrl: string
  isLoggedIn: boolean
  supportedBiometryType: BiometryType
  /** What the last sign-on offered and is not on the device yet. */
  newAccounts: { loading: boolean; accounts: LoginAccount[] }
  enteredForegroundDate: number | null
  /** The next sign-on lets nobody in just because the browser still knows them. */
  isPasswordAsked: boolean
  /** The account that the user comes from, until the rights of the new one are here. */
  formerIdentity?: Identity
  /** Whose company was chosen and hasn't answered yet. */
  chosenEmployeeId?: number
  credentialsFetchingInProgress: boolean
  switchAccountsInProgress: boolean
  isPreparingLogout: boolean
  isBootstrapAppDone: boolean
  isCompanySuspended: boolean
  isAppOppenedByNotification: boolean
  isFinishedCheckingForNotifications: boolean
  /** Signed in and unlocked are two things: every start begins locked. */
  isUnlocked: boolean
}

/** One message of the makers, shown on some screens for some time. */
export type InAppMessage = {
  messageID: string
  screen?: string | string[]
  dateFrom: string
  dateTo: string
} & Partial<Record<Language, { title: string; description: string }>>
