import { Directory, File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'

/** Copies what another app shared into the app's own cache and returns the copy's address. */
export async function copyToCache(source: string, name: string): Promise<string> {
  const copy = new File(Paths.cache, name)
  await new File(source).copy(copy)
  return copy.uri
}

/**
 * Takes a file off the phone that nobody needs any more. What another Android app shares may be its
 * only copy; everything else that the app works with is the app's own.
 */
export function removeFile(uri: string): void {
  if (Platform.OS === 'android' && !uri.startsWith(Paths.cache.uri)) return
  try {
    new File(uri).delete()
  } catch {
    // What is gone already needn't be removed.
  }
}

/** Where the camera, the pickers and the work on pictures write. */
const FOLDERS = ['Camera', 'DocumentPicker', 'ImageManipulator', 'ImagePicker']

/** Takes away what an ended app has left there. */
export function removeLeftFiles(): void {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name)
    if (folder.exists) folder.delete()
  }
}
