import Constants from 'expo-constants'
import type { DeviceInfo } from './device'

const version = Constants.expoConfig?.version ?? ''
/** Only the phones' stores count builds. */
const build = '0'

/** The first that the browser's description of itself names. */
const namedIn = (text: string, names: Record<string, RegExp>) =>
  Object.keys(names).find(name => names[name]?.test(text)) ?? ''

const agent = navigator.userAgent

export const device: DeviceInfo = {
  platform: 'web',
  version,
  build,
  readableVersion: `${version}.${build}`,
  type: /iPad|Tablet/.test(agent) ? 'Tablet' : /Mobi/.test(agent) ? 'Handset' : 'Desktop',
  osVersion: namedIn(agent, {
    Android: /Android/,
    iOS: /iPhone|iPad/,
    Windows: /Windows/,
    macOS: /Mac OS/,
    Linux: /Linux/,
  }),
  brand: '',
  model: namedIn(agent, {
    Edge: /Edg\//,
    Chrome: /Chrome\//,
    Firefox: /Firefox\//,
    Safari: /Safari\//,
  }),
}

export const readDeviceLocale = (): string => navigator.language

/** A browser doesn't tell its carrier. */
export const readCarrier = (): Promise<string> => Promise.resolve('')
