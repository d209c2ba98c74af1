import { PALETTE } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Base, Mixins } from '@/components/theme'
import { circle } from '@/design-system/circle'
import type { TextEntry } from '@/i18n/texts'

type RoundButtonProps = {
  label: TextEntry
  /** A drawing. */
  children: ReactNode
  disabled?: boolean
  onPress: () => void
}

/** How its drawing looks. */
export const roundIcon = {
  width: Base.sizes.icon,
  height: Base.sizes.icon,
  fill: PALETTE.WHITE,
}

/** One of the buttons that lie over the camera's picture. */
export function RoundButton({ label, children, disabled = false, onPress }: RoundButtonProps) {
  const textOf = useEntryText()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={textOf(label)}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, (pressed || disabled) && styles.faint]}
    >
      {children}
    </Pressable>
  )
}

const SIZE = Mixins.scale(44)

const styles = StyleSheet.create({
  button: {
    ...circle(SIZE),
    // The picture below may be as light as the drawing.
    backgroundColor: `${PALETTE.BLACK}80`,
  },
  faint: { opacity: 0.5 },
})
