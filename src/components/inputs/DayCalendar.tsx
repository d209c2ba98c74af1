import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { useCalendarLocaleConfig } from '@/utils/useCalendarLocaleConfig'
import { useToday } from '../hooks/useToday'
import { Text } from '../layout/Text'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'

export type DayCalendarProps = {
  /** "YYYY-MM-DD" */
  value: string
  onChange: (value: string) => void
  /** The days that may be picked lie between these two, as far as they are given. */
  first?: string
  last?: string
}

const WEEKS = 6
const KEYS: Partial<Record<string, [steps: number, unit: 'day' | 'month']>> = {
  ArrowLeft: [-1, 'day'],
  ArrowRight: [1, 'day'],
  ArrowUp: [-7, 'day'],
  ArrowDown: [7, 'day'],
  PageUp: [-1, 'month'],
  PageDown: [1, 'month'],
}

/** A month to pick a day from: with a finger or a mouse, or with the arrow keys. */
export function DayCalendar({ value, onChange, first = '', last = '9' }: DayCalendarProps) {
  const colors = useOldThemedColors()
  const { monthNames, dayNamesShort } = useCalendarLocaleConfig()
  const today = useToday()
  const grid = useRef<HTMLDivElement>(null)
  const [month, setMonth] = useState(dayjs(value).startOf('month'))
  const [lastValue, setLastValue] = useState(value)
  if (value !== lastValue) {
    setLastValue(value)
    setMonth(dayjs(value).startOf('month'))
  }

  // Tab reaches one day, the keys lead on from there.
  const reachable = dayjs(value).isSame(month, 'month') ? value : month.format(SERVER_FORMAT)
  const isMoving = useRef(false)
  useEffect(() => {
    if (isMoving.current) grid.current?.querySelector<HTMLElement>('[tabindex="0"]')?.focus()
    isMoving.current = false
  }, [value])
  const move = (event: KeyboardEvent) => {
    const [steps, unit] = KEYS[event.key] ?? []
    if (!steps) return
    event.preventDefault()
    isMoving.current = true
    onChange(dayjs(reachable).add(steps, unit).format(SERVER_FORMAT))
  }

  const monday = month.startOf('isoWeek')
  const days = Array.from({ length: 7 * WEEKS }, (_, index) => monday.add(index, 'day'))

  const titleOf = (shown: dayjs.Dayjs) => `${monthNames[shown.month()]} ${shown.year()}`
  const turn = (steps: number, icon: string) => {
    const next = month.add(steps, 'month')
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={titleOf(next)}
        onPress={() => setMonth(next)}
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
          <Text key={day.day()} style={[styles.cell, styles.weekday, { color: colors.text_light }]}>
            {dayNamesShort[day.day()]}
          </Text>
        ))}
      </View>
      <div ref={grid} onKeyDown={move}>
        <View style={styles.days}>
          {days.map(day => {
            const date = day.format(SERVER_FORMAT)
            if (!day.isSame(month, 'month')) return <View key={date} style={styles.cell} />
            const isChosen = date === value
            const isOpen = first <= date && date <= last
            const isToday = date === today
            return (
              <Pressable
                key={date}
                {...{ 'aria-pressed': isChosen }}
                accessibilityRole="button"
                accessibilityLabel={day.format('dddd D. MMMM YYYY')}
                disabled={!isOpen}
                tabIndex={date === reachable ? 0 : -1}
                onPress={() => onChange(date)}
                style={styles.cell}
              >
                <View style={[styles.day, isChosen && { backgroundColor: colors.primary }]}>
                  <Text
                    style={[
                      styles.number,
                      { color: isToday ? colors.link : colors.text },
                      isToday && styles.bold,
                      isChosen && styles.chosen,
                      !isOpen && { color: colors.disabled },
                    ]}
                  >
                    {day.date()}
                  </Text>
                </View>
              </Pressable>
            )
          })}
        </View>
      </div>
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
  cell: { width: `${100 / 7}%`, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  weekday: { lineHeight: SIZE, textAlign: 'center' },
  day: {
    width: Mixins.scale(36),
    height: Mixins.scale(36),
    borderRadius: Mixins.scale(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: Base.fonts.m },
  bold: { fontWeight: '700' },
  chosen: { color: PALETTE.WHITE },
})
