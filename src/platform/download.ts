import { Platform } from 'react-native'
import { safeFileName } from './fileName'

export type Download = {
  url: string
  headers: Record<string, string>
  /** With its ending, such as "Faktura 12.pdf". */
  name: string
  mimeType: string
  /** The text of Android's download notification. */
  description: string
}

/** `path` is where the file lies, when the platform tells. */
export type Downloaded = { status: number; path?: string }

const library = async () => (await import('react-native-blob-util')).default

/** Android's download manager saves into the public folder and reports in a notification. */
async function downloadOnAndroid({ url, headers, name, mimeType, description }: Download) {
  const blobs = await library()
  const title = safeFileName(name)
  const path = `${blobs.fs.dirs.LegacyDownloadDir}/${title}`
  const answer = await blobs
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        notification: true,
        mediaScannable: true,
        mime: mimeType,
        title,
        description,
        path,
      },
    })
    .fetch('GET', url, headers)
  return { status: answer.info().status, path }
}

/** A refused download must not take the place of a file saved before, so it is moved when whole. */
async function downloadOnIos({ url, headers, name }: Download): Promise<Downloaded> {
  const blobs = await library()
  const answer = await blobs.config({ fileCache: true }).fetch('GET', url, headers)
  const { status } = answer.info()
  if (status !== 200) {
    answer.flush()
    return { status }
  }
  const path = `${blobs.fs.dirs.DocumentDir}/${safeFileName(name)}`
  if (await blobs.fs.exists(path)) await blobs.fs.unlink(path)
  await blobs.fs.mv(answer.path(), path)
  return { status, path }
}

/** Saves a file on the device. Resolves with the answer's status; rejects when none came. */
export const download = (file: Download): Promise<Downloaded> =>
  Platform.OS === 'android' ? downloadOnAndroid(file) : downloadOnIos(file)

/** Opens a saved file in the iPhone's viewer; Android offers to open it from the notification. */
export const openDocument = async (path: string): Promise<void> => {
  await (await library()).ios.openDocument(path)
}
