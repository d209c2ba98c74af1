import { Platform } from 'react-native'
import { alert } from '@/platform/alert'
import { report } from '@/platform/crashReports'
import { download, openDocument } from '@/platform/download'
import { requestPermission } from '@/platform/permissions'
import { createTestStore } from '@/testing/testStore'
import { downloadPDF } from './downloadPDF'

jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))
jest.mock('@/platform/crashReports')
jest.mock('@/platform/download', () => ({ download: jest.fn(), openDocument: jest.fn() }))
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
  jest.mocked(openDocument).mockResolvedValue()
  jest.mocked(download).mockImplementation(answer)
  await downloadPDF('salary/payslip/5/pdf?a=b', 'Lønnsslipp.pdf', 'Nedlasting', 'en')
  return jest.mocked(alert).mock.calls.map(([title, message]) => `${title}: ${message}`)
}

const saved = () => Promise.resolve({ status: 200, path: '/documents/a.pdf' })

test('a saved document opens, and one that can’t be opened is only reported', async () => {
  expect(await save(saved)).toEqual([])
  expect(download).toHaveBeenCalledWith(
    expect.objectContaining({
      url: 'https://a.example/v2/salary/payslip/5/pdf?a=b',
      headers: { 'Cache-Control': 'no-store', Authorization: btoa('0:active') },
      name: 'Lønnsslipp.pdf.pdf',
    }),
  )
  expect(openDocument).toHaveBeenCalledWith('/documents/a.pdf')

  const failure = new Error('no viewer')
  jest.mocked(openDocument).mockRejectedValueOnce(failure)
  expect(await save(saved)).toEqual([])
  expect(report).toHaveBeenCalledWith(failure, expect.objectContaining({ level: 'error' }))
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
  expect(openDocument).not.toHaveBeenCalled()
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
  expect(openDocument).not.toHaveBeenCalled()
})

test('a refused right to save ends it silently', async () => {
  jest.clearAllMocks()
  jest.mocked(requestPermission).mockResolvedValue('denied')
  await downloadPDF('invoice/1/pdf', 'Faktura', '', 'no')
  expect(download).not.toHaveBeenCalled()
  expect(alert).not.toHaveBeenCalled()
})
