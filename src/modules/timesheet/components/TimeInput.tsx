import { type ComponentRef, type Ref, useRef, useState } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatTime } from '../timeFormats'
import { NumberField } from './NumberField'
import { Suggestion } from './Suggestion'

/** Hours. */
const QUICK_DURATIONS = [0.5, 1, 7.5, 8]

type TimeInputProps = {
  hours: number
  minutes: number
  onHoursChange: (hours: number) => void
  onMinutesChange: (minutes: number) => void
  editable: boolean
  hideLabel?: boolean
  /** Shows the quick durations. */
  useSuggestions?: boolean
  onSuggestionPress?: (hours: number) => void
}

/** A duration in hours and minutes. The caller keeps the numbers. */
export function TimeInput({
  hours,
  minutes,
  onHoursChange,
  onMinutesChange,
  editable,
  hideLabel = false,
  useSuggestions = false,
  onSuggestionPress,
}: TimeInputProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const colors = useOldThemedColors()
  const hoursBox = useRef<Box>(null)
  const minutesBox = useRef<Box>(null)

  return (
    <View style={styles.column}>
      <View style={styles.row}>
        {!hideLabel && (
          <Text textKey={TEXT.NUMBER_OF_HOURS} style={[styles.label, { color: colors.text }]} />
        )}
        <NumberBox
          ref={hoursBox}
          value={hours}
          unit={language === 'no' ? 't' : 'h'}
          label={translate('LOG_HOUR')}
          returnKeyType="next"
          editable={editable}
          onChange={onHoursChange}
          onFraction={onMinutesChange}
          onFull={() => minutesBox.current?.focus()}
        />
        <NumberBox
          ref={minutesBox}
          value={minutes}
          unit="m"
          label={translate('TIMESHEET_SETTINGS_LUNCH_BREAK_DURATION')}
          returnKeyType="done"
          editable={editable}
          onChange={onMinutesChange}
          onFraction={onMinutesChange}
          onFull={() => minutesBox.current?.blur()}
        />
      </View>
      {useSuggestions && onSuggestionPress && (
        <View style={styles.suggestions}>
          {QUICK_DURATIONS.map(value => (
            <Suggestion
              key={value}
              value={value}
              language={language}
              colors={colors}
              disabled={!editable}
              onSuggestionPress={pressed => {
                // A box that is being typed in would go on showing its text.
                hoursBox.current?.blur()
                minutesBox.current?.blur()
                onSuggestionPress(pressed)
              }}
            />
          ))}
        </View>
      )}
    </View>
  )
}

type Box = ComponentRef<typeof TextInput>

type NumberBoxProps = {
  value: number
  unit: string
  label: string
  returnKeyType: 'next' | 'done'
  editable: boolean
  onChange: (value: number) => void
  /** Minutes that were typed as a part of an hour. */
  onFraction: (minutes: number) => void
  /** Two digits stand, or the return key was pressed. */
  onFull: () => void
  ref: Ref<Box>
}

const read = (text: string) => Number.parseInt(text, 10) || 0

const COMMA = /[.,]/

/** Behind a comma stands a part of an hour: "7,5" is 7 hours and 30 minutes. */
const minutesBehindComma = (text: string) => {
  const part = (text.split(COMMA)[1] ?? '').replace(/\D/g, '')
  return Math.round(Number(`0.${part}`) * 60)
}

function NumberBox({
  value,
  unit,
  label,
  returnKeyType,
  editable,
  onChange,
  onFraction,
  onFull,
  ref,
}: NumberBoxProps) {
  const colors = useOldThemedColors()
  // Only while the box has the focus.
  const [text, setText] = useState<string>()

  const leave = () => {
    // A sign, or whatever else a keyboard has let through, is no part of a duration.
    const digits = read((text ?? '').split(COMMA)[0]!.replace(/\D/g, ''))
    if (text !== undefined && digits !== read(text)) onChange(digits)
    setText(undefined)
  }

  return (
    <>
      <NumberField
        ref={ref}
        isLarge
        value={text ?? formatTime(value)}
        accessibilityLabel={label}
        returnKeyType={returnKeyType}
        editable={editable}
        onFocus={() => setText(formatTime(value))}
        onBlur={leave}
        onChangeText={typed => {
          setText(typed)
          onChange(read(typed))
          // With two digits the focus has moved on, and the comma comes first in the next box.
          if (COMMA.test(typed)) onFraction(minutesBehindComma(typed))
          else if (typed.length > 1) onFull()
        }}
        submitBehavior="submit"
        onSubmitEditing={onFull}
      />
      <Text style={[styles.unit, { color: colors.text_light }]}>{unit}</Text>
    </>
  )
}

const { spacing } = Base

const styles = StyleSheet.create({
  column: { rowGap: spacing.sm },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: Mixins.scale(16) },
  unit: { width: Mixins.scale(18), marginLeft: spacing.xxs, fontSize: Mixins.scale(16) },
  suggestions: { flexDirection: 'row', columnGap: spacing.xs },
})
