import { sendOnce } from './sendOnce'

/** The ids of the records that looked like a new one before it was first sent. */
const formerIds = new Map<string, Set<number>>()

/**
 * Creates a record that must not stand there twice. `readAlike` reads the records that look just like
 * it: after a lost answer, the one that wasn't there before is the new one.
 */
export function createOnce<Item extends { id: number }>(
  wish: unknown,
  readAlike: () => Promise<Item[]>,
  create: () => Promise<Item>,
): Promise<Item> {
  const key = JSON.stringify(wish)
  return sendOnce(
    wish,
    async () => {
      const alike = await readAlike()
      formerIds.set(key, new Set(alike.map(({ id }) => id)))
      return create()
    },
    async () => {
      const former = formerIds.get(key)
      // Without them the request never left.
      return former && (await readAlike()).find(({ id }) => !former.has(id))
    },
  )
}
