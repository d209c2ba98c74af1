import * as StoreReview from 'expo-store-review'

/** Asks for a rating in the platform's own dialog; rejects where there is none. */
export async function askForReview(): Promise<void> {
  if (!(await StoreReview.hasAction())) throw new Error('No store review on this device')
  await StoreReview.requestReview()
}
