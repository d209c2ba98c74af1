import { PALETTE } from '@ldg/loomwright-shared'
import { Pressable, StyleSheet, View } from 'react-native'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Mixins } from '@/components/theme'
import { TAKE_PHOTO } from '../texts'

type ShutterButtonProps = { disabled: boolean; onPress: () => void }

/** A white disc in a white ring. */
export function ShutterButton({ disabled, onPress }: ShutterButtonProps) {
  const textOf = useEntryText()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={textOf(TAKE_PHOTO)}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.ring, disabled && styles.faint, pressed && styles.pressed]}
    >
      <View style={styles.disc} />
    </Pressable>
  )
}

const SIZE = Mixins.scale(72)

const styles = StyleSheet.create({
  ring: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: Mixins.scale(4),
    borderColor: PALETTE.WHITE,
    padding: Mixins.scale(4),
  },
  disc: { flex: 1, borderRadius: SIZE / 2, backgroundColor: PALETTE.WHITE },
  faint: { opacity: 0.5 },
  pressed: { transform: [{ scale: 0.92 }] },
})
