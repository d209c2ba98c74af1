/*
 * Signs people on and gives the app its tokens. A request to authorize is checked first; then a
 * known cookie or the filled-in form names the person, and a code goes back in the redirect. What
 * the request said waits in `grants` under that code until the token endpoint compares it with
 * what the app sends. The browser session is separate from the code: it outlives the exchange and
 * lets the next visit skip the page, until the session is ended.
 */
import { createHash } from 'node:crypto'
import { answer, redirect } from '../kernel/answer.ts'
import type { Call } from '../kernel/call.ts'
import { cookie, setCookie } from '../kernel/cookies.ts'
import { asText } from '../kernel/members.ts'
import { html, notice, page } from '../kernel/page.ts'
import { get, post } from '../kernel/routes.ts'
import { endBrowserSession, newToken, openBrowserSession, signedOnIn } from '../kernel/sessions.ts'
import { publicKey, sign } from '../kernel/signing.ts'
import { people, personCalled } from './person.ts'
import type { Person } from './person.ts'

// The sign-on service: the authorisation-code flow with PKCE.

const isOpen = true
/**
 * In seconds, the unit of `expires_in` in the token answer.
 */
const HOUR = 60 * 60
const SESSION = 'connect'
const PATH = '/connect'
/**
 * The one password that is refused; for a known person anything else will do.
 */
const WRONG_PASSWORD = 'feil'

/**
 * What the token endpoint needs later: challenge, client and address are compared, the email finds
 * the person again, and the nonce is copied into the id token.
 */
interface Grant {
  email: string
  challenge: string
  clientId: string
  redirectUri: string
  nonce?: string
}

/** Codes that wait to be exchanged for tokens, once. */
const grants = new Map<string, Grant>()

// The addresses follow the origin of the call, so they stay right on whatever port the service
// listens.
get(
  '/connect/.well-known/openid-configuration',
  ({ origin }) => ({
    issuer: `${origin}/connect`,
    authorization_endpoint: `${origin}/connect/authorize`,
    token_endpoint: `${origin}/connect/token`,
    end_session_endpoint: `${origin}/connect/endsession`,
    jwks_uri: `${origin}/connect/jwks`,
    response_types_supported: ['code'],
    grant_types_supported: ['authorization_code'],
    subject_types_supported: ['public'],
    id_token_signing_alg_values_supported: ['RS256'],
    code_challenge_methods_supported: ['S256'],
    token_endpoint_auth_methods_supported: ['none'],
  }),
  { isOpen },
)

get('/connect/jwks', async () => ({ keys: [await publicKey()] }), { isOpen })

/** Sends the browser back to whoever sent it here. */
function goBack(to: string | undefined, values: Record<string, string | undefined>, headers = {}) {
  // Without a usable address there is nowhere to redirect to, so the person gets a notice with
  // status 400.
  if (!to || !URL.canParse(to)) {
    return notice('Noe mangler', ['Siden ble åpnet uten en gyldig adresse å gå tilbake til.'], {
      status: 400,
    })
  }
  const target = new URL(to)
  for (const [name, value] of Object.entries(values)) {
    // Without this check a missing `state` would be sent as the word "undefined". `set` replaces a
    // parameter of the same name and keeps the others of the address.
    if (value !== undefined) target.searchParams.set(name, value)
  }
  return redirect(target.href, headers)
}

/**
 * The caller's `state` goes back unchanged with codes and errors alike, so that the app can match
 * the answer to its request.
 */
const returnTo = ({ query }: Call, values: Record<string, string>, headers = {}) =>
  goBack(query.text('redirect_uri'), { ...values, state: query.text('state') }, headers)

function grantCode({ query }: Call, { email }: Person) {
  const code = newToken()
  grants.set(code, {
    email,
    challenge: query.text('code_challenge') ?? '',
    clientId: query.text('client_id') ?? '',
    redirectUri: query.text('redirect_uri') ?? '',
    nonce: query.text('nonce'),
  })
  return code
}

/** What is wrong with the request itself, before anyone is asked to sign on. */
function refusal(call: Call) {
  const { query } = call
  // Errors travel in the redirect, not as an error status. If the address to return to is missing
  // too, `goBack` shows its notice instead.
  if (query.text('response_type') !== 'code') {
    return returnTo(call, { error: 'unsupported_response_type' })
  }
  // A challenge without a method is refused as well, since the method has to be S256 by name.
  if (!query.text('code_challenge') || query.text('code_challenge_method') !== 'S256') {
    return returnTo(call, { error: 'invalid_request', error_description: 'PKCE is required' })
  }
  // Undefined lets the request go on; both authorize handlers return anything else at once.
  return undefined
}

get(
  '/connect/authorize',
  call => {
    const { query } = call
    const refused = refusal(call)
    if (refused) return refused
    const hint = query.text('login_hint')
    // The cookie leads to the browser session, and that to the person.
    const person = personCalled(signedOnIn(cookie(call, SESSION)))
    // `prompt` is a list parted by spaces, so "login consent" counts too.
    const mustAsk = query.text('prompt')?.split(' ').includes('login')
    // Compares persons and not spellings of an address, which relies on `personCalled` returning
    // the same object for the same person. A hint that names somebody else, or nobody known, leads
    // to the page with the hint filled in.
    if (person && !mustAsk && (!hint || personCalled(hint) === person)) {
      return returnTo(call, { code: grantCode(call, person) })
    }
    return signOnPage(hint ?? '')
  },
  { isOpen },
)

post(
  '/connect/authorize',
  call => {
    // Checked again, because the form is posted with the same query and could arrive without the
    // page having been opened.
    const refused = refusal(call)
    if (refused) return refused
    const given = call.body
    // The button has a name but no value, so the browser sends an empty string; a test for truth
    // would miss it.
    if (given.cancel !== undefined) return returnTo(call, { error: 'access_denied' })
    const email = asText(given.person ?? given.email)
    const person = personCalled(email)
    // The demo buttons send `person` and no password, so the password counts just for the typed
    // form.
    const isRight = given.person !== undefined || asText(given.password) !== WRONG_PASSWORD
    if (!person || !isRight) return signOnPage(email, 'Feil e-postadresse eller passord.')
    // The cookie has to travel with the redirect, which is the last answer the browser gets from
    // here.
    const headers = setCookie(call, SESSION, openBrowserSession(person.email), PATH)
    return returnTo(call, { code: grantCode(call, person) }, headers)
  },
  { isOpen },
)

/**
 * The forms have no action, so they post to the address of the page and keep its query. "Logg inn"
 * comes before "Avbryt" because Enter presses the first submit button, and `formnovalidate` lets
 * someone cancel with empty fields.
 */
const signOnPage = (email: string, fault?: string) =>
  page(
    'Logg inn med Orvia Connect',
    html`<p class="brand">Orvia Connect</p>
      <section>
        <h1>Logg inn</h1>
        ${fault && html`<p class="fault" role="alert">${fault}</p>`}
        <form method="post">
          <label for="email">E-postadresse</label>
          <input
            id="email"
            name="email"
            type="email"
            autocomplete="username"
            value="${email}"
            required
          />
          <label for="password">Passord</label>
          <input
            id="password"
            name="password"
            type="password"
            autocomplete="current-password"
            required
          />
          <button id="login" class="first">Logg inn</button>
          <button id="cancel" name="cancel" formnovalidate>Avbryt</button>
        </form>
      </section>
      <section>
        <h2>Demobrukere</h2>
        <p class="soft">Trykk på et navn for å logge inn uten passord.</p>
        <form method="post">
          <ul>
            ${people.all().map(
              person =>
                html`<li>
                  <button name="person" value="${person.email}">
                    ${person.firstName} ${person.lastName} <span>${person.about}</span>
                  </button>
                </li>`,
            )}
          </ul>
        </form>
      </section>`,
  )

post(
  '/connect/token',
  async ({ body, origin }) => {
    const code = asText(body.code)
    const grant = grants.get(code)
    // Removed before anything is checked, so a failed try uses the code up. Nothing is awaited
    // between reading and removing, so two requests cannot both get it.
    grants.delete(code)
    const challenge = createHash('sha256').update(asText(body.code_verifier)).digest('base64url')
    const person = personCalled(grant?.email)
    // With an unknown code `grant` is undefined, the first comparison fails and the others are not
    // reached.
    const isRight =
      grant?.challenge === challenge &&
      grant.clientId === asText(body.client_id) &&
      grant.redirectUri === asText(body.redirect_uri)
    if (!isRight || !person) return answer({ status: 400, body: { error: 'invalid_grant' } })
    const claims = {
      iss: `${origin}/connect`,
      aud: grant.clientId,
      sub: person.email,
      email: person.email,
      name: `${person.firstName} ${person.lastName}`,
    }
    // Both tokens carry the same claims and differ in `use`, which tells them apart; the nonce
    // goes into the id token alone.
    return {
      access_token: await sign({ ...claims, use: 'access' }, HOUR),
      id_token: await sign({ ...claims, use: 'id', nonce: grant.nonce }, HOUR),
      token_type: 'Bearer',
      expires_in: HOUR,
    }
  },
  { isOpen },
)

const endSession = (call: Call, values: Record<string, string> = {}) => {
  const { query } = call
  const target = query.text('post_logout_redirect_uri')
  // With no address to return to, the person stays here and reads that he is signed out.
  if (!target) return notice('Du er logget ut', ['Du kan lukke denne siden.'])
  return goBack(target, { ...values, state: query.text('state') })
}

get(
  '/connect/endsession',
  call => {
    // Ends the session first and then builds the answer; `whenRefused` below builds the answer
    // without this step.
    endBrowserSession(cookie(call, SESSION))
    return endSession(call)
  },
  // A browser that was sent here has to come back, also when the session could not be ended.
  { isOpen, whenRefused: call => endSession(call, { error: 'end_session_failed' }) },
)

get(
  '/connect/forgot',
  () =>
    notice('Glemt passord', [
      'Her ville du fått tilsendt en lenke for å velge et nytt passord.',
      'Demobrukerne trenger ingen: alle passord er riktige, bortsett fra «feil».',
    ]),
  { isOpen },
)
