import { onPushMessage, readPushToken } from './push.web'

const pass = (time: number) => jest.advanceTimersByTimeAsync(time)

test('one who listens again while an answer is on its way asks no more often than before', async () => {
  jest.useFakeTimers()
  Object.assign(globalThis, { document: { hidden: false } })
  let answer = (_messages: Response) => {}
  const ask = jest.fn(() => new Promise<Response>(resolve => (answer = resolve)))
  jest.spyOn(globalThis, 'fetch').mockImplementation(ask)

  await readPushToken()
  const stop = onPushMessage(() => {})
  await pass(4000)
  expect(ask).toHaveBeenCalledTimes(1)
  stop()
  const stopAgain = onPushMessage(() => {})
  answer({ ok: true, json: async () => [] } as unknown as Response)
  await pass(4000)
  expect(ask).toHaveBeenCalledTimes(2)
  stopAgain()
})
