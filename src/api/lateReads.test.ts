/*
 * Checks on fake time that a late read is sent again once somebody asks for the same, and that
 * fresh ones are left alone.
 */
import { CanceledError } from 'axios'
import { readPatiently } from './lateReads'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** A network on which the first answer gets lost: the service was never asked, or nobody hears it. */
function sendings() {
  const sent: AbortSignal[] = []
  const send = (signal: AbortSignal) =>
    new Promise<number>((resolve, reject) => {
      // `push` gives the new length, so the first sending is number 1, which ends by its signal or
      // not at all.
      const number = sent.push(signal)
      signal.addEventListener('abort', () => reject(new CanceledError()))
      if (number > 1) setTimeout(() => resolve(number), 100)
    })
  return { sent, send }
}

test('whoever asks again gets an answer, and so does whoever has waited', async () => {
  const { sent, send } = sendings()
  const first = readPatiently('orders', send)
  await jest.advanceTimersByTimeAsync(5000)
  void readPatiently('invoices', send)
  expect(sent[0]?.aborted).toBe(false)
  const second = readPatiently('orders', send)
  await jest.advanceTimersByTimeAsync(200)
  // Sending 2 was for the invoices. The second question ends sending 1 and goes out as 3; the
  // first then tries again as 4.
  expect(await Promise.all([first, second])).toEqual([4, 3])
})

test('two questions at once don’t end each other', async () => {
  const { sent, send } = sendings()
  void readPatiently('orders', send)
  void readPatiently('orders', send)
  await jest.advanceTimersByTimeAsync(5000)
  // Lateness is looked at only when the same is asked for again, and at that moment the first read
  // was brand new.
  expect(sent.map(({ aborted }) => aborted)).toEqual([false, false])
})
