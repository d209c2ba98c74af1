import * as SecureStore from 'expo-secure-store'

/** The phone may be locked while the app starts, and what is kept here never leaves the phone. */
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY }

/** Small named secrets. A store that doesn't answer rejects; null means that there is no entry. */
export const readSecret = (name: string): Promise<string | null> =>
  SecureStore.getItemAsync(name, options)

export const writeSecret = (name: string, text: string): Promise<void> =>
  SecureStore.setItemAsync(name, text, options)

export const deleteSecret = (name: string): Promise<void> =>
  SecureStore.deleteItemAsync(name, options)

/** The entry, made and kept now if there is none. */
export async function readOrMakeSecret(name: string, make: () => Promise<string>): Promise<string> {
  const kept = await readSecret(name)
  if (kept !== null) return kept
  const made = await make()
  await writeSecret(name, made)
  return made
}
