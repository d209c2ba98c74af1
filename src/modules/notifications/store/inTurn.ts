import { call } from 'typed-redux-saga'

let last: Promise<unknown> = Promise.resolve()

/**
 * Runs one saga at a time, in the order asked: two registrations side by side would register an
 * account twice, and one beside a logout would outlive it.
 */
export function* inTurn<Result>(work: () => Generator<unknown, Result>) {
  const before = last
  let finish = () => {}
  const finished = new Promise<void>(resolve => {
    finish = resolve
  })
  last = before.then(() => finished)
  try {
    yield* call(() => before)
    return yield* call(work as () => Generator<never, Result>)
  } finally {
    finish()
  }
}
