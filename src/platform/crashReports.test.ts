import { report, startCrashReports } from './crashReports'
import { firstScreenShown } from './firstScreen'

jest.unmock('./crashReports')

const mockReporter = {
  init: jest.fn(),
  captureException: jest.fn(),
  addBreadcrumb: jest.fn(),
  setTags: jest.fn(),
  setUser: jest.fn(),
  reactNavigationIntegration: () => ({ registerNavigationContainer: jest.fn() }),
}
jest.mock('@sentry/react-native', () => mockReporter)

const reported = () => mockReporter.captureException.mock.calls.map(([failure]) => failure)

test('what fails early is sent once, after the first screen, and answers of the service never', async () => {
  jest.useFakeTimers()
  const answer = { status: 404, data: {} }

  report('early', { level: 'warning' })
  startCrashReports({
    address: 'http://key@localhost/1',
    environment: 'development',
    release: '1.0.0',
    distribution: '1',
    errorSampleRate: 1,
    traceSampleRate: 1,
    traceHosts: [],
    scope: {},
    isIgnored: failure => failure === answer,
  })
  await jest.advanceTimersByTimeAsync(5000)
  expect(reported()).toEqual([])

  firstScreenShown()
  await jest.advanceTimersByTimeAsync(5000)
  report('late', { level: 'error' })
  expect(reported()).toEqual(['early', 'late'])

  const { beforeSend } = mockReporter.init.mock.calls[0][0]
  expect(beforeSend({ message: 'http://a.no/?pin=0123' }, { originalException: answer })).toBeNull()
  expect(beforeSend({ message: 'http://a.no/?pin=0123' }, {})).toEqual({ message: 'http://a.no/' })
})
