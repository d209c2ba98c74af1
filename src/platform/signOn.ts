import type { AuthRequest, AuthSessionResult, DiscoveryDocument } from 'expo-auth-session'
import { AppState, Platform } from 'react-native'
import { inTime } from './longestWait'

export { CONNECT_LOGOUT_REDIRECT_URL, CONNECT_REDIRECT_URL } from './redirects'

export type SignOnConfig = {
  issuer: string
  clientId: string
  redirectUrl: string
  scopes: string[]
  /** Further parameters of the request, such as `login_hint` and `prompt`. */
  additionalParameters?: Record<string, string>
}

/** What the sign-on service hands out, in plain values that can be stored. */
export type SignOnResult = {
  accessToken: string
  idToken: string
  tokenType: string
  scopes: string[]
  /** In seconds since 1970. */
  issuedAt: number
  expiresIn?: number
  refreshToken?: string
}

/**
 * "cancelled": the user pressed cancel on the service's page. "closed": he closed the page.
 * "refused": the service said no. "end_session_failed": the service's session did not end.
 */
type SignOnErrorCode = 'cancelled' | 'closed' | 'refused' | 'end_session_failed'

export class SignOnError extends Error {
  code: SignOnErrorCode

  constructor(code: SignOnErrorCode, reason?: string) {
    super(`Sign-on: ${reason ?? code}`)
    this.name = 'SignOnError'
    this.code = code
  }
}

type Provider = {
  library: typeof import('expo-auth-session')
  browser: typeof import('expo-web-browser')
  document: DiscoveryDocument
}

const providers = new Map<string, Promise<Provider>>()

async function load(issuer: string): Promise<Provider> {
  const [library, browser] = await Promise.all([
    import('expo-auth-session'),
    import('expo-web-browser'),
  ])
  const document = await inTime(library.fetchDiscoveryAsync(issuer))
  // The library also takes the words of a failure for an answer.
  if (!document.authorizationEndpoint || !document.tokenEndpoint)
    throw new Error('The sign-on service names no pages')
  return { library, browser, document }
}

function providerOf(issuer: string) {
  const known = providers.get(issuer)
  if (known) return known
  const provider = load(issuer)
  providers.set(issuer, provider)
  // The next try asks again.
  provider.catch(() => providers.delete(issuer))
  return provider
}

/**
 * Learns where the service's pages are. Called by the screens that offer to sign on, because a
 * browser opens the page only right after the press.
 */
export const prepareSignOn = (issuer: string): void => {
  void providerOf(issuer).catch(() => {})
}

/** In milliseconds: an iPhone has asked its question by then. */
const QUESTION_COMES = 3000

/**
 * What a page of the service brings. Before it opens, an iPhone asks whether the app may sign on there. When
 * the phone is locked meanwhile, that question goes for good, and no other page would open: it counts as a page
 * that was closed. The page itself may be left for long, as to fetch a code.
 */
async function resultOf<Result>(page: Promise<Result>, browser: Provider['browser']) {
  if (Platform.OS !== 'ios') return page
  const openedAt = Date.now()
  let isQuestion: boolean | undefined
  let isAway = false
  const subscription = AppState.addEventListener('change', state => {
    isQuestion ??= Date.now() - openedAt < QUESTION_COMES
    if (state === 'background') isAway = true
    if (state !== 'active') return
    subscription.remove()
    if (isQuestion && isAway) browser.dismissAuthSession()
  })
  try {
    return await page
  } finally {
    subscription.remove()
  }
}

function codeOf(result: AuthSessionResult): string {
  if (result.type === 'success' && result.params.code) return result.params.code
  if (result.type !== 'success' && result.type !== 'error') throw new SignOnError('closed')
  const { error } = result.params
  if (error === 'access_denied') throw new SignOnError('cancelled')
  throw new SignOnError('refused', error ?? (result.type === 'error' ? result.error?.code : error))
}

/** The last request whose page brought no code, and what it asks for. */
let unfinished: { asked: string; request: AuthRequest } | undefined

/**
 * Lets the user sign on with the service's own page, in the system's browser. Rejects with a
 * `SignOnError` when nothing came of it, and with the failure itself when the service is out of
 * reach.
 */
export async function authorize(config: SignOnConfig): Promise<SignOnResult> {
  const { issuer, clientId, redirectUrl: redirectUri, scopes, additionalParameters } = config
  const { library, browser, document } = await providerOf(issuer)
  const asked = JSON.stringify(config)
  // Whoever fetches a code from another app and comes back by the app's icon presses once more: Android then
  // shows the page that was left, and answers the request that had opened it.
  const request =
    unfinished?.asked === asked
      ? unfinished.request
      : new library.AuthRequest({
          clientId,
          redirectUri,
          scopes,
          extraParams: additionalParameters,
        })
  unfinished = { asked, request }
  const code = codeOf(await resultOf(request.promptAsync(document), browser))
  unfinished = undefined

  const extraParams = { code_verifier: request.codeVerifier ?? '' }
  const tokens = await inTime(
    library.exchangeCodeAsync({ clientId, redirectUri, code, extraParams }, document),
  ).catch((failure: unknown) => {
    throw failure instanceof library.TokenError ? new SignOnError('refused', failure.code) : failure
  })
  if (!tokens.idToken) throw new SignOnError('refused', 'no ID token')
  return {
    accessToken: tokens.accessToken,
    idToken: tokens.idToken,
    tokenType: tokens.tokenType,
    scopes,
    issuedAt: tokens.issuedAt,
    expiresIn: tokens.expiresIn,
    refreshToken: tokens.refreshToken,
  }
}

type EndSession = { idToken: string; postLogoutRedirectUrl: string }

/**
 * Ends the session that the service keeps in the system's browser. When the service didn't, or the
 * user closed its page before, it rejects with the code "end_session_failed".
 */
export async function endSession(
  { issuer, clientId }: Pick<SignOnConfig, 'issuer' | 'clientId'>,
  { idToken, postLogoutRedirectUrl }: EndSession,
): Promise<void> {
  const { browser, document } = await providerOf(issuer)
  if (!document.endSessionEndpoint) throw new Error('The sign-on service ends no sessions')
  const { randomUUID } = await import('expo-crypto')
  const query = new URLSearchParams({
    id_token_hint: idToken,
    post_logout_redirect_uri: postLogoutRedirectUrl,
    client_id: clientId,
    state: randomUUID(),
  })
  const address = `${document.endSessionEndpoint}?${query.toString()}`
  const page = browser.openAuthSessionAsync(address, postLogoutRedirectUrl, {
    // Among its pages for signing on Android would rather show one that was left there.
    createTask: false,
  })
  const result = await resultOf(page, browser)
  if (result.type !== 'success') throw new SignOnError('end_session_failed', 'page closed')
  const error = new URL(result.url).searchParams.get('error')
  if (error) throw new SignOnError('end_session_failed', error)
}
