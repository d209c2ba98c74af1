import { KeyboardAvoidingView, ScrollView, type ScrollViewProps, StyleSheet } from 'react-native'

/** Android brings the field into view by itself once there is less room. */
export const KeyboardScrollView = (props: ScrollViewProps) => (
  <KeyboardAvoidingView behavior="padding" style={styles.room}>
    <ScrollView keyboardShouldPersistTaps="handled" {...props} />
  </KeyboardAvoidingView>
)

const styles = StyleSheet.create({ room: { flex: 1 } })
