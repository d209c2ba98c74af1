import { File, Paths } from 'expo-file-system'

/** Copies what another app shared into the app's own cache and returns the copy's address. */
export async function copyToCache(source: string, name: string): Promise<string> {
  const copy = new File(Paths.cache, name)
  await new File(source).copy(copy)
  return copy.uri
}
