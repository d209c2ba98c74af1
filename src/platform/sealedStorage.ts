import { readOrMakeSecret } from './secretEntries'
import { storage, type Storage } from './storage'

const KEY_NAME = 'sealedStorage'
const entryName = (name: string) => `sealed:${name}`

async function openKey() {
  const crypto = await import('expo-crypto')
  const text = await readOrMakeSecret(KEY_NAME, async () =>
    (await crypto.AESEncryptionKey.generate()).encoded('base64'),
  )
  return { crypto, key: await crypto.AESEncryptionKey.import(text, 'base64') }
}

let opened: ReturnType<typeof openKey> | undefined

function sealing() {
  opened ??= openKey().catch(failure => {
    opened = undefined
    throw failure
  })
  return opened
}

/** Key-value storage for what others shouldn't read, of any size. Its key lies in the key store. */
export const sealedStorage: Storage = {
  async getItem(name) {
    const sealed = await storage.getItem(entryName(name))
    if (sealed === null) return null
    const { crypto, key } = await sealing()
    const data = crypto.AESSealedData.fromCombined(sealed)
    return new TextDecoder().decode(await crypto.aesDecryptAsync(data, key, { output: 'bytes' }))
  },
  async setItem(name, value) {
    const { crypto, key } = await sealing()
    // A text would be taken for Base64, so the bytes are passed.
    const sealed = await crypto.aesEncryptAsync(new TextEncoder().encode(value), key)
    await storage.setItem(entryName(name), await sealed.combined('base64'))
  },
  removeItem: name => storage.removeItem(entryName(name)),
}
