import { Linking } from 'react-native'

/** Opens an address in the browser, the phone, the mail or the store app; rejects when none can. */
export const openLink = async (url: string): Promise<void> => {
  await Linking.openURL(url)
}

export const canOpenLink = (url: string): Promise<boolean> => Linking.canOpenURL(url)

/** Opens the app's page in the phone's settings. False when there is none. */
export const openAppSettings = (): Promise<boolean> =>
  Linking.openSettings().then(
    () => true,
    () => false,
  )

/** The link that started the app, if one did. */
export const readStartLink = async (): Promise<string | null> =>
  (await Linking.getInitialURL()) ?? null

/** Tells of links that reach the running app. Returns the way to stop it. */
export function onLink(listener: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url))
  return () => subscription.remove()
}
