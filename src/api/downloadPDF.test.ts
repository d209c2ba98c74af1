import { AppState, Platform } from 'react-native'
import { alert } from '@/platform/alert'
import { shareCopy } from '@/platform/copies'
import { report } from '@/platform/crashReports'
import { download } from '@/platform/download'
import { requestPermission } from '@/platform/permissions'
import { createTestStore } from '@/testing/testStore'
import { downloadPDF } from './downloadPDF'

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/platform/crashReports')
jest.mock('@/platform/copies', () => ({ shareCopy: jest.fn() }))
jest.mock('@/platform/download', () => ({ download: jest.fn() }))
jest.mock('@/platform/permissions', () => ({ requestPermission: jest.fn() }))

const platform = Platform.OS
afterEach(() => {
  Platform.OS = platform
})

const signedIn = {
  session: { serverUrl: 'https://a.example' },
  encrypted: { sessionToken: 'active' },
}

/** Downloads a payslip, and tells what the user read then. */
async function save(answer: () => ReturnType<typeof download>, state: object = signedIn) {
  jest.clearAllMocks()
  createTestStore(state)
  jest.mocked(requestPermission).mockResolvedValue('granted')
  jest.mocked(shareCopy).mockResolvedValue()
  jest.mocked(download).mockImplementation(answer)
  await downloadPDF('salary/payslip/5/pdf?a=b', 'Lønnsslipp.pdf', 'Nedlasting', 'en')
  return jest.mocked(alert).mock.calls.map(([title, message]) => `${title}: ${message}`)
}

const saved = () => Promise.resolve({ status: 200, path: '/cache/a.pdf' })

test('a document is handed on, and a sheet that fails is only reported', async () => {
  expect(await save(saved)).toEqual([])
  expect(download).toHaveBeenCalledWith(
    expect.objectContaining({
      url: 'https://a.example/v2/salary/payslip/5/pdf?a=b',
      headers: { 'Cache-Control': 'no-store', Authorization: btoa('0:active') },
      name: 'Lønnsslipp.pdf.pdf',
    }),
  )
  expect(shareCopy).toHaveBeenCalledWith('/cache/a.pdf')

  const failure = new Error('no sheet')
  jest.mocked(shareCopy).mockRejectedValueOnce(failure)
  expect(await save(saved)).toEqual([])
  expect(report).toHaveBeenCalledWith(failure, expect.objectContaining({ level: 'error' }))
})

test('nobody waits for the sheet, which may never answer', async () => {
  const ended = jest.fn()
  const saving = save(() => {
    jest.mocked(shareCopy).mockReturnValue(new Promise(() => {}))
    return saved()
  })
  void saving.then(ended)
  await new Promise(setImmediate)
  expect(ended).toHaveBeenCalled()
})

test('no sheet opens above the lock that whoever has left the app may come back to', async () => {
  const answer = () => {
    AppState.currentState = 'background'
    return saved()
  }
  expect(await save(answer)).toEqual([])
  expect(shareCopy).not.toHaveBeenCalled()
  AppState.currentState = 'active'
})

test.each<[string, () => ReturnType<typeof download>, string]>([
  ['404', () => Promise.resolve({ status: 404 }), 'Error: Resource not found.'],
  [
    '403',
    () => Promise.resolve({ status: 403 }),
    'Error: You do not have access to this function.',
  ],
  [
    'no answer',
    () => Promise.reject(new Error('offline')),
    'Error: An unexpected error has occured. Please try again.',
  ],
])('%s is told, and nothing opens', async (_, answer, message) => {
  expect(await save(answer)).toEqual([message])
  expect(shareCopy).not.toHaveBeenCalled()
})

test('without a session the download ends at once', async () => {
  expect(await save(saved, {})).toEqual([])
  expect(download).not.toHaveBeenCalled()
  expect(report).toHaveBeenCalledWith(
    new Error('Attempted to do fetchBlob() without credentials'),
    expect.objectContaining({ level: 'warning' }),
  )
})

test('on Android the download manager tells how it went', async () => {
  Platform.OS = 'android'
  expect(await save(() => Promise.resolve({ status: 404, path: '/downloads/a.pdf' }))).toEqual([])
  expect(shareCopy).not.toHaveBeenCalled()
})

test('a refused right to save ends it silently', async () => {
  jest.clearAllMocks()
  jest.mocked(requestPermission).mockResolvedValue('denied')
  await downloadPDF('invoice/1/pdf', 'Faktura', '', 'no')
  expect(download).not.toHaveBeenCalled()
  expect(alert).not.toHaveBeenCalled()
})
