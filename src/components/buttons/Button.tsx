import type { ReactNode } from 'react'
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import {
  type ButtonColorPair,
  type ButtonSize,
  type ButtonType,
  getButtonReach,
} from '@/design-system/components/buttonLook'
import { Pressable } from '@/design-system/components/Pressable'
import { useLegacyThemedColors as useThemedColors } from '@/design-system/theme'
import { useActOnce } from '@/design-system/useActOnce'
import type { TextEntry } from '@/i18n/texts'
import { decorative } from '../access/decorative'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon, type IconSet } from '../media/Icon'
import { buildButtonStyles, buildStyles } from './buttonStyles'

export type ButtonProps = {
  /** Wins over `title`. */
  titleKey?: TextEntry
  title?: string
  type?: ButtonType
  size?: ButtonSize
  disabled?: boolean
  /** Shows a spinner in place of the content. The button still takes presses unless `disabled`. */
  loading?: boolean
  icon?: { name: string; size: number; iconSet: IconSet }
  /** A drawing in place of `icon`. */
  svgIcon?: ReactNode
  uppercase?: boolean
  /** While the work that it returns is running, further presses do nothing. */
  onPress?: () => unknown
  testID?: string
  accessibilityLabel?: string
  containerStyle?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
  buttonTextStyle?: StyleProp<TextStyle>
  disabledStyle?: StyleProp<ViewStyle>
  buttonColor?: ButtonColorPair
}

export function Button({
  titleKey,
  title,
  type = 'primary',
  size = 'large',
  disabled = false,
  loading = false,
  icon,
  svgIcon,
  uppercase,
  onPress,
  testID,
  accessibilityLabel,
  containerStyle,
  buttonStyle,
  buttonTextStyle,
  disabledStyle,
  buttonColor,
}: ButtonProps) {
  const colors = useThemedColors()
  const textOf = useEntryText()
  const press = useActOnce(onPress)

  return (
    <View style={containerStyle}>
      <Pressable
        role="button"
        // The spinner says nothing, so the hidden title keeps naming the button.
        aria-label={accessibilityLabel ?? textOf(titleKey, title)}
        aria-busy={loading}
        testID={testID}
        disabled={disabled}
        hitSlop={getButtonReach(size, type)}
        onPress={() => void press()}
        style={({ pressed }) => [
          buildButtonStyles(colors, pressed, type, size, disabled, buttonColor),
          buttonStyle,
          disabled && disabledStyle,
        ]}
      >
        {({ pressed }) => {
          const styles = buildStyles(colors, pressed, type, disabled, buttonColor)
          return (
            <>
              <Text
                textKey={titleKey}
                uppercase={uppercase}
                numberOfLines={1}
                style={[styles.title, buttonTextStyle, loading && states.hidden]}
              >
                {title}
              </Text>
              {loading ? (
                <ActivityIndicator
                  {...decorative}
                  size="small"
                  color={styles.title.color}
                  style={StyleSheet.absoluteFill}
                />
              ) : (
                (svgIcon ??
                (icon && <Icon {...icon} color={styles.title.color} style={styles.icon} />))
              )}
            </>
          )
        }}
      </Pressable>
    </View>
  )
}

// The title keeps its room, so that the button doesn't shrink under the finger.
const states = StyleSheet.create({ hidden: { opacity: 0 } })
