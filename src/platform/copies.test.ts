import { Share } from 'react-native'
import { fetchCopy, shareCopy } from './copies'
import { LONGEST_DOWNLOAD } from './longestWait'

const mockFiles = new Set<string>()
const mockCancel = jest.fn()
let mockStatus: number | undefined

jest.mock('react-native-blob-util', () => ({
  config: ({ path }: { path: string }) => ({
    fetch: () => {
      mockFiles.add(path)
      const answer = mockStatus
        ? Promise.resolve({ info: () => ({ status: mockStatus }) })
        : new Promise(() => {})
      return Object.assign(answer, { cancel: mockCancel })
    },
  }),
  fs: { dirs: { CacheDir: '/cache' }, unlink: async (path: string) => mockFiles.delete(path) },
}))

const document = { url: 'https://service.test/payslip', name: 'Lønnsslipp 12/2025.pdf' }

test('a copy bears the name of its document, and goes with the sheet', async () => {
  mockStatus = 200
  const { path } = await fetchCopy('shared', document)
  expect([...mockFiles]).toEqual([path])
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('no sheet'))
  await expect(shareCopy(path!)).rejects.toThrow('no sheet')
  expect(share.mock.lastCall![0].url).toMatch(
    /^file:\/\/\/cache\/.*\/L%C3%B8nnsslipp%2012-2025.pdf$/,
  )
  expect(mockFiles.size).toBe(0)
})

test('a document that is refused or never comes leaves nothing', async () => {
  mockStatus = 403
  expect(await fetchCopy('viewed', document)).toEqual({ status: 403 })
  expect(mockFiles.size).toBe(0)

  jest.useFakeTimers()
  mockStatus = undefined
  const reading = fetchCopy('viewed', document).catch(String)
  await jest.advanceTimersByTimeAsync(LONGEST_DOWNLOAD)
  jest.useRealTimers()
  expect(await reading).toMatch('in time')
  expect(mockCancel).toHaveBeenCalled()
  expect(mockFiles.size).toBe(0)
})
