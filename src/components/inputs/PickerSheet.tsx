import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { Animated, type ColorValue, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TEXT } from '@/i18n/texts'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { useReducedMotion } from '../hooks/useReducedMotion'
import { FittingScrollView } from '../layout/FittingScrollView'
import { Text } from '../layout/Text'
import { Backdrop } from '../overlay/Backdrop'
import { edge } from '../overlay/edge'
import { Overlay } from '../overlay/Overlay'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type PickerSheetProps = {
  isVisible: boolean
  onCancel: () => void
  onConfirm: () => void
  label?: string
  /** Behind the picker. */
  backgroundColor: ColorValue
  radius?: number
  buttonHeight?: number
  /** The picker. */
  children: ReactNode
}

/** Two panels at the bottom of the screen: a picker with its confirm button, and a cancel button. */
export function PickerSheet({
  isVisible,
  onCancel,
  onConfirm,
  label,
  backgroundColor,
  radius = 13,
  buttonHeight = 57,
  children,
}: PickerSheetProps) {
  const colors = useOldThemedColors()
  const isDark = useAppSelector(themeSelector) === 'dark'
  const insets = useSafeAreaInsets()
  const isStill = useReducedMotion()

  const panel = [styles.panel, edge(colors.border), { borderRadius: radius }]
  const button = [styles.button, { height: buttonHeight, backgroundColor: colors.background }]
  const text = [styles.text, { color: isDark ? colors.title : colors.timesheet.primary }]

  return (
    <Overlay isVisible={isVisible} onBack={onCancel} label={label}>
      {progress => {
        const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [600, 0] })
        return (
          <>
            <Backdrop progress={progress} onPress={onCancel} />
            <View
              pointerEvents="box-none"
              style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
            >
              <Animated.View
                style={[
                  styles.panels,
                  isStill ? { opacity: progress } : { transform: [{ translateY }] },
                ]}
              >
                <View style={[panel, styles.picker, { backgroundColor }]}>
                  <FittingScrollView>{children}</FittingScrollView>
                  <Pressable
                    testID="PickDateTouchableOpacity"
                    accessibilityRole="button"
                    onPress={onConfirm}
                    style={[button, styles.confirm, { borderColor: colors.border }]}
                  >
                    <Text textKey={TEXT.CONFIRM} style={text} />
                  </Pressable>
                </View>
                <View style={panel}>
                  <Pressable
                    testID="CancelButton"
                    accessibilityRole="button"
                    onPress={onCancel}
                    style={button}
                  >
                    <Text textKey={TEXT.BUTTON_CANCEL} style={[text, styles.medium]} />
                  </Pressable>
                </View>
              </Animated.View>
            </View>
          </>
        )
      }}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  panels: { flexShrink: 1, padding: Base.spacing.xs, gap: Base.spacing.xs },
  panel: { overflow: 'hidden' },
  picker: { flexShrink: 1 },
  button: { alignItems: 'center', justifyContent: 'center' },
  confirm: { borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontSize: Mixins.scale(20), textAlign: 'center' },
  medium: { fontWeight: FONT_WEIGHT.MEDIUM },
})
