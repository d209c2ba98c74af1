import type { ComponentProps } from 'react'
import { ScrollView } from 'react-native'

/** A scroll view as large as its room that keeps the field in use clear of the keyboard. */
export const KeyboardScrollView = (props: ComponentProps<typeof ScrollView>) => (
  <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" {...props} />
)
