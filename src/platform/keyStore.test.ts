import AsyncStorage from '@react-native-async-storage/async-storage'
import { clearKeyStore, readKeyStore, writeKeyStore } from './keyStore'

jest.unmock('./keyStore')

const mockEntries = new Map<string, string>()
let mockFailure: Error | undefined

// A phone that takes no more than 2048 bytes.
jest.mock('expo-secure-store', () => ({
  getItemAsync: (name: string) =>
    mockFailure ? Promise.reject(mockFailure) : Promise.resolve(mockEntries.get(name) ?? null),
  setItemAsync: (name: string, text: string) =>
    mockFailure || Buffer.byteLength(text) > 2048
      ? Promise.reject(mockFailure ?? new Error('too large'))
      : Promise.resolve(void mockEntries.set(name, text)),
  deleteItemAsync: (name: string) => Promise.resolve(void mockEntries.delete(name)),
}))

// Sealing that a test can look through: what counts here is where the text lies.
jest.mock('expo-crypto', () => {
  const key = { encoded: () => Promise.resolve('key') }
  const toText = (bytes: Uint8Array) => Buffer.from(bytes).toString('base64')
  return {
    AESEncryptionKey: { generate: () => Promise.resolve(key), import: () => Promise.resolve(key) },
    AESSealedData: { fromCombined: (text: string) => text },
    aesEncryptAsync: (bytes: Uint8Array) =>
      Promise.resolve({ combined: () => Promise.resolve(toText(bytes)) }),
    aesDecryptAsync: (text: string) => Promise.resolve(new Uint8Array(Buffer.from(text, 'base64'))),
  }
})

const small = '{"pincode":"0123"}'
const large = JSON.stringify({ pincode: '0123', session: 'æ'.repeat(5000) })
const larger = JSON.stringify({ pincode: '0123', session: 'ø'.repeat(9000) })

beforeEach(async () => {
  mockFailure = undefined
  await clearKeyStore()
})

test('keeps texts of every size, and nothing of the one before', async () => {
  expect(await readKeyStore()).toBeNull()
  for (const text of [small, large, larger, large, small]) {
    await writeKeyStore(text)
    expect(await readKeyStore()).toBe(text)
  }
  expect(await AsyncStorage.getAllKeys()).toEqual([])
})

test('of writes in quick succession the last one stays', async () => {
  const writes = [large, small, larger].map(writeKeyStore)
  const read = readKeyStore()
  await Promise.all(writes)
  expect(await read).toBe(larger)
})

test('a store that does not answer is not an empty one, and a failed write loses nothing', async () => {
  await writeKeyStore(large)
  mockFailure = new Error('locked')
  await expect(readKeyStore()).rejects.toThrow('locked')
  await expect(writeKeyStore(larger)).rejects.toThrow('locked')
  mockFailure = undefined
  expect(await readKeyStore()).toBe(large)
})
