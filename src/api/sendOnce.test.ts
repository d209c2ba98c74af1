/*
 * Checks that `sendOnce` doesn't save a thing twice when the answer to the first attempt is lost
 * or replaced by a gateway's. The adapter plays a service that keeps a list of entries and carries
 * out every POST, whatever then happens to the answer; `save` posts an entry and gives `sendOnce`
 * a read to look for it.
 */
import axios, { AxiosError, type AxiosResponse } from 'axios'
import { createTestStore } from '@/testing/testStore'
import { ledgoraApi } from './client'
import { sendOnce } from './sendOnce'

jest.mock('@/platform/crashReports')

/** The service's entries, and what becomes of the answers to the next requests; none get lost by themselves. */
let entries: number[]
/**
 * Used up one per request, reads included; once the list is empty, requests succeed.
 */
let fates: (number | 'lost')[]

const adapter = axios.defaults.adapter
beforeEach(() => {
  entries = []
  fates = []
  axios.defaults.adapter = config => {
    // Comes before the fate is taken, so a POST whose answer is lost has still added its entry.
    if (config.method === 'post') entries.push(entries.length)
    const fate = fates.shift() ?? 200
    if (fate === 'lost')
      return Promise.reject(new AxiosError('Network Error', 'ERR_NETWORK', config, {}))
    const data = fate === 200 ? entries : '<h1>Bad Gateway</h1>'
    const response = { status: fate, headers: {}, data, config } as AxiosResponse
    return fate === 200
      ? Promise.resolve(response)
      : Promise.reject(new AxiosError('Refused', 'ERR_BAD_REQUEST', config, {}, response))
  }
})
afterAll(() => {
  jest.useRealTimers()
  axios.defaults.adapter = adapter
})

const read = () => ledgoraApi.get<number[]>({ url: 'timesheet/entry' })
const save = () =>
  sendOnce(
    'an entry',
    async () => (await ledgoraApi.post<number[]>({ url: 'timesheet/entry' }))[0],
    async () => (await read())[0],
  )

test.each([502, 504, 'lost'] as const)(
  'a save that was carried out, though its answer was %s, is done and told as nothing else',
  async fate => {
    const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
    // This fate goes to the POST. The read that looks for the entry then succeeds and finds 0.
    fates = [fate]
    expect(await save()).toBe(0)
    // A second POST would have left [0, 1].
    expect(entries).toEqual([0])
    expect(getState().error.messageKey).toBeUndefined()
    expect(getState().toast.isNetworkOut).toBe(false)
  },
)

test('a lost network is told until a later press succeeds', async () => {
  const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
  jest.useFakeTimers()
  // The POST gets lost and the read that looks for it gets a 502, so the save can't tell how it
  // ended and rejects, although entry 0 exists.
  fates = ['lost', 502]
  await expect(save()).rejects.toBeDefined()
  // The same press reads on.
  await read()
  expect(getState().toast.isNetworkOut).toBe(true)
  // On fake time the round of the first press stays open until here, which is why the read above
  // still belonged to it.
  await jest.advanceTimersByTimeAsync(2000)
  // Pressed again, the save finds what the first press has done.
  expect(await save()).toBe(0)
  // Still one entry: the second press has found the first one's instead of posting again.
  expect(entries).toEqual([0])
  expect(getState().toast.isNetworkOut).toBe(false)
})
