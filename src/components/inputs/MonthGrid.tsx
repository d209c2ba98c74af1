import { FONT_WEIGHT } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type dayjs from '@/utils/dayjs'
import { useCalendarLocaleConfig } from '@/utils/useCalendarLocaleConfig'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

type MonthGridProps = {
  /** Its first day. */
  month: dayjs.Dayjs
  onTurn: (month: dayjs.Dayjs) => void
  /** Fills a day's cell. */
  renderDay: (day: dayjs.Dayjs) => ReactNode
}

const WEEKS = 6

/** The days of a month in their weeks, and the ways to the months beside it. */
export function MonthGrid({ month, onTurn, renderDay }: MonthGridProps) {
  const colors = useOldThemedColors()
  const { monthNames, dayNamesShort } = useCalendarLocaleConfig()
  const monday = month.startOf('isoWeek')
  const days = Array.from({ length: 7 * WEEKS }, (_, index) => monday.add(index, 'day'))

  const titleOf = (shown: dayjs.Dayjs) => `${monthNames[shown.month()]} ${shown.year()}`
  const turn = (steps: number, icon: string) => {
    const next = month.add(steps, 'month')
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={titleOf(next)}
        onPress={() => onTurn(next)}
        style={styles.turn}
      >
        <Icon iconSet="MaterialIcons" name={icon} size={Base.sizes.icon} color={colors.text} />
      </Pressable>
    )
  }

  return (
    <View style={styles.calendar}>
      <View style={styles.header}>
        {turn(-1, 'keyboard-arrow-left')}
        <Text
          accessibilityRole="header"
          aria-live="polite"
          style={[styles.month, { color: colors.text }]}
        >
          {titleOf(month)}
        </Text>
        {turn(1, 'keyboard-arrow-right')}
      </View>
      <View aria-hidden style={styles.days}>
        {days.slice(0, 7).map(day => (
          <Text
            key={day.day()}
            maxFontSizeMultiplier={1.5}
            style={[styles.cell, styles.weekday, { color: colors.text_light }]}
          >
            {dayNamesShort[day.day()]}
          </Text>
        ))}
      </View>
      <View style={styles.days}>
        {days.map(day => (
          <View key={day.unix()} style={styles.cell}>
            {day.isSame(month, 'month') && renderDay(day)}
          </View>
        ))}
      </View>
    </View>
  )
}

const SIZE = Mixins.scale(40)

const styles = StyleSheet.create({
  calendar: { padding: Base.spacing.sm },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  turn: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: Base.fonts.m, fontWeight: FONT_WEIGHT.MEDIUM },
  days: { flexDirection: 'row', flexWrap: 'wrap' },
  // Seven fit in a row and fill it. By seven sevenths some phones find it too narrow for the last one.
  cell: { flexGrow: 1, width: '14%', height: SIZE },
  weekday: { paddingTop: Base.spacing.sm, textAlign: 'center' },
})
