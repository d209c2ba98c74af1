import { Paths } from 'expo-file-system'
import { storage, type Storage } from './storage'

const HOME = '<home>'

/** The folder of all that the app has on the phone. An iPhone makes another one with each update. */
const home = () => Paths.document.parentDirectory.uri.replace('file://', '')

/** Key-value storage for what names files of the app. */
export const fileStorage: Storage = {
  getItem: async name => (await storage.getItem(name))?.replaceAll(HOME, home()) ?? null,
  setItem: (name, value) => storage.setItem(name, value.replaceAll(home(), HOME)),
  removeItem: name => storage.removeItem(name),
}
