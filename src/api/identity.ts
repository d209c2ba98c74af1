/*
 * Loads who is signed in, what they may do and what they prefer, and dispatches it to the store.
 * Each function notes the account before it reads and looks at the state again afterwards, since
 * the user may switch accounts during the wait; an answer for an account that has been left is
 * dropped. `rights` and `employeePreferences` compare the session's employee id, while `whoAmI`
 * looks at the token as well.
 */
import { homeActions } from '@/modules/home/store/homeActions'
import {
  featureFlagsSuccessAction,
  rightsInfoSuccessAction,
  setAdmin,
  setEmployeePrefferencesSuccessAction,
  whoAmISuccess,
} from '@/modules/session/store/sessionActions'
import type { EmployeePreferences } from '@/modules/session/store/types'
import { analyticsThunk } from '@/store/analyticsThunk'
import { dispatch, getState } from '@/store/handle'
import { deriveAccess, rolesOf, type Entitlement, type RightsInfo } from './accessRules'
import { ledgoraApi } from './client'
import { get } from './envelope'
import type { ApiEnvelope, ApiRequest } from './types'

type WhoAmI = {
  employeeId: number
  companyId: number
  language?: string
  employee?: {
    firstName?: string
    lastName?: string
    email?: string
    pictureId?: number
    version?: number
    isContact?: boolean
  }
  company?: { name?: string; type?: string }
}

/** Reads who the active session belongs to. */
export async function whoAmI(): Promise<void> {
  // Noted before the read, to tell afterwards whether the session is still the one that asked.
  const { sessionToken } = getState().encrypted
  const { value } = await get<WhoAmI>('token/session/>whoAmI', {
    fields:
      'employeeId, companyId, language, employee(firstName,lastName, email, pictureId, version, isContact),company(name,type)',
    contactsAsEmployees: 'true',
  })
  if (!value) throw new Error('The identity answer is empty')
  // Taken anew, as the state from before the wait may be out of date. An answer is dropped only if
  // the token and the employee both differ: employee 3 with a renewed token still gets theirs, and
  // under an unchanged token the answer is stored even if the session names no employee yet.
  const { encrypted, session } = getState()
  // The user has gone to another account meanwhile, or signed out.
  if (encrypted.sessionToken !== sessionToken && session.employeeId !== value.employeeId) return

  const { employeeId, companyId, language, employee, company } = value
  dispatch(
    whoAmISuccess({
      employeeId,
      companyId,
      companyType: company?.type,
      language,
      companyName: company?.name,
      firstName: employee?.firstName,
      lastName: employee?.lastName,
      email: employee?.email,
      pictureId: employee?.pictureId,
      employeeVersion: employee?.version,
      isContact: employee?.isContact,
    }),
  )
  // Not waited for: `whoAmI` resolves without the analytics. It comes after the identity has been
  // dispatched.
  void dispatch(analyticsThunk.requestSnowplowData())
}

type Modules = Partial<
  Record<
    | 'moduleProjectAccounting'
    | 'moduleProductAccounting'
    | 'moduleVacationBalance'
    | 'moduleHolydayPlan',
    boolean
  >
>
type PilotFeatures = { MobileAppBanking?: boolean; GoogleReview?: boolean }

/** Reads what the signed-in employee may do, and from it which modules the app offers. */
export async function rights(): Promise<void> {
  const { encrypted, session } = getState()
  // 0 stands for a session without an employee. The check after the reads uses the same fallback,
  // so two such sessions count as equal.
  const employeeId = session.employeeId ?? 0
  // The user may go to another account meanwhile, whose token would be refused here.
  const { sessionToken } = encrypted
  const read = <Value>(request: ApiRequest) =>
    ledgoraApi.get<ApiEnvelope<Value>>({ ...request, sessionToken })

  // The five reads run one after the other, and nothing is dispatched before the last has come. If
  // one fails, the whole call rejects and the store keeps the rights it had.
  const info = await read<RightsInfo>({ url: 'mobileapp/rightsInfo' })
  const entitlements = await read<Entitlement>({
    url: 'employee/entitlement',
    params: { fields: 'entitlementId(*)' },
  })
  const employee = await read<{ allowInformationRegistration?: boolean }>({
    url: 'employee',
    id: employeeId,
    params: { fields: 'allowInformationRegistration' },
  })
  const modules = await read<Modules>({ url: 'company/modules' })
  const pilot = await read<PilotFeatures>({ url: 'internal/pilotFeature/user' })
  if ((getState().session.employeeId ?? 0) !== employeeId) return

  const roles = rolesOf(entitlements.values)
  const { access, supportedModulesCount } = deriveAccess({
    ...info.value,
    ...roles,
    ...employee.value,
  })
  // A later spread wins over an earlier one, so a right worked out in `access` replaces a field of
  // the same name sent by the service. Modules missing from the answer count as switched off.
  dispatch(
    rightsInfoSuccessAction({
      ...info.value,
      ...roles,
      ...employee.value,
      ...access,
      companyModules: {
        moduleProjectAccounting: modules.value?.moduleProjectAccounting ?? false,
        moduleProductAccounting: modules.value?.moduleProductAccounting ?? false,
        moduleVacationBalance: modules.value?.moduleVacationBalance ?? false,
        moduleHolydayPlan: modules.value?.moduleHolydayPlan ?? false,
      },
    }),
  )
  dispatch(
    featureFlagsSuccessAction({
      mobileAppBanking: pilot.value?.MobileAppBanking ?? false,
      googleReview: pilot.value?.GoogleReview ?? false,
    }),
  )
  // The id noted at the start is still the session's here, since the check above has passed.
  dispatch(homeActions.setSupportedModulesCount(supportedModulesCount, employeeId))
  dispatch(setAdmin(roles.isAdmin))
}

/** Reads the signed-in employee's preferences. */
export async function employeePreferences(): Promise<void> {
  const { employeeId } = getState().session
  const { value } = await get<EmployeePreferences>(
    'employee/preferences/>loggedInEmployeePreferences',
  )
  // An empty answer leaves the stored preferences as they are.
  if (value && getState().session.employeeId === employeeId)
    dispatch(setEmployeePrefferencesSuccessAction(value))
}
