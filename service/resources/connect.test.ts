/*
 * Walks through the sign-on over HTTP: a form gives a code, the code gives two tokens, and these
 * give an employee token and then a session. Each helper takes one of those steps, and the tests
 * chain them or break one on purpose. The tests share one service, so its clock, its rules and its
 * open sessions carry over from one step to the next.
 */
import assert from 'node:assert/strict'
import { createHash } from 'node:crypto'
import { ask, authorization, openService, test } from '../testing.ts'

const service = await openService()
const { origin } = service

/**
 * 45 characters long; PKCE asks for at least 43.
 */
const VERIFIER = 'a-verifier-of-at-least-forty-three-characters'
/**
 * Nothing has to listen here, since the tests read the address from the `location` header and do
 * not follow it.
 */
const BACK = 'http://localhost:1/auth.html'

/**
 * The challenge is the SHA-256 hash of the verifier, which the token endpoint works out again.
 * `more` comes last, so a test can add to the query or replace parts of it.
 */
const request = (more: Record<string, string> = {}) =>
  `${origin}/connect/authorize?${new URLSearchParams({
    response_type: 'code',
    client_id: 'app',
    redirect_uri: BACK,
    state: 'state-1',
    nonce: 'nonce-1',
    code_challenge: createHash('sha256').update(VERIFIER).digest('base64url'),
    code_challenge_method: 'S256',
    ...more,
  })}`

/** Signs on in a browser; the cookie keeps the person signed on there. */
async function signOn(form: Record<string, string>) {
  // The form goes to the full address with its query, because the handler reads the challenge and
  // the way back from there.
  const answer = await ask('POST', request(), new URLSearchParams(form))
  // A refused sign-on shows the page again and has no `location`; the origin stands in, and `code`
  // becomes an empty string.
  const target = new URL(answer.headers.get('location') ?? origin)
  // Keeps the name and value before the first semicolon, which is what a browser sends back.
  const cookie = answer.headers.get('set-cookie')?.split(';')[0] ?? ''
  return { ...answer, cookie, code: target.searchParams.get('code') ?? '', target }
}

const exchange = (code: string, verifier = VERIFIER) =>
  ask(
    'POST',
    `${origin}/connect/token`,
    new URLSearchParams({
      grant_type: 'authorization_code',
      client_id: 'app',
      redirect_uri: BACK,
      code,
      code_verifier: verifier,
    }),
  )

async function tokensOf(email: string) {
  const { code } = await signOn({ email, password: 'whatever' })
  const { access_token: accessToken, id_token: idToken } = (await exchange(code)).body
  return { accessToken, idToken }
}

const token = (path: string, body?: unknown) => ask('PUT', `${origin}/v2/token/${path}`, body)

const employeeToken = (body: object) =>
  token('employee/:createOrviaConnectMobileAppEmployeeToken', {
    expirationDate: '2026-09-11',
    ...body,
  })

test('a sign-on becomes a session that ends on its date', async () => {
  await service.reset('2026-03-11T09:00:00')
  const tokens = await tokensOf('ingrid@demo.test')
  const accounts = await token('employee/%3EwithOrviaConnectLoginAccess', tokens)
  // One person has three employments, and `deepEqual` also checks their order.
  assert.deepEqual(
    accounts.values.map(({ employee, isDefault, isSuspended }) => [
      employee.id,
      isDefault,
      isSuspended,
    ]),
    [
      [105, true, false],
      [205, false, false],
      [305, false, true],
    ],
  )

  const { token: employee } = (await employeeToken({ ...tokens, employeeId: 205 })).value
  const query = `appSecret=&employeeToken=${employee}&expirationDate=2026-09-11`
  const session = (await token(`session/:createAppToken?${query}`)).value
  assert.equal(session.expirationDate, '2026-09-11')

  // Asks anew at each call, so the same session can be tried at different times.
  const whoAmI = () =>
    ask('GET', `${origin}/v2/token/session/%3EwhoAmI`, undefined, authorization(session.token))
  const { employeeId, companyId, language } = (await whoAmI()).value
  assert.deepEqual([employeeId, companyId, language], [205, 5200, 'en'])

  // The session opened above has to outlive this change of the clock. An hour before 11 September
  // it still works, and at midnight it does not: the expiration date is the first day without
  // access.
  await service.reset('2026-09-10T23:00:00')
  assert.equal((await whoAmI()).status, 200)
  await service.reset('2026-09-11T00:00:00')
  const expired = await whoAmI()
  assert.deepEqual([expired.status, expired.body.code], [401, 3000])
  await service.reset()
})

test('a code is good once, and only with its verifier', async () => {
  const first = await signOn({ person: 'ola@demo.test' })
  assert.equal(first.target.searchParams.get('state'), 'state-1')
  assert.equal((await exchange(first.code)).status, 200)
  // The first exchange removed the code, so the same request now fails.
  assert.deepEqual((await exchange(first.code)).body, { error: 'invalid_grant' })

  const second = await signOn({ person: 'ola@demo.test' })
  assert.equal((await exchange(second.code, 'something else')).status, 400)
  assert.equal((await exchange(second.code)).status, 400, 'a failed try uses the code up')
})

test('tokens that are wrong, or for somebody else, open no account', async () => {
  const ola = await tokensOf('ola@demo.test')
  const ingrid = await tokensOf('ingrid@demo.test')
  // Later keys win over the spread tokens. In 'the same token twice' the id token is properly
  // signed, but its `use` is 'id' where 'access' belongs.
  const cases: [string, object, number][] = [
    ['no tokens', { employeeId: 102 }, 401],
    ['a changed token', { ...ola, accessToken: `${ola.accessToken}x`, employeeId: 102 }, 401],
    ['tokens of two people', { ...ola, idToken: ingrid.idToken, employeeId: 102 }, 401],
    ['the same token twice', { ...ola, accessToken: ola.idToken, employeeId: 102 }, 401],
    ["another's account", { ...ola, employeeId: 101 }, 404],
    ['a suspended company', { ...ingrid, employeeId: 305 }, 503],
  ]
  for (const [name, body, status] of cases) {
    // The name is the message, so a failure tells which case it was.
    assert.equal((await employeeToken(body)).status, status, name)
  }
})

test('the page asks again only when it has to', async () => {
  assert.match((await signOn({ email: 'ola@demo.test', password: 'feil' })).text, /Feil e-post/)
  const { cookie } = await signOn({ person: 'ola@demo.test' })
  const visit = async (more?: Record<string, string>) =>
    (await ask('GET', request(more), undefined, { cookie })).status
  // Signed on already, the browser goes straight back with 302, also when the hint names the same
  // person. A hint for somebody else or `prompt=login` brings the page, with 200.
  assert.equal(await visit(), 302)
  assert.equal(await visit({ login_hint: 'ola@demo.test' }), 302)
  assert.equal(await visit({ login_hint: 'kari@demo.test' }), 200)
  assert.equal(await visit({ prompt: 'login' }), 200)

  const end = `${origin}/connect/endsession?post_logout_redirect_uri=${BACK}&state=s`
  const ended = await ask('GET', end, undefined, { cookie })
  assert.equal(ended.headers.get('location'), `${BACK}?state=s`)
  // The old cookie is still sent, so this shows that the session ended in the service and not
  // merely in the browser.
  assert.equal(await visit(), 200)

  // The rule makes the path fail, yet the browser must still be sent back, now with an error
  // beside the state.
  await service.control('POST', 'rules', { path: '/connect/endsession', status: 500 })
  const failed = await ask('GET', end, undefined, { cookie })
  assert.equal(failed.headers.get('location'), `${BACK}?error=end_session_failed&state=s`)
})
