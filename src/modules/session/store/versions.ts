import { Platform } from 'react-native'
import type { PublishedVersions, VersionState } from './versionReducer'

export type RemoteVersionConfig = {
  latestVersionAndroid: string
  minVersionAndroid: string
  latestVersionIOS: string
  minVersionIOS: string
  showOptionalUpdate: boolean
}

/**
 * 1 when `a` is newer than `b`, -1 when it is older, else 0. Only the parts that both have count, so
 * 3.4.0 is not newer than 3.4.
 */
export function compareVersions(a: string, b: string): 1 | 0 | -1 {
  const others = b.split('.').map(Number)
  for (const [place, part] of a.split('.').map(Number).entries()) {
    const other = others[place] ?? Number.NaN
    if (part > other) return 1
    if (part < other) return -1
  }
  return 0
}

/** "3.4.0.512" and "3.4.0-rc1.512" both are version 3.4.0. */
export const createCurrentVersion = (readableVersion: string): string =>
  readableVersion.includes('-')
    ? readableVersion.slice(0, readableVersion.indexOf('-'))
    : readableVersion.split('.').slice(0, 3).join('.')

export const mapVersionToCurrentOS = (published: RemoteVersionConfig): PublishedVersions =>
  Platform.OS === 'android'
    ? {
        latestVersion: published.latestVersionAndroid,
        minVersion: published.minVersionAndroid,
        showOptionalUpdate: published.showOptionalUpdate,
      }
    : {
        latestVersion: published.latestVersionIOS,
        minVersion: published.minVersionIOS,
        showOptionalUpdate: published.showOptionalUpdate,
      }

export const showRequiredUpdateDialog = (currentVersion: string, minVersion: string): boolean =>
  compareVersions(currentVersion, minVersion) === -1

export const showOptionalUpdateDialog = (version: VersionState): boolean =>
  compareVersions(version.currentVersion, version.latestVersion) === -1 &&
  compareVersions(version.currentVersion, version.minVersion) !== -1 &&
  version.latestVersion !== version.seenVersion &&
  version.showOptional
