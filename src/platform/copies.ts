import { Share } from 'react-native'
import { safeFileName } from './fileName'
import { inTime, LONGEST_DOWNLOAD } from './longestWait'

/**
 * Copies of the service's documents, which nobody should find later: those that are looked at, those that
 * the user saves, shares or prints, and those that are kept for their thumbnails.
 */
type Purpose = 'viewed' | 'shared' | 'kept'

type Document = { url: string; headers?: Record<string, string>; name: string }

const library = async () => (await import('react-native-blob-util')).default

const folderOf = async (purpose: Purpose) => `${(await library()).fs.dirs.CacheDir}/${purpose}`

/** What is gone already needn't be removed. */
export const forgetCopy = async (path: string) =>
  (await library()).fs.unlink(path).catch(() => undefined)

/** Where a kept copy lies in the cache. */
export const keptName = (url: string) => `kept/${url.replaceAll(/\W+/g, '-')}.pdf`

let lastCopy = 0

/** Reads a document into a copy. One that is refused leaves none. */
export async function fetchCopy(purpose: Purpose, { url, headers, name }: Document) {
  const path = `${await folderOf(purpose)}/${++lastCopy}/${safeFileName(name)}`
  const request = (await library()).config({ path }).fetch('GET', url, headers)
  try {
    const { status } = (await inTime(request, LONGEST_DOWNLOAD)).info()
    if (status === 200) return { status, path }
    await forgetCopy(path)
    return { status }
  } catch (failure) {
    void request.cancel()
    await forgetCopy(path)
    throw failure
  }
}

/** For those that an ended app has left, or whose time is over. */
export const forgetCopies = async (purpose: Purpose) => forgetCopy(await folderOf(purpose))

/** Hands a copy to the system's sheet, with which it goes. */
export async function shareCopy(path: string): Promise<void> {
  try {
    await Share.share({ url: encodeURI(`file://${path}`) })
  } finally {
    await forgetCopy(path)
  }
}
