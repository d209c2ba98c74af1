import type { PictureName } from './pictures'

/** Has a picture at hand that is shown when there is no network. A phone has all of them. */
export const keepPicture = (_name: PictureName): Promise<void> => Promise.resolve()
