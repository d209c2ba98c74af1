import { Linking } from 'react-native'
import { storage } from './storage'

/** Opens an address in the browser, the phone, the mail or the store app; rejects when none can. */
export const openLink = async (url: string): Promise<void> => {
  await Linking.openURL(url)
}

export const canOpenLink = (url: string): Promise<boolean> => Linking.canOpenURL(url)

export const hasAppSettings = true

/** Opens the app's page in the phone's settings. False when there is none. */
export const openAppSettings = (): Promise<boolean> =>
  Linking.openSettings().then(
    () => true,
    () => false,
  )

const TAKEN = 'takenStartLink'
let isStartTaken = false

/** The link that started the app, if one did. It is told once, also when the app is drawn anew. */
export async function takeStartLink(): Promise<string | null> {
  if (isStartTaken) return null
  isStartTaken = true
  const taken = await storage.getItem(TAKEN)
  await storage.removeItem(TAKEN)
  const link = (await Linking.getInitialURL()) ?? null
  return link === taken ? null : link
}

/** To be called before the script starts anew: the phone names the same link to the next one. */
export async function noteStartLinkTaken(): Promise<void> {
  const link = await Linking.getInitialURL()
  if (link) await storage.setItem(TAKEN, link)
}

/** Tells of links that reach the running app. Returns the way to stop it. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
