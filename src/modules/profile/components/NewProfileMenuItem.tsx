import { BORDER_RADIUS, FONT_SIZE, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { useActOnce } from '@/design-system/useActOnce'

export type NewProfileMenuItemProps = {
  title: string
  leftIcon?: ReactNode
  rightIcon?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** May return a promise: until it settles, further presses are ignored. */
  onPress: () => unknown
}

/** A card that leads on. */
export function NewProfileMenuItem({
  title,
  leftIcon,
  rightIcon,
  containerStyle,
  onPress,
}: NewProfileMenuItemProps) {
  const { surface, text } = useThemedColors()
  const press = useActOnce(onPress)
  return (
    <Touchable
      onPress={() => void press()}
      style={[styles.card, { backgroundColor: surface }, containerStyle]}
    >
      {leftIcon}
      <Text style={[styles.title, { color: text }]}>{title}</Text>
      {rightIcon}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING.SM,
    minHeight: scale(64),
    paddingHorizontal: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
  title: { flex: 1, fontSize: FONT_SIZE.XS },
})
