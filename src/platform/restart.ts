import { reloadAppAsync } from 'expo'
import { noteStartLinkTaken } from './links'

/** Starts the app's script anew. What is stored on the device is read again. */
export async function restartApp(): Promise<void> {
  await noteStartLinkTaken()
  await reloadAppAsync()
}
