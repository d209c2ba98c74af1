import type { ComponentProps } from 'react'
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native'

/** Android brings the field into view by itself once there is less room. */
export const KeyboardScrollView = (props: ComponentProps<typeof ScrollView>) => (
  <KeyboardAvoidingView behavior="padding" style={styles.room}>
    <ScrollView keyboardShouldPersistTaps="handled" {...props} />
  </KeyboardAvoidingView>
)

const styles = StyleSheet.create({ room: { flex: 1 } })
