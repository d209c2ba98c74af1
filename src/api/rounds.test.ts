import axios, { AxiosError, type AxiosResponse } from 'axios'
import { createTestStore } from '@/testing/testStore'
import { ledgoraApi } from './client'
import { savesEnded } from './rounds'

jest.mock('@/platform/crashReports')

/** The requests that wait for their answer, by their last words. */
let answers: Map<string, (isLost?: boolean) => Promise<void>>

const rest = () => new Promise<void>(resolve => setTimeout(resolve, 5))
const answer = (url: string) => answers.get(url)!()
const lose = (url: string) => answers.get(url)!(true)

const adapter = axios.defaults.adapter
beforeEach(() => {
  answers = new Map()
  axios.defaults.adapter = config =>
    new Promise((resolve, reject) => {
      answers.set(config.url!.split('/').at(-1)!, isLost => {
        if (isLost) reject(new AxiosError('Network Error', 'ERR_NETWORK', config, {}))
        else resolve({ status: 200, headers: {}, data: {}, config } as AxiosResponse)
        return rest()
      })
    })
})
afterAll(() => {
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
  await press('later')
  await lose('lost')
  expect(getState().toast.isNetworkOut).toBe(true)
  await answer('slow')
  expect(getState().toast.isNetworkOut).toBe(true)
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
