/*
 * Shows a label and a time beside a clock icon and lets the user change the time in a picker.
 * Whether the picker is open is the only state kept here. The time belongs to the caller: it goes
 * to the picker as given, and a new one shows only after the caller has taken it from `onChange`
 * and passed it back down.
 */
import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { DateTimePicker } from '@/components/inputs/DateTimePicker'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'

type TimeFieldProps = {
  label: string
  /** "HH:mm" */
  time: string
  /**
   * Keeps the picker from being opened. One that is open already stays open.
   */
  disabled: boolean
  onChange: (time: string) => void
  testID?: string
}

/** A time of day that opens its picker. */
export function TimeField({ label, time, disabled, onChange, testID }: TimeFieldProps) {
  const colors = useOldThemedColors()
  // Only `onRequestClose` sets this back to false; `onChange` alone does not close the picker.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Touchable
        testID={testID}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={[styles.field, disabled && styles.disabled]}
      >
        <Icon
          iconSet="MaterialCommunityIcons"
          name="clock-outline"
          size={Base.sizes.icon_small}
          color={colors.icon_light}
        />
        <View>
          <Text style={[styles.label, { color: colors.input.label }]}>{label}</Text>
          <Text style={[styles.time, { color: colors.input.text }]}>{time}</Text>
        </View>
      </Touchable>
      <DateTimePicker
        mode="time"
        visible={isOpen}
        date={time}
        onRequestClose={() => setOpen(false)}
        onChangeDate={onChange}
      />
    </>
  )
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Base.spacing.sm,
    paddingVertical: Base.spacing.xs,
    paddingHorizontal: Base.spacing.sm,
  },
  disabled: { opacity: 0.3 },
  label: { fontSize: Mixins.scale(12) },
  time: { fontSize: Mixins.scale(20), fontWeight: FONT_WEIGHT.MEDIUM },
})
