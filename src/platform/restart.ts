import { reloadAppAsync } from 'expo'

/** Starts the app's script anew. What is stored on the device is read again. */
export const restartApp = (): Promise<void> => reloadAppAsync()
