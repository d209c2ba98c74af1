import { type ColorValue, Pressable, StyleSheet } from 'react-native'
import { TEXT } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Icon } from '../media/Icon'
import { Base } from '../theme'

type SearchAdornmentProps = { hasText: boolean; color: ColorValue; onClear: () => void }

/** At the right edge of a search field: a sign of what it is for, or the way to empty it. */
export function SearchAdornment({ hasText, color, onClear }: SearchAdornmentProps) {
  const textOf = useEntryText()
  const icon = { iconSet: 'MaterialIcons', size: Base.sizes.icon, color } as const
  if (!hasText) return <Icon {...icon} name="search" />
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={textOf(TEXT.BUTTON_REMOVE)}
      onPress={onClear}
      style={styles.clear}
    >
      <Icon {...icon} name="close" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // A finger needs more room than the glyph.
  clear: { padding: Base.spacing.sm, margin: -Base.spacing.sm },
})
