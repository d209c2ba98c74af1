/*
 * Turns the state of one calendar day into a style sheet. circleColors chooses the circle and
 * digit colours, and createEntryStyles sets them among the sizes. Nothing is kept between calls,
 * so a new state or colour set needs a new call.
 */
import { FONT_WEIGHT, PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet } from 'react-native'
import { Base, Mixins, type OldThemedColorSet } from '@/components/theme'

const { spacing } = Base
const { scale } = Mixins

/** The older sets have white letters on the holidays' red. */
function circleColors(
  isToday: boolean,
  isSelected: boolean,
  { timesheet, background, title }: OldThemedColorSet,
  isWeekend: boolean,
  isHoliday: boolean,
) {
  // The order decides for a day that is several things at once: a selected holiday looks selected,
  // and a holiday at the weekend has the holiday's colours. Today has its own look when none of
  // the others applies.
  if (isSelected) return { circle: timesheet.primary, digit: background }
  if (isHoliday) return { circle: timesheet.holiday, digit: PALETTE.WHITE }
  if (isWeekend) return { circle: timesheet.weekend, digit: timesheet.weekendText }
  if (isToday) return { circle: timesheet.primary_transparent, digit: timesheet.primary }
  return { circle: timesheet.background, digit: title }
}

/**
 * Indexed by the number of marks, so the count must lie between 0 and 3. The row is one mark wider
 * than its marks: three leave one xxs free, which space-between splits into two gaps of half an
 * xxs.
 */
const MARK_PLACES = ['center', 'center', 'space-around', 'space-between'] as const

/** The look of a day in the calendar's headers. */
export function createEntryStyles(
  markCount: number,
  isToday: boolean,
  isSelected: boolean,
  colors: OldThemedColorSet,
  isWeekend: boolean,
  isHoliday: boolean,
) {
  const { circle, digit } = circleColors(isToday, isSelected, colors, isWeekend, isHoliday)
  return StyleSheet.create({
    cell: { flex: 1, alignItems: 'center' },
    weekday: {
      marginBottom: spacing.xxs,
      fontSize: scale(14),
      fontWeight: FONT_WEIGHT.MEDIUM,
      color: colors.text_light,
    },
    circle: {
      width: scale(32),
      height: scale(32),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: spacing.md,
      backgroundColor: circle,
    },
    date: { fontSize: scale(14), fontWeight: FONT_WEIGHT.MEDIUM, color: digit },
    marks: {
      width: (markCount + 1) * spacing.xxs,
      height: spacing.xxs,
      marginTop: spacing.xxs,
      flexDirection: 'row',
      justifyContent: MARK_PLACES[markCount],
    },
    mark: { width: spacing.xxs, height: spacing.xxs, borderRadius: scale(2) },
    hours: {
      marginTop: scale(6),
      fontSize: scale(10),
      textAlign: 'center',
      color: colors.text_light,
    },
  })
}
