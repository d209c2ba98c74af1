import { isCancel } from 'axios'

/** In milliseconds. An answer that takes longer may have got lost on the way. */
const LATE = 3000

type Read = { begunAt: number; ending: AbortController }

/** What is being read, by what was asked for. */
const reads = new Map<string, Set<Read>>()

/**
 * Sends late reads of the same once more, for whoever waits for them. A lost answer takes up to a minute to
 * count as one, and until then a browser keeps back every new request for the same.
 */
export function askAgain(wanted: unknown) {
  for (const { begunAt, ending } of reads.get(JSON.stringify(wanted)) ?? [])
    if (Date.now() - begunAt > LATE) ending.abort()
}

/** Reads something that may be asked for again before the answer has come. `send` is given a signal to end by. */
export async function readPatiently<Answer>(
  wanted: unknown,
  send: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  askAgain(wanted)
  const key = JSON.stringify(wanted)
  const same = reads.get(key) ?? new Set()
  const read = { begunAt: Date.now(), ending: new AbortController() }
  reads.set(key, same.add(read))
  try {
    return await send(read.ending.signal)
  } catch (failure) {
    // Another one also comes when the account that asked has been left.
    if (!isCancel(failure)) throw failure
  } finally {
    same.delete(read)
    if (!same.size) reads.delete(key)
  }
  return readPatiently(wanted, send)
}
