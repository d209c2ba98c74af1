import { withoutSecrets } from './withoutSecrets'

test.each([
  [
    'GET http://localhost:4010/v2/employee?fields=a(b),c(d)&e=f#top failed',
    'GET http://localhost:4010/v2/employee failed',
  ],
  ['/v2/token/session/:createAppToken?appSecret=abc', '/v2/token/session/:createAppToken'],
  ['https://a.no/v2/token/session/wrcTulSR-cm0_', 'https://a.no/v2/token/session/[cut]'],
  ['token/session/%3EwhoAmI', 'token/session/%3EwhoAmI'],
  ['com.ledgora.auth://oauth?code=abc&state=x', 'com.ledgora.auth://oauth'],
  ['Authorization: MDp3cmNUdWxTUmNtMA==', 'Authorization: [cut]'],
  ['Bearer eyJhbGciOi.eyJzdWIiOi.c2lnbmF0dXJl', 'Bearer [cut]'],
  [
    `Unexpected token 'p', "{pincode: 0123}" is not valid JSON`,
    `Unexpected token 'p', [cut] is not valid JSON`,
  ],
  ['Did you mean this? Or that #1?', 'Did you mean this? Or that #1?'],
])('cuts "%s"', (text, rest) => {
  expect(withoutSecrets(text)).toBe(rest)
})

test('finds secrets by their names, however deep they lie', () => {
  const loop: Record<string, unknown> = { pincode: '0123', pinned: true }
  loop.self = loop
  const event = {
    spans: [{ data: { 'http.query': '?a=1', url: 'http://a.no/b?a=1', status: 200 } }],
    contexts: { debug: { sessionToken: 'abc', employeeId: 101, loop } },
  }

  const sent = withoutSecrets(event)

  expect(sent.spans).toEqual([
    { data: { 'http.query': '[cut]', url: 'http://a.no/b', status: 200 } },
  ])
  expect(sent.contexts.debug).toMatchObject({ sessionToken: '[cut]', employeeId: 101 })
  expect(sent.contexts.debug.loop).toMatchObject({ pincode: '[cut]', pinned: true })
  // What the app goes on using stays whole.
  expect(event.contexts.debug.sessionToken).toBe('abc')
})
