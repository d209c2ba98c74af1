import { inTime } from '@/platform/longestWait'
import { tellNetworkOut } from './contact'
import { isUnanswered } from './failures'
import { lookInto } from './rounds'

/** In milliseconds. Whoever has waited for a lost answer has waited long already. */
const LONGEST_LOOK = 10_000

/** Requests whose answer was lost: what they wanted may stand there, or still come to be. */
const unanswered = new Set<string>()

/** For a request that may have been under way when the phone ended the app. */
export const noteUnanswered = (wish: unknown) => unanswered.add(JSON.stringify(wish))

/** Sends, and looks for what was wanted when no answer comes. */
async function sendAndFind<Result>(
  key: string,
  send: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
) {
  try {
    return await send()
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure
    unanswered.add(key)
    const found = await inTime(find(), LONGEST_LOOK).catch(() => undefined)
    if (found !== undefined) return found
    tellNetworkOut(true)
    throw failure
  }
}

/**
 * Sends a request that must not be carried out twice. The service can't tell a second try from a second
 * wish, so when no answer has come, `find` looks for what was wanted before a failure is told, and once
 * more before the same is sent again.
 */
export async function sendOnce<Result>(
  wish: unknown,
  send: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
): Promise<Result> {
  const key = JSON.stringify(wish)
  let result = unanswered.has(key) ? await find() : undefined
  if (result === undefined) result = await lookInto(() => sendAndFind(key, send, find))
  unanswered.delete(key)
  return result
}
