import type { ImagePickerAsset } from 'expo-image-picker'
import { Platform } from 'react-native'
import { type PictureBounds, shrinkPicture } from './shrinkPicture'

export type ChosenFile = {
  /** Where the app's own copy lies. */
  path: string
  /** With its extension, as far as the picker tells it. */
  name?: string
  mimeType?: string
}

type Choice = { isMultiple?: boolean }

/** Larger than any photo. */
const WHOLE = { width: 10_000, height: 10_000 }

/** Android's pickers open only with the right to the phone's pictures. */
export const pickersNeedPermission = Platform.OS === 'android'

const KEPT = new Set(['image/jpeg', 'image/png'])

/** Larger pictures are shrunk. */
async function fit(
  pictures: ImagePickerAsset[] | null | undefined,
  bounds: PictureBounds,
): Promise<ChosenFile[]> {
  const files: ChosenFile[] = []
  // One after the other: side by side they would need the memory of all.
  for (const { uri, fileName, mimeType = '', width, height } of pictures ?? []) {
    const name = fileName ?? undefined
    const isSmall = width <= bounds.width && height <= bounds.height
    if (isSmall && KEPT.has(mimeType)) files.push({ path: uri, name, mimeType })
    else {
      const isPng = mimeType === 'image/png'
      const path = await shrinkPicture(uri, bounds, { quality: 1, isPng })
      files.push({ path, name, mimeType: isPng ? mimeType : 'image/jpeg' })
    }
  }
  return files
}

/** Lets the user choose from the phone's pictures; nothing when he cancels. */
export async function pickPictures({
  isMultiple = false,
  bounds,
}: Choice & { bounds: PictureBounds }): Promise<ChosenFile[]> {
  const { launchImageLibraryAsync } = await import('expo-image-picker')
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: isMultiple,
    selectionLimit: isMultiple ? 0 : 1,
    quality: 1,
  })
  return fit(assets, bounds)
}

/** What was chosen after Android had ended the app behind the picker. It is told once. */
export async function takeLatePictures(bounds: PictureBounds): Promise<ChosenFile[]> {
  if (Platform.OS !== 'android') return []
  const { getPendingResultAsync } = await import('expo-image-picker')
  const result = await getPendingResultAsync()
  return fit(result && 'assets' in result ? result.assets : [], bounds)
}

/** A copy that others can show of a photo of an iPhone's own kind; any other file stays as it is. */
export async function toReadable(file: ChosenFile): Promise<ChosenFile> {
  if (!file.mimeType?.startsWith('image/hei')) return file
  const path = await shrinkPicture(file.path, WHOLE, { quality: 1 })
  return { ...file, path, mimeType: 'image/jpeg' }
}

/** Lets the user choose pictures and PDFs from the phone's files; nothing when he cancels. */
export async function pickDocuments({
  isMultiple = false,
  isPictureOnly = false,
}: Choice & { isPictureOnly?: boolean } = {}): Promise<ChosenFile[]> {
  const { getDocumentAsync } = await import('expo-document-picker')
  const { assets } = await getDocumentAsync({
    type: isPictureOnly ? 'image/*' : ['image/*', 'application/pdf'],
    multiple: isMultiple,
    base64: false,
  })
  return (assets ?? []).map(({ uri, name, mimeType }) => ({ path: uri, name, mimeType }))
}
