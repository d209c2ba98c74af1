import type { PictureName } from './pictures'

/** Has a picture at hand before it is shown: then there may be no network, or no time. A phone has all of them. */
export const keepPicture = (_name: PictureName): Promise<void> => Promise.resolve()
