import { scale, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import {
  type ColorValue,
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base } from '../theme'

type RowWithIconProps = {
  labelKey?: TextEntry
  /** Wins over `iconName`. */
  svgIcon?: ReactNode
  /** A glyph of the font "MaterialCommunityIcons". */
  iconName?: string
  iconColor?: ColorValue
  isDisabled?: boolean
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

export function RowWithIcon({
  labelKey,
  svgIcon,
  iconName,
  iconColor,
  isDisabled = false,
  onPress,
  style,
  textStyle,
}: RowWithIconProps) {
  const { input, text } = useThemedColors()
  const { width } = useWindowDimensions()
  const color = isDisabled ? input.text_disabled : text
  return (
    <Pressable
      accessibilityRole="button"
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        {
          width: width - 2 * Base.spacing.md,
          backgroundColor: isDisabled ? input.background_disabled : input.background,
        },
        pressed && styles.pressed,
        style,
      ]}
    >
      <Text textKey={labelKey} style={[styles.label, { color }, textStyle]} />
      {svgIcon ??
        (!!iconName && (
          <Icon
            iconSet="MaterialCommunityIcons"
            name={iconName}
            size={Base.sizes.icon}
            color={iconColor ?? color}
            style={styles.icon}
          />
        ))}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    minHeight: scale(56),
    paddingHorizontal: Base.spacing.md,
    borderRadius: scale(4),
  },
  pressed: { opacity: 0.5 },
  label: { flex: 1, fontSize: scale(14) },
  icon: { marginRight: Base.spacing.xxs },
})
