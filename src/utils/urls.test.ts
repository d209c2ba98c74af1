import { ledgoraApi } from '../api'
import { convertToValidUrl, getAutoLoginUrl, isValidUrl } from './urls'

jest.mock('../api', () => ({ ledgoraApi: { put: jest.fn() } }))

const page = 'https://web.example/execute/bank?id=5&q=a%20b#top'

test('adds the company behind the query that is there', () => {
  expect(convertToValidUrl(page, 7, true, 'https://other.example')).toBe(
    'https://web.example/execute/bank?id=5&q=a%20b&contextId=7&narrowScreen=true#top',
  )
  expect(convertToValidUrl('https://web.example/a', 7, true, '')).toBe(
    'https://web.example/a?contextId=7&narrowScreen=true',
  )
})

test('moves a page to the given origin, wherever its path seems to lead', () => {
  expect(convertToValidUrl(page, 7, false, 'https://app.example:8443/x')).toBe(
    'https://app.example:8443/execute/bank?id=5&q=a%20b&contextId=7&narrowScreen=true#top',
  )
  expect(convertToValidUrl('https://web.example//evil.example/a', 7, false, 'https://a.no')).toBe(
    'https://a.no//evil.example/a?contextId=7&narrowScreen=true',
  )
})

test('an answer without a login address is a failure', async () => {
  jest.mocked(ledgoraApi.put).mockResolvedValue({ value: {} })
  await expect(getAutoLoginUrl('/execute/login')).rejects.toThrow('this should never happen')
})

test('an address is a server only when its status page is there', async () => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async url => {
    const isThere = url === 'https://a.no/monitor/status'
    return new Response(null, { status: isThere ? 204 : 404 })
  })
  await expect(isValidUrl('https://a.no')).resolves.toBeUndefined()
  await expect(isValidUrl('https://b.no')).rejects.toThrow('404')
})
