import { File, Paths } from 'expo-file-system'

export type UploadFile = { path: string; name: string; mimeType: string }

/** A file as a part of a form. The phone's networking reads it itself. */
export const filePart = ({ path, name, mimeType }: UploadFile): Promise<Blob> =>
  // The toolkit's form takes this record; its types know only the browser's form.
  Promise.resolve({ uri: path, name, type: mimeType } as unknown as Blob)

/** Copies what another app shared into the app's own cache and returns the copy's address. */
export async function copyToCache(source: string, name: string): Promise<string> {
  const copy = new File(Paths.cache, name)
  await new File(source).copy(copy)
  return copy.uri
}
