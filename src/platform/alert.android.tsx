import { Modal, Pressable, StyleSheet, View } from 'react-native'
import type { AlertButton, AlertColors, AlertHostProps, AlertOptions } from './alert'
import { AlertCard } from './AlertCard'
import { alert, dismiss, leave, useDialog } from './alertQueue'

export type { AlertButton, AlertColors, AlertHostProps, AlertOptions }
export { alert }

/**
 * Draws the dialogs; stands once, at the app's root. Android's own can't be taken away, as the lock
 * needs it, and a second one takes the first away unanswered.
 */
export function AlertHost({ colors, isLocked }: AlertHostProps) {
  const dialog = useDialog(isLocked)
  if (!dialog) return null
  return (
    <Modal
      key={dialog.id}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      onRequestClose={() => leave(dialog)}
    >
      <Pressable aria-hidden style={styles.backdrop} onPress={() => dismiss(dialog)} />
      <View style={styles.place}>
        <AlertCard dialog={dialog} colors={colors} />
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    pointerEvents: 'box-none',
  },
})
