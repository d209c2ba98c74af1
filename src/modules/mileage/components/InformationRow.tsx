import { FONT_FAMILY } from '@ldg/loomwright-shared'
import { type ComponentRef, useRef } from 'react'
import {
  ActivityIndicator,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native'
import { decorative } from '@/components/access/decorative'
import { useEntryText } from '@/components/hooks/useEntryText'
import { enterField } from '@/components/inputs/enterField'
import { FIELD_FONT_SIZE } from '@/components/inputs/fieldFontSize'
import { useKeyboardAppearance } from '@/components/inputs/useKeyboardAppearance'
import { useSelectAll } from '@/components/inputs/useSelectAll'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { filterTypedNumber } from '@/utils/numbers'

type InformationRowProps = {
  labelKey: TextKey
  value: string
  unitKey: TextKey
  isLoading: boolean
  editable: boolean
  /** Told what is left of a number in the text. */
  onValueChange: (value: string) => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A number with its name and its unit, to be looked at or corrected. */
export function InformationRow({
  labelKey,
  value,
  unitKey,
  isLoading,
  editable,
  onValueChange,
  style,
  testID,
}: InformationRowProps) {
  const { input, text, text_light } = useOldThemedColors()
  const textOf = useEntryText()
  const selectAll = useSelectAll()
  const keyboardAppearance = useKeyboardAppearance()
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  const cell = [styles.cell, { backgroundColor: input.background }]

  const content = () => {
    if (isLoading) return <ActivityIndicator {...decorative} color={text} />
    if (!editable) return <Text style={[styles.value, { color: text }]}>{value}</Text>
    return (
      <TextInput
        {...selectAll}
        ref={field}
        testID={testID}
        accessibilityLabel={textOf(TEXT[labelKey])}
        value={value}
        onChangeText={typed => onValueChange(filterTypedNumber(typed))}
        keyboardType="decimal-pad"
        keyboardAppearance={keyboardAppearance}
        style={[styles.value, { color: text }]}
      />
    )
  }

  return (
    <View style={[styles.row, style]}>
      <View style={[cell, styles.label]}>
        <Text textKey={TEXT[labelKey]} style={[styles.name, { color: text }]} />
      </View>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => enterField(field.current)}
        style={[cell, styles.number]}
      >
        {content()}
        <Text textKey={TEXT[unitKey]} style={[styles.unit, { color: text_light }]} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: Mixins.scale(2), minHeight: Mixins.scale(56) },
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: Base.spacing.sm,
    borderRadius: Mixins.scale(4),
  },
  label: { flex: 5 },
  number: { flex: 4, columnGap: Base.spacing.xs },
  name: { fontSize: Base.fonts.m },
  value: {
    flex: 1,
    minWidth: 0,
    padding: 0,
    textAlign: 'right',
    fontFamily: FONT_FAMILY,
    fontSize: FIELD_FONT_SIZE,
  },
  unit: { fontSize: Base.fonts.s },
})
