/**
 * Secrets in the browser's database, sealed with a key that the browser uses but never hands out:
 * a copy of the database is worthless elsewhere.
 */
type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer }

const DATABASE = 'ledgora-keys'
const TABLE = 'keys'
const SEALING_KEY = '#key'

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error ?? new Error('The key store did not answer'))
  })

let opened: Promise<{ database: IDBDatabase; key: CryptoKey }> | undefined

async function openStore() {
  const request = indexedDB.open(DATABASE, 1)
  request.onupgradeneeded = () => request.result.createObjectStore(TABLE)
  const database = await answer(request)
  // The browser may close the database, for one when the user clears the site's data.
  database.onclose = () => (opened = undefined)
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  return { database, key: await addIfMissing(database, SEALING_KEY, fresh) }
}

function store() {
  opened ??= openStore().catch(failure => {
    opened = undefined
    throw failure
  })
  return opened
}

/** Works on the table and waits until what it did is safely kept. */
async function change<T>(database: IDBDatabase, work: (table: IDBObjectStore) => Promise<T>) {
  const transaction = database.transaction(TABLE, 'readwrite')
  const kept = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error ?? new Error('The key store is full'))
  })
  const [result] = await Promise.all([work(transaction.objectStore(TABLE)), kept])
  return result
}

/** Looks and stores in one step: of two tabs that start together, the second finds the first's. */
const addIfMissing = <T>(database: IDBDatabase, name: string, value: T) =>
  change(database, async table => {
    const kept = (await answer(table.get(name))) as T | undefined
    if (kept === undefined) await answer(table.put(value, name))
    return kept ?? value
  })

async function seal(key: CryptoKey, text: string): Promise<Sealed> {
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const data = new TextEncoder().encode(text)
  return { iv, data: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, data) }
}

const unseal = async (key: CryptoKey, { iv, data }: Sealed) =>
  new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data))

export async function readSecret(name: string): Promise<string | null> {
  const { database, key } = await store()
  const table = database.transaction(TABLE).objectStore(TABLE)
  const entry = (await answer(table.get(name))) as Sealed | undefined
  return entry ? unseal(key, entry) : null
}

export async function writeSecret(name: string, text: string): Promise<void> {
  const { database, key } = await store()
  const entry = await seal(key, text)
  await change(database, table => answer(table.put(entry, name)))
}

export async function deleteSecret(name: string): Promise<void> {
  const { database } = await store()
  await change(database, table => answer(table.delete(name)))
}

export async function readOrMakeSecret(name: string, make: () => Promise<string>): Promise<string> {
  const { database, key } = await store()
  const kept = await readSecret(name)
  if (kept !== null) return kept
  return unseal(key, await addIfMissing(database, name, await seal(key, await make())))
}
