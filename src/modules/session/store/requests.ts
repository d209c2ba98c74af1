import axios from 'axios'
import { getAuthorization } from '@/api/authorization'
import { ledgoraApi } from '@/api/client'
import { get } from '@/api/envelope'
import { isSuspension } from '@/api/failures'
import { HttpStatus } from '@/api/httpStatus'
import { prepareRequest } from '@/api/prepareRequest'
import type { ApiEnvelope, UploadFile } from '@/api/types'
import { config } from '@/config'
import { TEXT } from '@/i18n/texts'
import { LONGEST_WAIT } from '@/platform/longestWait'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { EmployeePreferences, Language, LoginAccount, OrviaConnectCredentials } from './types'

type Token = { token: string; expirationDate: string }

/** Tokens are asked for with an end; the service may answer an earlier one. */
const inSixMonths = () => dayjs().add(6, 'month').format(SERVER_FORMAT)

function valueOf<Value>({ value }: ApiEnvelope<Value>): Value {
  if (value === undefined) throw new Error('The answer is empty')
  return value
}

/** The company accounts of the person who signed on. */
export async function fetchAccounts({ accessToken, idToken }: OrviaConnectCredentials) {
  const { values } = await ledgoraApi.put<ApiEnvelope<LoginAccount>>({
    url: 'token/employee/>withOrviaConnectLoginAccess',
    data: { accessToken, idToken },
    customError: TEXT.CONNECT_ACCOUNT_DISABLED,
  })
  return values ?? []
}

export async function createEmployeeToken(
  employeeId: number,
  { accessToken, idToken }: OrviaConnectCredentials,
) {
  const answer = await ledgoraApi.put<ApiEnvelope<Token>>({
    url: 'token/employee/:createOrviaConnectMobileAppEmployeeToken',
    data: { employeeId, accessToken, idToken, expirationDate: inSixMonths() },
  })
  const { token, expirationDate } = valueOf(answer)
  return { employeeToken: token, expirationDate }
}

export async function createSessionToken(employeeToken: string) {
  const answer = await ledgoraApi.put<ApiEnvelope<Token>>({
    url: 'token/session/:createAppToken',
    params: { appSecret: config.APP_SECRET ?? '', employeeToken, expirationDate: inSixMonths() },
  })
  const { token, expirationDate } = valueOf(answer)
  return { sessionToken: token, expirationDate }
}

/** The token itself authorises its end. One that the service doesn't know any more has ended already. */
export const deleteSessionToken = (sessionToken: string) =>
  ledgoraApi.delete({
    url: 'token/session',
    id: sessionToken,
    sessionToken,
    successStatus: [HttpStatus.UNAUTHORIZED, HttpStatus.NOT_FOUND],
  })

export const uploadProfilePicture = async (employeeId: number, file: UploadFile) =>
  valueOf(
    await ledgoraApi.put<ApiEnvelope<{ id: number; pictureId?: number; version?: number }>>({
      url: `employee/${employeeId}/:changeProfilePicture`,
      data: { multipartForm: { files: [file] } },
      customError: TEXT.UPLOAD_FAILED_MODAL_DESCRIPTION,
    }),
  )

export const fetchPreferences = async () =>
  valueOf(await get<EmployeePreferences>('employee/preferences/>loggedInEmployeePreferences'))

export const saveLanguage = (id: number, employeeId: number | null, language: Language) =>
  ledgoraApi.put({
    url: 'employee/preferences',
    id,
    data: { language: language.toUpperCase(), employeeId },
  })

/** Fails when an account is refused, which the client tells as if it were in use already. */
export const askForEntry = ({ sessionToken }: LoginAccount) =>
  ledgoraApi.get({ url: 'token/session/>whoAmI', sessionToken })

/**
 * Whether the company of a session is locked for maintenance; undefined when that can't be told. It
 * asks past the client, which would tell the user of every failure.
 */
export async function fetchIsSuspended(sessionToken: string): Promise<boolean | undefined> {
  const [address] = prepareRequest({ url: 'token/session/>whoAmI' })
  try {
    await axios.get(address, {
      headers: {
        Authorization: getAuthorization('0', sessionToken),
        Accept: 'application/json',
        'Content-Type': 'application/json',
      },
      validateStatus: status => status >= 200 && status < 400,
      timeout: LONGEST_WAIT,
    })
    return false
  } catch (failure) {
    return isSuspension(failure) || undefined
  }
}
