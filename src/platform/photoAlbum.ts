/** Copies a picture into an album of the phone's photo library, which is made when it is missing. */
export async function saveToAlbum(path: string, albumName: string): Promise<void> {
  const { Album, Asset } = await import('expo-media-library')
  const album = await Album.get(albumName)
  if (album) await Asset.create(path, album)
  else await Album.create(albumName, [path])
}
