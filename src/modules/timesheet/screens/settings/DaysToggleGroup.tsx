import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import type { NotificationsDays, Weekday } from '../../store/records'

/** In the order of the week. */
export const Days: Record<Weekday, Weekday> = {
  MO: 'MO',
  TU: 'TU',
  WE: 'WE',
  TH: 'TH',
  FR: 'FR',
  SA: 'SA',
  SU: 'SU',
}
const WEEK = Object.keys(Days)
const A_MONDAY = '2024-01-01'

type DaysToggleGroupProps = {
  options: Weekday[]
  activeItems: Partial<NotificationsDays>
  onToggle: (day: Weekday) => void
  disabled: boolean
}

/** A round button for each day, any of which can be on. */
export function DaysToggleGroup({
  options,
  activeItems,
  onToggle,
  disabled,
}: DaysToggleGroupProps) {
  const locale = getLocale(useAppSelector(getLanguage))
  const { timesheet, text } = useOldThemedColors()
  const nameOf = (day: Weekday) =>
    dayjs(A_MONDAY).add(WEEK.indexOf(day), 'day').locale(locale).format('dddd')

  return (
    <View style={styles.row}>
      {options.map(day => {
        const isActive = activeItems[day] === true
        return (
          <Touchable
            key={day}
            role="checkbox"
            aria-checked={isActive}
            accessibilityLabel={nameOf(day)}
            disabled={disabled}
            onPress={() => onToggle(day)}
            style={[
              styles.day,
              { backgroundColor: isActive ? timesheet.primary : timesheet.primary_transparent },
            ]}
          >
            <Text style={[styles.letter, { color: isActive ? PALETTE.WHITE : text }]}>
              {day.charAt(0)}
            </Text>
          </Touchable>
        )
      })}
    </View>
  )
}

const SIZE = Mixins.wdp(10)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  day: circle(SIZE),
  letter: { fontSize: Mixins.scale(14), fontWeight: FONT_WEIGHT.MEDIUM },
})
