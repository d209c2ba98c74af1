import { useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { useEntryText } from '@/components/hooks/useEntryText'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { circle } from '@/design-system/circle'
import { Pressable } from '@/design-system/components/Pressable'
import type { TextEntry } from '@/i18n/texts'

type RouteButtonProps = {
  label: TextEntry
  /** Of the font "MaterialCommunityIcons". */
  glyph: string
  isOn?: boolean
  disabled: boolean
  onPress: () => void
  testID: string
}

/** A round button beside the route. */
export function RouteButton({ label, glyph, isOn = false, ...press }: RouteButtonProps) {
  const { input, primary, icon } = useThemedColors()
  const textOf = useEntryText()
  const background = press.disabled ? input.background_disabled : input.background
  const color = press.disabled ? input.text_disabled : icon
  return (
    <Pressable
      {...press}
      role="button"
      aria-label={textOf(label)}
      aria-pressed={isOn}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: isOn ? primary : background },
        pressed && styles.pressed,
      ]}
    >
      <Icon
        iconSet="MaterialCommunityIcons"
        name={glyph}
        size={Base.sizes.icon}
        color={isOn ? 'white' : color}
      />
    </Pressable>
  )
}

const SIZE = Mixins.scale(44)

const styles = StyleSheet.create({
  button: circle(SIZE),
  pressed: { opacity: 0.5 },
})
