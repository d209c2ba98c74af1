import { Platform } from 'react-native'
import { fetchCopy } from './copies'
import { safeFileName } from './fileName'
import { LONGEST_DOWNLOAD } from './longestWait'

export type Download = {
  url: string
  headers: Record<string, string>
  /** With its ending, such as "Faktura 12.pdf". */
  name: string
  mimeType: string
  /** The text of Android's download notification. */
  description: string
}

/** `path` is where the file lies that has yet to be handed on. */
export type Downloaded = { status?: number; path?: string }

/** Android's download manager saves into the public folder and reports in a notification. */
async function downloadOnAndroid({ url, headers, name, mimeType, description }: Download) {
  const blobs = (await import('react-native-blob-util')).default
  const title = safeFileName(name)
  const request = blobs
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        notification: true,
        mediaScannable: true,
        mime: mimeType,
        title,
        description,
        path: `${blobs.fs.dirs.LegacyDownloadDir}/${title}`,
      },
    })
    .fetch('GET', url, headers)
  // The manager also waits for a network, for days if need be. Nobody has to wait with it.
  const patience = new Promise<Downloaded>(resolve => setTimeout(resolve, LONGEST_DOWNLOAD, {}))
  return Promise.race([request.then(answer => ({ status: answer.info().status })), patience])
}

/**
 * Saves a file on the device; an iPhone's user says where, once it is handed to the system's sheet.
 * Resolves with the answer's status; rejects when none came.
 */
export const download = (file: Download): Promise<Downloaded> =>
  Platform.OS === 'android' ? downloadOnAndroid(file) : fetchCopy('shared', file)
