import { ledgoraApi } from '@/api/client'
import { askForReview } from '@/platform/appReview'
import { openLink } from '@/platform/links'
import { createTestStore } from '@/testing/testStore'
import type { FeedbackState } from './feedbackSlice'
import { feedbackThunks } from './feedbackThunks'

jest.mock('@/platform/appReview', () => ({ askForReview: jest.fn() }))
jest.mock('@/platform/links', () => ({ openLink: jest.fn() }))
const ask = jest.mocked(askForReview)
const open = jest.mocked(openLink)

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 2, 11, 9) })
  jest.clearAllMocks()
  ask.mockResolvedValue()
  open.mockResolvedValue()
})
afterEach(() => jest.useRealTimers())

async function request(feedback: Partial<FeedbackState>, isPilot = false) {
  jest.spyOn(ledgoraApi, 'get').mockResolvedValue({ value: { GoogleReview: isPilot } })
  const store = createTestStore({ feedback })
  await store.dispatch(feedbackThunks.requestFeedback())
  return store.getState().feedback
}

test.each([
  ['never', null, 1],
  ['six months and a day ago', '2025-09-10', 1],
  ['six months ago', '2025-09-11', 1],
  ['a day less than six months ago', '2025-09-12', 0],
])('who was asked %s', async (_, lastFeedbackDate, times) => {
  const { lastFeedbackDate: noted } = await request({ lastFeedbackDate })
  expect(ask).toHaveBeenCalledTimes(times)
  expect(noted).toBe(times ? '2026-03-11' : lastFeedbackDate)
})

test('the banner of the pilot comes once, before the first request', async () => {
  const shown = await request({}, true)
  expect(shown).toEqual({
    lastFeedbackDate: null,
    isGoogleReviewVisible: true,
    isGoogleReviewSeen: true,
  })
  expect(ask).not.toHaveBeenCalled()

  await request({ isGoogleReviewSeen: true }, true)
  expect(ask).toHaveBeenCalledTimes(1)
})

test('without a dialog of the platform the store opens, and only an opened one counts', async () => {
  ask.mockRejectedValue(new Error('Not available'))
  expect((await request({})).lastFeedbackDate).toBe('2026-03-11')
  open.mockRejectedValue(new Error('No store'))
  expect((await request({})).lastFeedbackDate).toBeNull()
})
