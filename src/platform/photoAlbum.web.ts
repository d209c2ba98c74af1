/** A browser has no photo library; the picture stays with the app. */
export const saveToAlbum = (_path: string, _albumName: string): Promise<void> => Promise.resolve()
