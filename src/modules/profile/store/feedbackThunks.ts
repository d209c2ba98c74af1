import { get } from '@/api/envelope'
import { openStorePage } from '@/navigation/openStorePage'
import { askForReview } from '@/platform/appReview'
import { createAppAsyncThunk } from '@/store/createAppAsyncThunk'
import dayjs from '@/utils/dayjs'
import { feedbackActions } from './feedbackSlice'

const MONTHS_BETWEEN_REQUESTS = 6

/** Asks in the platform's own dialog, or opens the app's page in its store where there is none. */
async function askForRating(): Promise<boolean> {
  try {
    await askForReview()
    return true
  } catch {
    return openStorePage()
  }
}

/** Asks a satisfied user for a rating; true when they were asked for a store review. */
const requestFeedback = createAppAsyncThunk(
  'requestFeedback',
  async (_, { dispatch, getState }): Promise<boolean> => {
    const { lastFeedbackDate, isGoogleReviewSeen, isGoogleReviewVisible } = getState().feedback
    const isTooEarly =
      lastFeedbackDate &&
      !dayjs().isAfter(dayjs(lastFeedbackDate).add(MONTHS_BETWEEN_REQUESTS, 'month'))
    if (isTooEarly) return false

    const { value } = await get<{ GoogleReview?: boolean }>('internal/pilotFeature/user')
    if (!value?.GoogleReview || isGoogleReviewVisible || isGoogleReviewSeen) return askForRating()

    dispatch(feedbackActions.setGoogleReviewVisible(true))
    dispatch(feedbackActions.setGoogleReviewSeen())
    return false
  },
)

export const feedbackThunks = { requestFeedback }
