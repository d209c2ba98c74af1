/** The pictures that are shown by name. */
export type PictureName = string
