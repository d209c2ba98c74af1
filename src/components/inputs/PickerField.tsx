import { FONT_SIZE, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { useEntryText } from '../hooks/useEntryText'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { FieldTexts } from './FieldTexts'
import { GenericPicker, type PickerOption } from './GenericPicker'

type PickerFieldProps = {
  labelKey: TextEntry
  data: PickerOption[]
  value?: string
  /** Where the wheel begins while there is no value. */
  start: string
  /** What the field shows; nothing for an empty one. */
  text?: string
  onChange: (value: string) => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A form field for a month, a year or another of the few periods that it offers. */
export function PickerField({
  labelKey,
  data,
  value,
  start,
  text,
  onChange,
  style,
  testID,
}: PickerFieldProps) {
  const colors = useThemedColors()
  const oldColors = useOldThemedColors()
  const label = useEntryText()(labelKey)
  const [turnedTo, setTurnedTo] = useState(value)
  // The value may move on by itself, and the pickers tell only what differs from here.
  const [lastValue, setLastValue] = useState(value)
  if (value !== lastValue) {
    setLastValue(value)
    setTurnedTo(value)
  }

  return (
    <GenericPicker
      label={label}
      data={data}
      selected={turnedTo || start}
      onTurn={setTurnedTo}
      onChoose={onChange}
      testID={testID}
      style={[styles.field, { backgroundColor: oldColors.input.background }, style]}
    >
      <FieldTexts
        label={label}
        value={text}
        labelColor={oldColors.input.label}
        valueColor={oldColors.title}
        emptyLabelSize={Mixins.scale(14)}
        valueStyle={styles.value}
      />
      <Icon
        iconSet="MaterialCommunityIcons"
        name="calendar-range"
        size={Base.sizes.icon}
        color={colors.icon}
      />
    </GenericPicker>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Mixins.scale(56),
    borderRadius: Mixins.scale(4),
    paddingHorizontal: SPACING.SM,
  },
  value: { fontSize: FONT_SIZE.XS, letterSpacing: 0 },
})
