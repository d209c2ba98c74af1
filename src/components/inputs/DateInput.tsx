import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { getDisplayDate } from '@/utils/dates'
import { useEntryText } from '../hooks/useEntryText'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { DateTimePicker } from './DateTimePicker'
import { FieldTexts } from './FieldTexts'

type DateInputProps = {
  /** "YYYY-MM-DD" */
  date?: string
  label?: string
  /** Wins over `label`. */
  labelKey?: TextEntry
  onChangeDate: (date: string) => void
  onDatePickerOpen?: () => void
  isDueDate?: boolean
  errorKey?: TextEntry
  disabled?: boolean
  readOnly?: boolean
  testID?: string
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/** A form field that shows a date and opens the picker to choose another. */
export function DateInput({
  date,
  label,
  labelKey,
  onChangeDate,
  onDatePickerOpen,
  isDueDate = false,
  errorKey,
  disabled = false,
  readOnly = false,
  testID,
  style,
  containerStyle,
}: DateInputProps) {
  const colors = useOldThemedColors()
  const textOf = useEntryText()
  const [isOpen, setOpen] = useState(false)
  const labelColor = errorKey ? colors.error : colors.input.label

  return (
    <View style={containerStyle}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        disabled={disabled || readOnly}
        onPress={() => {
          onDatePickerOpen?.()
          setOpen(true)
        }}
        style={[
          styles.row,
          { backgroundColor: colors.input.background },
          errorKey && [styles.rowWithError, { borderBottomColor: colors.error }],
          style,
        ]}
      >
        <FieldTexts
          label={textOf(labelKey, label)}
          value={date && getDisplayDate(date)}
          isValueFitting
          labelColor={disabled ? colors.disabled : labelColor}
          valueColor={disabled ? colors.disabled : colors.input.text}
        />
        <Icon
          iconSet="MaterialCommunityIcons"
          name={isDueDate ? 'calendar-clock' : 'calendar-range'}
          size={Base.sizes.icon}
          color={disabled ? colors.disabled : colors.icon}
        />
      </Pressable>
      {errorKey && <Text textKey={errorKey} style={[styles.error, { color: colors.error }]} />}
      <DateTimePicker
        visible={isOpen}
        date={date}
        onRequestClose={() => setOpen(false)}
        onChangeDate={onChangeDate}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: Mixins.scale(56),
    paddingHorizontal: Base.spacing.sm,
    borderTopLeftRadius: Mixins.scale(4),
    borderTopRightRadius: Mixins.scale(4),
  },
  rowWithError: { borderBottomWidth: 2 },
  error: {
    fontSize: Mixins.scale(12),
    marginTop: Base.spacing.xxs,
    marginHorizontal: Base.spacing.sm,
  },
})
