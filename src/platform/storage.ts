import AsyncStorage from '@react-native-async-storage/async-storage'

/** The device's ordinary key-value storage. Secrets belong in the key store. */
export type Storage = {
  getItem: (name: string) => Promise<string | null>
  setItem: (name: string, value: string) => Promise<void>
  removeItem: (name: string) => Promise<void>
}

export const storage: Storage = {
  getItem: name => AsyncStorage.getItem(name),
  setItem: (name, value) => AsyncStorage.setItem(name, value),
  removeItem: name => AsyncStorage.removeItem(name),
}
