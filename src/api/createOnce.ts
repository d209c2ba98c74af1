import { isUnanswered } from './failures'
import { noteUnanswered, sendOnce } from './sendOnce'

/** The ids of the records that looked like a new one before it was first sent. */
const formerIds = new Map<string, Set<number>>()

/** Keeps these ids for the next start of the app, where a record may still have to be sent. */
export type Notes = {
  read: (key: string) => number[] | undefined
  write: (key: string, formerIds?: number[]) => void
}

/**
 * Creates a record that must not stand there twice. `readAlike` reads the records that look just like
 * it: after a lost answer, the one that wasn't there before is the new one.
 */
export async function createOnce<Item extends { id: number }>(
  wish: unknown,
  readAlike: () => Promise<Item[]>,
  create: () => Promise<Item>,
  notes?: Notes,
): Promise<Item> {
  const key = JSON.stringify(wish)
  const noted = formerIds.has(key) ? undefined : notes?.read(key)
  // The phone has ended the app since this was sent.
  if (noted) {
    formerIds.set(key, new Set(noted))
    noteUnanswered(wish)
  }
  const created = await sendOnce(
    wish,
    async () => {
      const ids = (await readAlike()).map(({ id }) => id)
      formerIds.set(key, new Set(ids))
      notes?.write(key, ids)
      try {
        return await create()
      } catch (failure) {
        // What has been refused can't turn up later.
        if (!isUnanswered(failure)) notes?.write(key)
        throw failure
      }
    },
    async () => {
      const former = formerIds.get(key)
      // Without them the request never left.
      return former && (await readAlike()).find(({ id }) => !former.has(id))
    },
  )
  // Should the user want another one just like it, this one must not be taken for that.
  formerIds.delete(key)
  return created
}
