import { ScrollView, type ScrollViewProps } from 'react-native'

/** A scroll view as large as its room that keeps the field in use clear of the keyboard. */
export const KeyboardScrollView = (props: ScrollViewProps) => (
  <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" {...props} />
)
