import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application'
import * as Device from 'expo-device'
import { getLocales } from 'expo-localization'
import { Platform } from 'react-native'

export type DeviceInfo = {
  /** "android", "ios" or "web". */
  platform: string
  /** The app's version name, its build number, and both joined by a point. */
  version: string
  build: string
  readableVersion: string
  /** "Handset", "Tablet" and the like. */
  type: string
  osVersion: string
  brand: string
  model: string
}

const version = nativeApplicationVersion ?? ''
const build = nativeBuildVersion ?? ''

const TYPES: Partial<Record<Device.DeviceType, string>> = {
  [Device.DeviceType.PHONE]: 'Handset',
  [Device.DeviceType.TABLET]: 'Tablet',
  [Device.DeviceType.DESKTOP]: 'Desktop',
  [Device.DeviceType.TV]: 'Tv',
}

export const device: DeviceInfo = {
  platform: Platform.OS,
  version,
  build,
  readableVersion: `${version}.${build}`,
  type: TYPES[Device.deviceType ?? Device.DeviceType.UNKNOWN] ?? 'unknown',
  osVersion: Device.osVersion ?? '',
  brand: Device.brand ?? '',
  // An iPhone names its hardware, such as "iPhone16,2"; an Android phone the model it is sold as.
  model: (Platform.OS === 'ios' ? Device.modelId : Device.modelName) ?? '',
}

/** The phone's locale now, such as "nb-NO". The user may change it while the app runs. */
export const readDeviceLocale = (): string => getLocales()[0]?.languageTag ?? ''

/** The mobile carrier's name; empty without one. */
export async function readCarrier(): Promise<string> {
  const { getCarrierNameAsync } = await import('expo-cellular')
  return (await getCarrierNameAsync()) ?? ''
}
