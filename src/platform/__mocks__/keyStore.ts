/** The phone's key store. "silent" answers nothing. */
export const mockKeyStore = { text: null as string | null, isSilent: false }

async function answer<Result>(work: () => Result): Promise<Result> {
  if (mockKeyStore.isSilent) throw new Error('The key store does not answer')
  return work()
}

export const readKeyStore = () => answer(() => mockKeyStore.text)
export const writeKeyStore = (text: string) => answer(() => void (mockKeyStore.text = text))
export const clearKeyStore = () => answer(() => void (mockKeyStore.text = null))
