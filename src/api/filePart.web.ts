import type { UploadFile } from './types'

/** A file as one part of a form. */
export async function filePart({ path, name, mimeType }: UploadFile): Promise<Blob> {
  const content = await (await fetch(path)).blob()
  return new File([content], name, { type: mimeType })
}
