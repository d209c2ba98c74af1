export type CropperOptions = {
  imagePath: string
  doneButtonTitle: string
  cancelButtonTitle: string
  toolbarTitle: string
  /** The picture was cropped before. */
  isCropped: boolean
  /** Offers a square, as for a profile picture. */
  isSquareDefaultAspectRatio: boolean
}

export type CroppedImage = {
  imagePath: string
  /** The user took the frame that was offered. */
  croppedAutomatically: boolean
}

/** "unexpected_error": the picture could not be opened. "save_failed": the cut one not be saved. */
type CropperErrorCode = 'user_cancelled' | 'unexpected_error' | 'save_failed'

export class CropperError extends Error {
  code: CropperErrorCode

  constructor(code: CropperErrorCode, cause?: unknown) {
    super(`Cropper: ${code}`, { cause })
    this.name = 'CropperError'
    this.code = code
  }
}

export type CropRequest = {
  options: CropperOptions
  finish: (image: CroppedImage) => void
  fail: (error: CropperError) => void
}

type Host = (request: CropRequest) => void

let host: Host | undefined

/** Told by the screen that draws the cropper. Returns the way to take it back. */
export function setCropperHost(next: Host): () => void {
  host = next
  return () => {
    if (host === next) host = undefined
  }
}

export const LdgCropper = {
  /** Lets the user choose a part of a picture; rejects with a `CropperError`. */
  openCropper: (options: CropperOptions): Promise<CroppedImage> =>
    new Promise((resolve, reject) => {
      if (host) host({ options, finish: resolve, fail: reject })
      else reject(new CropperError('unexpected_error'))
    }),
}
