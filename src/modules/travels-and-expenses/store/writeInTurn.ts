import { countWhole } from '@/api/rounds'

/** What is being written on a report, by its id. */
const writes = new Map<number, Promise<unknown>>()

/** Whoever reads the report waits for this: an answer from before would be out of date already. */
export const lastWrite = (travelExpenseId: number) => writes.get(travelExpenseId)

/** Lets one write on a report begin when the former has ended, so that the last one holds. */
export function writeInTurn<Result>(travelExpenseId: number, write: () => Promise<Result>) {
  const writing = countWhole(Promise.resolve(lastWrite(travelExpenseId)).then(write))
  const ended = writing
    .catch(() => undefined)
    .then(() => {
      if (lastWrite(travelExpenseId) === ended) writes.delete(travelExpenseId)
    })
  writes.set(travelExpenseId, ended)
  return writing
}
