import { FONT_WEIGHT, Header, scale } from '@ldg/loomwright-shared'
import { type Ref, useImperativeHandle, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Touchable } from '@/components/buttons/Touchable'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { weekKey, weeksAfter } from '../dateKeys'
import { DAYS_SHARE, GRID_LEFT_SIDE_WIDTH, shareOf } from '../gridSizes'
import type { DateKey } from '../store/records'
import { selectHours } from '../store/timesheetSelectors'
import { hoursAsLocalizedString } from '../timeFormats'
import { Pager } from './Pager'
import { readAround } from './readWeeks'
import { WeekEntry } from './WeekEntry'

export type CalendarHandle = { /** Shows the week of today. */ resetScroll: () => void }

type CalendarProps = {
  /** The strip shows its week, which whoever selects it reads. */
  selectedDate: DateKey
  onDateChange: (date: DateKey) => void
  /** The back arrow. */
  onNavMenuPress: () => void
  /** The button for today. */
  onScrollResetPress: () => void
  ref?: Ref<CalendarHandle>
}

/** The day view's header: the selected day's hours, and a strip of weeks to choose another day from. */
export function Calendar({
  selectedDate,
  onDateChange,
  onNavMenuPress,
  onScrollResetPress,
  ref,
}: CalendarProps) {
  const { width } = useWindowDimensions()
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const { timesheet, text } = useOldThemedColors()
  const hours = useAppSelector(selectHours([selectedDate]))
  const total = hoursAsLocalizedString(hours, language).replace(' ', '')

  // Swiping the strip is looking around; it selects nothing.
  const selectedWeek = weekKey(selectedDate)
  const [week, setWeek] = useState(selectedWeek)
  const [lastSelectedWeek, setLastSelectedWeek] = useState(selectedWeek)
  if (lastSelectedWeek !== selectedWeek) {
    setLastSelectedWeek(selectedWeek)
    setWeek(selectedWeek)
  }
  useImperativeHandle(ref, () => ({ resetScroll: () => setWeek(weekKey()) }))

  const day = dayjs(selectedDate).locale(getLocale(language))
  return (
    <View style={{ backgroundColor: timesheet.background }}>
      <Header
        title={`${translate('TIMESHEET_DAY')}: ${total}`}
        backgroundColor={timesheet.background}
        onLeftPress={onNavMenuPress}
        rightComponent={
          <Touchable
            accessibilityLabel={translate('TODAY')}
            hitSlop={Base.spacing.sm}
            onPress={onScrollResetPress}
          >
            <Icon
              iconSet="MaterialCommunityIcons"
              name="calendar-today"
              size={Base.sizes.icon}
              color={timesheet.primary}
            />
          </Touchable>
        }
      />
      <View style={styles.row}>
        <View style={styles.date}>
          <Text {...limited} style={[styles.month, { color: text }]}>
            {day.format('MMM')}
          </Text>
          <Text {...limited} style={[styles.day, { color: text }]}>
            {day.format('DD')}
          </Text>
        </View>
        <Pager
          page={week}
          shift={weeksAfter}
          width={DAYS_SHARE * width}
          onPageChange={key => {
            setWeek(key)
            void readAround(key)
          }}
          renderPage={key => (
            <WeekEntry week={key} selectedDate={selectedDate} onDateChange={onDateChange} />
          )}
        />
      </View>
    </View>
  )
}

/** The column is as wide as that of the hours below. */
const limited = { maxFontSizeMultiplier: 1.5 }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: scale(110) },
  date: { width: shareOf(GRID_LEFT_SIDE_WIDTH), alignItems: 'center', justifyContent: 'center' },
  month: { fontSize: scale(18) },
  day: { fontSize: scale(24), fontWeight: FONT_WEIGHT.MEDIUM },
})
