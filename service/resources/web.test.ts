/*
 * Follows one login from its creation to the page it opens, then checks that neither the page
 * without its cookie nor the login address a second time lets anyone in.
 */
import assert from 'node:assert/strict'
import { ask, openService, test } from '../testing.ts'

const service = await openService()
const kari = await service.as(101)

test('a login for the web opens its page once, without harm from the address', async () => {
  const redirectPath = '/execute/bank?id=5&note=<script>#top'
  const { loginUrl } = (await kari.put('token/login/:create', { redirectPath })).value
  const opened = await ask('GET', loginUrl)
  const target = opened.headers.get('location') ?? ''
  assert.ok(target.startsWith(`${service.origin}/web/execute/bank?id=5&`))
  // Only the name and value go back to the service, without attributes such as the path.
  const cookie = opened.headers.get('set-cookie')?.split(';')[0] ?? ''

  const page = await ask('GET', target, undefined, { cookie })
  assert.match(page.text, /Kari Nordmann/)
  assert.match(page.text, /&lt;script&gt;/)
  assert.doesNotMatch(page.text, /<script/)
  assert.match((await ask('GET', target)).text, /Ikke innlogget/)
  assert.equal((await ask('GET', loginUrl)).status, 410)
})
