/** In milliseconds: a request without an answer by then counts as lost. Android itself waits for ever. */
export const LONGEST_WAIT = 60_000

/** A document is made first, and may be large. */
export const LONGEST_DOWNLOAD = 300_000

/** What the work brings; rejects when that takes too long. */
export async function inTime<Result>(
  work: Promise<Result>,
  longest = LONGEST_WAIT,
): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No answer came in time')), longest)
  })
  try {
    return await Promise.race([work, limit])
  } finally {
    clearTimeout(timer)
  }
}
