import { inTime } from '@/platform/longestWait'
import { dispatch } from '@/store/handle'
import { toastActions } from '@/store/toastSlice'
import { isGatewayFailure, isNoResponseError } from './failures'
import { tellNetworkOut } from './rounds'

/** In milliseconds. Whoever has waited for a lost answer has waited long already. */
const LONGEST_LOOK = 10_000

/** Requests whose answer was lost: what they wanted may stand there, or still come to be. */
const unanswered = new Set<string>()

let sending = 0

/** Whether a gateway's answer is still looked into here, and not yet a failure to be told. */
export const isSendingOnce = () => sending > 0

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
  if (result === undefined) {
    sending++
    try {
      result = await send()
    } catch (failure) {
      if (!isNoResponseError(failure) && !isGatewayFailure(failure)) throw failure
      unanswered.add(key)
      result = await inTime(find(), LONGEST_LOOK).catch(() => undefined)
      if (result === undefined) {
        tellNetworkOut()
        throw failure
      }
      dispatch(toastActions.clearNetworkOut())
    } finally {
      sending--
    }
  }
  unanswered.delete(key)
  return result
}
