import axios, { AxiosError, type AxiosResponse } from 'axios'
import { TEXT } from '@/i18n/texts'
import { createTestStore } from '@/testing/testStore'
import { ledgoraApi } from './client'
import { followNetwork, onReturn } from './contact'
import { countWhole, savesEnded } from './rounds'
import { sendOnce } from './sendOnce'

jest.mock('@/platform/crashReports')

let mockTell: (isOnline: boolean) => void
jest.mock('@/platform/network', () => ({
  watchNetwork: (tell: typeof mockTell) => {
    mockTell = tell
  },
}))

/** The requests that wait for their answer, by their last words. */
let answers: Map<string, (status?: number) => Promise<unknown>>

const rest = (time = 5) => jest.advanceTimersByTimeAsync(time)
const answer = (url: string, status = 200) => answers.get(url)!(status)
const lose = (url: string) => answers.get(url)!()

const adapter = axios.defaults.adapter
beforeEach(() => {
  jest.useFakeTimers()
  answers = new Map()
  axios.defaults.adapter = config =>
    new Promise((resolve, reject) => {
      answers.set(config.url!.split('/').at(-1)!, status => {
        const response = status && ({ status, headers: {}, data: {}, config } as AxiosResponse)
        if (response && status < 400) resolve(response)
        else reject(new AxiosError('Failed', 'ERR', config, {}, response || undefined))
        return rest()
      })
    })
})
afterAll(() => {
  jest.useRealTimers()
  axios.defaults.adapter = adapter
})

/** Sends one after the other, as the steps of one press. */
const press = async (...urls: string[]) => {
  const steps = async () => {
    for (const url of urls)
      await (url.startsWith('save') ? ledgoraApi.put({ url }) : ledgoraApi.get({ url }))
  }
  steps().catch(() => {})
  await rest()
}

test('a lost network is told until a later press succeeds, however long another one takes', async () => {
  const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
  await press('slow')
  await press('lost')
  await lose('lost')
  // The screen before comes to the front.
  await press('before')
  await answer('before')
  expect(getState().toast.isNetworkOut).toBe(true)
  await rest(2000)
  await answer('slow')
  expect(getState().toast.isNetworkOut).toBe(true)
  await press('later')
  await answer('later')
  expect(getState().toast.isNetworkOut).toBe(false)
})

test('a save is under way up to its last step, and waits for nothing else that is read', async () => {
  createTestStore({ session: { serverUrl: 'https://a.example' } })
  await press('slow')
  await press('saveHead', 'between', 'saveLines')
  let isEnded = false
  void savesEnded().then(() => (isEnded = true))
  for (const step of ['saveHead', 'between', 'saveLines']) {
    expect(isEnded).toBe(false)
    await answer(step)
  }
  expect(isEnded).toBe(true)
})

test('a save that reads before it writes is under way from its press on', async () => {
  createTestStore({ session: { serverUrl: 'https://a.example' } })
  const save = ledgoraApi.get({ url: 'before' }).then(() => ledgoraApi.put({ url: 'save' }))
  void countWhole(save)
  let isEnded = false
  void savesEnded().then(() => (isEnded = true))
  await rest()
  for (const step of ['before', 'save']) {
    expect(isEnded).toBe(false)
    await answer(step)
  }
  expect(isEnded).toBe(true)
})

test('while a save looks into its own lost answers, those of others are told', async () => {
  const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
  const send = async () => {
    await ledgoraApi.get({ url: 'before' })
    return ledgoraApi.put<object>({ url: 'save' })
  }
  const saved = sendOnce('a save', send, () => ledgoraApi.get<object>({ url: 'found' }))
  await press('beside')
  await answer('before')
  await press('other')
  await answer('save', 502)
  expect(getState().error.messageKey).toBeUndefined()

  await answer('other', 502)
  expect(getState().error.messageKey).toBe(TEXT.ERROR_UNEXPECTED_MESSAGE)
  await lose('beside')
  expect(getState().toast.isNetworkOut).toBe(true)
  await answer('found')
  expect(await saved).toEqual({})
})

describe('once the network is back', () => {
  const start = () => {
    const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
    followNetwork()
    const returned = jest.fn(() => void press('again'))
    const stop = onReturn(returned)
    return { isNetworkOut: () => getState().toast.isNetworkOut, returned, stop }
  }

  test('and holds, the app reads again, which ends the banner', async () => {
    const { isNetworkOut, returned, stop } = start()
    await press('list')
    await lose('list')
    mockTell(true)
    await rest(2000)
    mockTell(false)
    await rest(10_000)
    expect(returned).not.toHaveBeenCalled()
    mockTell(true)
    await rest(4000)
    expect(returned).toHaveBeenCalledTimes(1)
    expect(isNetworkOut()).toBe(true)
    await answer('again')
    expect(isNetworkOut()).toBe(false)
    stop()
  })

  test('nobody is told any more that the network was out, if only what follows a save was lost', async () => {
    const { isNetworkOut, stop } = start()
    await press('save', 'list')
    await answer('save')
    await lose('list')
    expect(isNetworkOut()).toBe(true)
    mockTell(true)
    await rest(4000)
    await answer('again')
    expect(isNetworkOut()).toBe(false)
    stop()
  })

  test('the banner of a lost save stays for its user, until a press succeeds', async () => {
    const { isNetworkOut, stop } = start()
    await press('save')
    await lose('save')
    await press('list')
    await lose('list')
    mockTell(true)
    await rest(4000)
    await answer('again')
    expect(isNetworkOut()).toBe(true)
    await press('list')
    await answer('list')
    expect(isNetworkOut()).toBe(false)
    stop()
  })

  test('of which the phone noticed nothing, the next success tells, but not for ever', async () => {
    const { returned, stop } = start()
    await press('list')
    await lose('list')
    await rest(2000)
    await press('other')
    await answer('other')
    await rest(4000)
    expect(returned).toHaveBeenCalledTimes(1)
    // What fails by itself isn't read again every few seconds.
    await lose('again')
    await rest(2000)
    await press('other')
    await answer('other')
    await rest(10_000)
    expect(returned).toHaveBeenCalledTimes(1)
    stop()
  })
})
