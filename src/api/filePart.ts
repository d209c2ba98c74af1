import type { UploadFile } from './types'

/** A file as one part of a form: the phone's networking reads it by itself. */
export const filePart = ({ path, name, mimeType }: UploadFile): Promise<Blob> =>
  Promise.resolve({ uri: path, name, type: mimeType } as unknown as Blob)
