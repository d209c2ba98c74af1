import { Platform } from 'react-native'
import {
  cancelRecognition,
  readBiometry,
  recogniseUser,
  type RecognitionPrompt,
} from '../platform/biometry'

// The kind is stored with the session, so these stay what they are. None counts as false.
const NONE = ''
const TOUCH_ID = 'TOUCH_ID'
const FACE_ID = 'FACE_ID'

export type BiometryType = typeof NONE | typeof TOUCH_ID | typeof FACE_ID

type Options = Required<RecognitionPrompt>

export const LdgLocalAuthentication = {
  NONE,
  TOUCH_ID,
  FACE_ID,

  /** The kind of biometry that the phone offers and its user has set up; rejects without any. */
  isEnrolled: async (): Promise<BiometryType> => {
    const kind = await readBiometry()
    if (!kind) throw new Error('No biometry on this device')
    return kind === 'face' ? FACE_ID : TOUCH_ID
  },

  /** Resolves when the user was recognised; rejects when he cancelled or was not. */
  authenticate: (options: Options): Promise<void> =>
    // An iPhone's prompt has one line of text.
    recogniseUser(Platform.OS === 'ios' ? { description: options.description } : options),

  /** An iPhone's prompt goes away by itself. */
  cancelAuthentication: (): Promise<void> =>
    Platform.OS === 'ios' ? Promise.resolve() : cancelRecognition(),
} as const
