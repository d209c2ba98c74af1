import { PALETTE } from '@ldg/loomwright-shared'
import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { circle } from '@/design-system/circle'
import { SERVER_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { useToday } from '../hooks/useToday'
import { Text } from '../layout/Text'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { MonthGrid } from './MonthGrid'

type DayCalendarProps = {
  /** "YYYY-MM-DD" */
  value: string
  onChange: (value: string) => void
  /** The days that may be picked lie between these two, as far as they are given. */
  first?: string
  last?: string
}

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
    if (isMoving.current)
      grid.current?.querySelector<HTMLElement>('[aria-pressed][tabindex="0"]')?.focus()
    isMoving.current = false
  }, [value])
  const move = (event: KeyboardEvent) => {
    const [steps, unit] = KEYS[event.key] ?? []
    if (!steps) return
    event.preventDefault()
    isMoving.current = true
    onChange(dayjs(reachable).add(steps, unit).format(SERVER_FORMAT))
  }

  const renderDay = (day: dayjs.Dayjs) => {
    const date = day.format(SERVER_FORMAT)
    const isChosen = date === value
    const isOpen = first <= date && date <= last
    const isToday = date === today
    return (
      <Pressable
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
  }

  return (
    <div ref={grid} onKeyDown={move}>
      <MonthGrid month={month} onTurn={setMonth} renderDay={renderDay} />
    </div>
  )
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  day: circle(Mixins.scale(36)),
  number: { fontSize: Base.fonts.m },
  bold: { fontWeight: '700' },
  chosen: { color: PALETTE.WHITE },
})
