import { createQueue } from './queue'
import { sealedStorage } from './sealedStorage'
import { deleteSecret, readSecret, writeSecret } from './secretEntries'

/** The one entry of the app: the credentials and the PIN code. */
const ENTRY = 'ledgora'

/** Some phones refuse more than 2048 bytes. */
const MOST_BYTES = 2000

/**
 * A larger text lies in the sealed storage, under one of two names; the entry then tells which.
 * Writing to the other name first keeps the old text whole until the entry points to the new one.
 */
const POINTER = 'sealed:'
const PLACES = ['keyStore-a', 'keyStore-b'] as const

const placeOf = (entry: string | null) =>
  entry?.startsWith(POINTER) ? entry.slice(POINTER.length) : undefined

/** A read must not fall between the steps of a write. */
const inTurn = createQueue()

/** The entry's text; null when there is none. Rejects when the store doesn't answer. */
export const readKeyStore = (): Promise<string | null> =>
  inTurn(async () => {
    const entry = await readSecret(ENTRY)
    const place = placeOf(entry)
    return place ? sealedStorage.getItem(place) : entry
  })

export const writeKeyStore = (text: string): Promise<void> =>
  inTurn(async () => {
    const before = placeOf(await readSecret(ENTRY))
    if (new TextEncoder().encode(text).length <= MOST_BYTES) await writeSecret(ENTRY, text)
    else {
      const place = PLACES.find(name => name !== before) ?? PLACES[0]
      await sealedStorage.setItem(place, text)
      await writeSecret(ENTRY, POINTER + place)
    }
    if (before) await sealedStorage.removeItem(before)
  })

export const clearKeyStore = (): Promise<void> =>
  inTurn(async () => {
    await deleteSecret(ENTRY)
    await Promise.all(PLACES.map(sealedStorage.removeItem))
  })
