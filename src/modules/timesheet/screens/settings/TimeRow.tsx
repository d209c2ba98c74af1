import { useState } from 'react'
import { ActivityIndicator } from 'react-native'
import { decorative } from '@/components/access/decorative'
import { Touchable } from '@/components/buttons/Touchable'
import { DateTimePicker, type DateTimePickerProps } from '@/components/inputs/DateTimePicker'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { settingsStyles } from './settingsStyles'

type TimeRowProps = Pick<DateTimePickerProps, 'displayAndroid'> & {
  label: TextKey
  /** "HH:mm" */
  time: string
  disabled: boolean
  isLoading?: boolean
  onChange: (time: string) => void
}

/** A time of day, which a press changes. */
export function TimeRow({
  label,
  time,
  disabled,
  isLoading = false,
  displayAndroid,
  onChange,
}: TimeRowProps) {
  const { text, timesheet } = useOldThemedColors()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Touchable
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={[settingsStyles.row, disabled && settingsStyles.disabled]}
      >
        <Text textKey={TEXT[label]} style={[settingsStyles.label, { color: text }]} />
        {isLoading ? (
          <ActivityIndicator {...decorative} size="small" color={timesheet.primary} />
        ) : (
          <Text style={[settingsStyles.value, { color: timesheet.primary }]}>{time}</Text>
        )}
      </Touchable>
      <DateTimePicker
        visible={isOpen}
        mode="time"
        date={time}
        minuteInterval={15}
        displayAndroid={displayAndroid}
        onRequestClose={() => setOpen(false)}
        onChangeDate={chosen => {
          setOpen(false)
          onChange(chosen)
        }}
      />
    </>
  )
}
