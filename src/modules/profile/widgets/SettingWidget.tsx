import { BORDER_RADIUS, FONT_SIZE, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Text } from '@/components/Text'
import { Touchable } from '@/components/Touchable'
import { useActOnce } from '@/design-system/useActOnce'

type SettingWidgetProps = {
  title: string
  leftIcon: ReactNode
  rightIcon: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  /** May return a promise: until it settles, further presses are ignored. */
  onPress: () => unknown
}

/** A row of the overview that leads somewhere. */
export function SettingWidget({
  title,
  leftIcon,
  rightIcon,
  containerStyle,
  onPress,
}: SettingWidgetProps) {
  const { surface, text } = useThemedColors()
  const press = useActOnce(onPress)
  return (
    <Touchable
      onPress={() => void press()}
      style={[styles.row, { backgroundColor: surface }, containerStyle]}
    >
      {leftIcon}
      <Text numberOfLines={2} style={[styles.title, { color: text }]}>
        {title}
      </Text>
      {rightIcon}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scale(64),
    marginBottom: SPACING.XS,
    paddingHorizontal: SPACING.MD,
    borderRadius: BORDER_RADIUS.XXS,
  },
  title: { flex: 1, marginHorizontal: SPACING.SM, fontSize: FONT_SIZE.XS },
})
