export type BiometryKind = 'fingerprint' | 'face'

export type RecognitionPrompt = {
  description: string
  title?: string
  cancelButtonText?: string
}

const library = () => import('expo-local-authentication')

/** What the phone offers and its user has set up; undefined without any. */
export async function readBiometry(): Promise<BiometryKind | undefined> {
  const biometry = await library()
  if (!(await biometry.isEnrolledAsync())) return undefined
  const kinds = await biometry.supportedAuthenticationTypesAsync()
  // A phone with both shows the fingerprint first.
  if (kinds.includes(biometry.AuthenticationType.FINGERPRINT)) return 'fingerprint'
  return kinds.length ? 'face' : undefined
}

/** Resolves when the user was recognised; rejects when he cancelled or was not. */
export async function recogniseUser(prompt: RecognitionPrompt): Promise<void> {
  const { title, description, cancelButtonText } = prompt
  const result = await (
    await library()
  ).authenticateAsync({
    promptMessage: title ?? description,
    ...(title && { promptDescription: description }),
    ...(cancelButtonText && { cancelLabel: cancelButtonText }),
    // The app has a PIN code of its own to fall back on.
    disableDeviceFallback: true,
    fallbackLabel: '',
  })
  if (!result.success) throw new Error(`Not recognised: ${result.error}`)
}

/** Takes the prompt away; only Android's needs it. */
export const cancelRecognition = async (): Promise<void> => (await library()).cancelAuthenticate()
