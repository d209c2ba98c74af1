/*
 * Draws a bar chart of per cent by month from the plant's part of the store. The months in
 * monthScore decide which day counts are requested while the screen is in focus; monthBars then
 * joins scores and counts into bars. Until there are bars, nothing is drawn. Scale, bars and month
 * names share one label height, which keeps the ticks level with the bars.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useToday } from '@/components/hooks/useToday'
import { Text } from '@/components/layout/Text'
import { Base, Colors, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { getLocale, READABLE_MONTH_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { monthKey } from '../../dateKeys'
import { requestTimesheetEntriesPerMonth } from '../../store/plantActions'
import { monthBars } from './monthBars'
import { useMovingNumber } from './useMovingNumber'

/**
 * Highest first, as the column is laid out from the top. Six labels spread over HEIGHT plus one
 * label height have their centres 40 apart, a fifth of HEIGHT.
 */
const TICKS = [100, 80, 60, 40, 20, 0]
const HEIGHT = 200

/** How often the user has logged hours on the day itself, month by month. */
export function BarGraph() {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const colors = useOldThemedColors()
  const language = useAppSelector(getLanguage)
  const thisMonth = monthKey(useToday())
  const { monthScore, numberOfDaysLoggedPerMonth } = useAppSelector(({ plant }) => plant)

  // The months come with the plant, which may still be on its way.
  const months = Object.keys(monthScore).sort().join()
  // The months are compared as one joined string, so a new monthScore object with the same keys
  // sends no second request. Coming back into focus does send one. Without months the string is
  // empty and the effect stops there.
  useEffect(() => {
    if (isFocused && months) dispatch(requestTimesheetEntriesPerMonth(months.split(',')))
  }, [dispatch, isFocused, months])

  const bars = monthBars(monthScore, numberOfDaysLoggedPerMonth)
  // This return has to stay below the hooks, which React needs in the same order on each render.
  if (!bars.length) return null
  const label = [styles.label, { color: colors.text_light }]
  return (
    <View style={[styles.card, { backgroundColor: colors.plant.module }]}>
      <View style={styles.chart}>
        <View style={styles.ticks}>
          {TICKS.map(tick => (
            <Text key={tick} style={label}>
              {tick}%
            </Text>
          ))}
        </View>
        {bars.map(({ month, value }) => {
          // The locale is set on this one date and leaves the global one alone. The screen reader
          // gets the longer month format with the value, where the eye gets the short name.
          const date = dayjs(month).locale(getLocale(language))
          return (
            <View
              key={month}
              accessible
              accessibilityLabel={`${date.format(READABLE_MONTH_FORMAT)}: ${value} %`}
              style={styles.month}
            >
              <Bar value={value} isCurrent={month === thisMonth} />
              <Text style={label}>{date.format('MMM')}</Text>
            </View>
          )
        })}
      </View>
      <Text textKey={TEXT.BAR_CHART_TEXT} style={[styles.text, { color: colors.text }]} />
    </View>
  )
}

/**
 * A component of its own because it calls a hook, which can't be done inside the map over a
 * changing number of months.
 */
function Bar({ value, isCurrent }: { value: number; isCurrent: boolean }) {
  const { GREEN_300, GREEN_400 } = Colors.OLD_PALETTE
  // Per cent to points: a value of 50 gives a height of 100. The height follows the moving number,
  // not the final value.
  const height = (useMovingNumber(value, 500) / 100) * HEIGHT
  return (
    <View style={[styles.bar, { height, backgroundColor: isCurrent ? GREEN_400 : GREEN_300 }]} />
  )
}

const LABEL_HEIGHT = Mixins.scale(16)

/**
 * A bar stands on its month's label and a gap of half a label, which puts its foot level with the
 * middle of the 0 % tick; a full bar ends at the middle of the 100 % tick. Changing one of these
 * heights or the gap means changing the others.
 */
const styles = StyleSheet.create({
  card: { width: '90%', alignSelf: 'center', padding: Base.spacing.md, borderRadius: 7 },
  chart: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    // The top tick stands across the top of the highest bar.
    height: HEIGHT + LABEL_HEIGHT * 2,
  },
  ticks: {
    justifyContent: 'space-between',
    height: HEIGHT + LABEL_HEIGHT,
    marginRight: 24,
  },
  label: { fontSize: Mixins.scale(12), lineHeight: LABEL_HEIGHT, textAlign: 'center' },
  month: { justifyContent: 'flex-end', alignItems: 'center', rowGap: LABEL_HEIGHT / 2 },
  bar: { width: 40, borderRadius: 2 },
  text: {
    marginTop: Base.spacing.md,
    fontSize: Mixins.scale(14),
    lineHeight: Mixins.scale(20),
    textAlign: 'center',
  },
})
