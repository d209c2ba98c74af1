/*
 * Draws a pill-shaped button that offers a fixed number of hours and hands that number back when
 * pressed. It keeps no state: the caller supplies the value, language and background color, and
 * only the theme is read from the store, to settle the color of the text.
 */
import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Base, Colors, Mixins, type OldThemedColorSet } from '@/components/theme'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatHoursToTimeWithSymbol } from '../timeFormats'

type SuggestionProps = {
  /** Hours. */
  value: number
  language: string
  colors: OldThemedColorSet
  /**
   * Blocks the press and also dims the pill.
   */
  disabled: boolean
  /**
   * Gets the plain number of hours and not the formatted text: a pill for 7.5 hands back 7.5 in
   * any language.
   */
  onSuggestionPress: (value: number) => void
}

/** A duration that is chosen with one press. */
export function Suggestion({
  value,
  language,
  colors,
  disabled,
  onSuggestionPress,
}: SuggestionProps) {
  const isDark = useAppSelector(themeSelector) === 'dark'
  const color = isDark ? Colors.oldThemedColors.dark.title : PALETTE.WHITE
  return (
    <Touchable
      disabled={disabled}
      onPress={() => onSuggestionPress(value)}
      style={[
        styles.pill,
        { backgroundColor: colors.timesheet.primary },
        disabled && styles.disabled,
      ]}
    >
      <Text style={[styles.text, { color }]}>{formatHoursToTimeWithSymbol(value, language)}</Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  pill: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: Mixins.scale(10),
    borderRadius: Base.spacing.lg,
  },
  disabled: { opacity: 0.3 },
  text: { fontSize: Mixins.scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
})
