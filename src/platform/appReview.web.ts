export const askForReview = (): Promise<void> =>
  Promise.reject(new Error('A browser has no store review'))
