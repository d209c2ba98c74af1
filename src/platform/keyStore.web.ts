import { createQueue } from './queue'
import { deleteSecret, readSecret, writeSecret } from './secretEntries'

/** The one entry of the app: the credentials and the PIN code. */
const ENTRY = 'ledgora'

/** Of two writes the later one stays, however long the sealing of each takes. */
const inTurn = createQueue()

/** The entry's text; null when there is none. Rejects when the store doesn't answer. */
export const readKeyStore = (): Promise<string | null> => inTurn(() => readSecret(ENTRY))

export const writeKeyStore = (text: string): Promise<void> => inTurn(() => writeSecret(ENTRY, text))

export const clearKeyStore = (): Promise<void> => inTurn(() => deleteSecret(ENTRY))
