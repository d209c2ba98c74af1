import { selectAllowSaveImage } from '@/modules/profile/store/settingsSelectors'
import { saveToAlbum } from '@/platform/photoAlbum'
import { requestIfNeeded } from '@/platform/requestIfNeeded'
import { getState } from '@/store/handle'
import { logger } from '@/utils/logger'
import { getFiles, getIsFromCamera } from './store/imageReducer'

const ALBUM = 'Ledgora'

/** A second try to send a file doesn't copy it again. */
const saved = new Set<string>()

/** Copies a file into the app's album of the phone's photo library, if the user lets the app do so. */
export async function saveToCameraRoll(path: string): Promise<void> {
  if (!selectAllowSaveImage(getState()) || saved.has(path)) return
  if ((await requestIfNeeded('photos')) !== 'granted') return
  await saveToAlbum(path, ALBUM)
  saved.add(path)
}

/**
 * Copies the photos among the kept files into the album, one after the other: at once, each would ask
 * for the permission and make an album of its own. A failure never stops the upload.
 */
export async function savePhotos(): Promise<void> {
  if (!getIsFromCamera(getState())) return
  for (const { path } of getFiles(getState()).filter(({ source }) => !source)) {
    try {
      await saveToCameraRoll(path)
    } catch (failure) {
      logger.log.error(failure)
    }
  }
}
