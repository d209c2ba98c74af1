/*
 * Checks how requests are grouped into presses: when a lost network is told and taken back, how
 * long a save counts as under way, and whose failures are told while a save looks into its own.
 * The axios adapter is replaced by one that holds each request until the test answers or loses it
 * by name, so the test decides the order of answers.
 */
import axios, { AxiosError, type AxiosResponse } from 'axios'
import { TEXT } from '@/i18n/texts'
import { createTestStore } from '@/testing/testStore'
import { ledgoraApi } from './client'
import { countWhole, savesEnded } from './rounds'
import { sendOnce } from './sendOnce'

jest.mock('@/platform/crashReports')

/** The requests that wait for their answer, by their last words. */
let answers: Map<string, (status?: number) => Promise<void>>

/**
 * Long enough for the zero timers in `rounds.ts` to run, which close the present round. What is
 * sent afterwards starts a new one.
 */
const rest = () => new Promise<void>(resolve => setTimeout(resolve, 5))
const answer = (url: string, status = 200) => answers.get(url)!(status)
const lose = (url: string) => answers.get(url)!()

const adapter = axios.defaults.adapter
beforeEach(() => {
  answers = new Map()
  axios.defaults.adapter = config =>
    new Promise((resolve, reject) => {
      // Kept by the last segment of the address, so requests of one test need different names.
      answers.set(config.url!.split('/').at(-1)!, status => {
        const response = status && ({ status, headers: {}, data: {}, config } as AxiosResponse)
        // Without a status there is no response, and the error carries a request alone: that is
        // how a lost answer looks to `isNoResponseError`.
        if (response && status < 400) resolve(response)
        else reject(new AxiosError('Failed', 'ERR', config, {}, response || undefined))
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
  // A failed step ends the press. The tests look at the store for it, so the rejection is
  // swallowed here.
  steps().catch(() => {})
  await rest()
}

test('a lost network is told until a later press succeeds, however long another one takes', async () => {
  const { getState } = createTestStore({ session: { serverUrl: 'https://a.example' } })
  // All three are under way before the first answer. 'slow' was pressed before 'lost', so its
  // success leaves the notice on; 'later' was pressed after it and takes the notice away.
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
  // 'between' only reads, but counts as a step because 'saveHead' has made its round a saving one.
  // Each step goes out before the timer set by the previous one checks whether all saves have
  // ended.
  for (const step of ['saveHead', 'between', 'saveLines']) {
    expect(isEnded).toBe(false)
    await answer(step)
  }
  expect(isEnded).toBe(true)
})

test('a save that reads before it writes is under way from its press on', async () => {
  createTestStore({ session: { serverUrl: 'https://a.example' } })
  const save = ledgoraApi.get({ url: 'before' }).then(() => ledgoraApi.put({ url: 'save' }))
  // The first request is a read and wouldn't count as a save. Without this, `savesEnded` would
  // resolve at once.
  void countWhole(save)
  let isEnded = false
  void savesEnded().then(() => (isEnded = true))
  // Lets the first request reach the adapter, since `answer` needs its entry in the map.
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
  // Sent right after the save has begun, yet no part of it: its loss is told further down.
  await press('beside')
  await answer('before')
  await press('other')
  // A 502 leaves open whether the save was carried out, so 'found' is read to learn it, and
  // nothing is told yet.
  await answer('save', 502)
  expect(getState().error.messageKey).toBeUndefined()

  // The same status for another press is told at once. Its empty body has no status, which gives
  // the unexpected error.
  await answer('other', 502)
  expect(getState().error.messageKey).toBe(TEXT.ERROR_UNEXPECTED_MESSAGE)
  await lose('beside')
  expect(getState().toast.isNetworkOut).toBe(true)
  await answer('found')
  expect(await saved).toEqual({})
})
