import type { BiometryKind, RecognitionPrompt } from './biometry'

/** A page recognises nobody. */
export const readBiometry = (): Promise<BiometryKind | undefined> => Promise.resolve(undefined)

export const recogniseUser = (_prompt: RecognitionPrompt): Promise<void> =>
  Promise.reject(new Error('No biometry in a browser'))

export const cancelRecognition = (): Promise<void> => Promise.resolve()
