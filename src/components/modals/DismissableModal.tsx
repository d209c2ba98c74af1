import { useThemedColors } from '@ldg/loomwright-shared'
import type { ReactElement } from 'react'
import { Pressable, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Overlay } from '../overlay/Overlay'
import { Colors } from '../theme'

type DismissableModalProps = {
  visible: boolean
  /** What a screen reader calls it. */
  label?: string
  transparent?: boolean
  /** The system's back button. */
  onRequestClose?: () => void
  /** A press beside the content. */
  dismiss: () => void
  /** Dims the screen behind. */
  blurredBackground?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactElement
}

/** A modal that a press beside its content closes. */
export function DismissableModal({
  visible,
  label,
  transparent = false,
  onRequestClose,
  dismiss,
  blurredBackground = false,
  style,
  children,
}: DismissableModalProps) {
  const { background } = useThemedColors()
  return (
    <Overlay isVisible={visible} label={label} onBack={onRequestClose} duration={0}>
      {() => (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={dismiss}
          style={[
            styles.fill,
            !transparent && { backgroundColor: background },
            blurredBackground && styles.dimmed,
          ]}
        >
          <ScrollView directionalLockEnabled style={style} contentContainerStyle={styles.content}>
            <Pressable accessible={false} tabIndex={-1} style={styles.taker}>
              {children}
            </Pressable>
          </ScrollView>
        </Pressable>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1, cursor: 'auto' },
  dimmed: { backgroundColor: Colors.OLD_DEFAULT_COLORS.backdrop },
  content: { flexGrow: 1 },
  taker: { alignSelf: 'center', cursor: 'auto' },
})
