import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { openSettingsDialog } from '@/navigation/openSettingsDialog'
import {
  type ChosenFile,
  pickDocuments,
  pickersNeedPermission,
  pickPictures,
  takeLatePictures,
  toReadable,
} from '@/platform/filePickers'
import { requestIfNeeded } from '@/platform/requestIfNeeded'
import { getState } from '@/store/handle'
import { trackClick } from '@/utils/analytics'
import { formatDate } from '@/utils/dates'
import { MAX_NUMBER_OF_IMAGES, showMaxNumberOfImagesReachedAlert } from './imageLimit'
import type { PickedFile } from './store/imageReducer'

const GALLERY_BOUNDS = { width: 1152, height: 2048 }

/** Names files after the moment. */
export const nameNow = () => `APP_${formatDate(Math.floor(Date.now() / 1000))}`

function described(files: ChosenFile[]): PickedFile[] {
  const name = nameNow()
  return files.map(({ path, mimeType = 'image/jpg' }) => ({
    path,
    mimeType,
    name,
    source: 'picked',
  }))
}

/** Whether the pickers may be opened. If not, the user learns where to allow it. */
async function mayPick() {
  const status = await requestIfNeeded('photos')
  if (status === 'granted' || !pickersNeedPermission) return true
  openSettingsDialog(getLanguage(getState()), 'PHOTOS')
  return false
}

/** Lets the user choose from the phone's pictures. */
export async function openImagePicker(isMultiple: boolean): Promise<PickedFile[]> {
  trackClick({ label: 'camera', action: 'open_gallery' })
  if (!(await mayPick())) return []
  return described(await pickPictures({ isMultiple, bounds: GALLERY_BOUNDS }))
}

/** What the user has chosen there since the phone ended the app. */
export const takeLateChoice = async () => described(await takeLatePictures(GALLERY_BOUNDS))

/** Lets the user choose pictures and PDFs from the phone's files; for a profile picture, one picture. */
export async function openDocumentPicker(isForProfile: boolean): Promise<PickedFile[]> {
  if (!(await mayPick())) return []
  trackClick({ label: 'camera', action: 'open_files' })
  const files = await pickDocuments({ isMultiple: !isForProfile, isPictureOnly: isForProfile })
  if (files.length >= MAX_NUMBER_OF_IMAGES) {
    void showMaxNumberOfImagesReachedAlert()
    return []
  }
  // Every picture is sent under the name of a JPEG. One after the other, for the memory's sake.
  const readable: ChosenFile[] = []
  for (const file of files) readable.push(await toReadable(file))
  return described(readable)
}
