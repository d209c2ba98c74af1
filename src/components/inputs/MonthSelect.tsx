import { memo } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale, ISO_MONTH_FORMAT, READABLE_MONTH_YEAR_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { useToday } from '../hooks/useToday'
import { PickerField } from './PickerField'

type MonthSelectProps = {
  /** "YYYY-MM", or nothing. */
  isoMonth?: string
  labelKey: TextEntry
  onMonthChange: (isoMonth: string) => void
  style?: StyleProp<ViewStyle>
}

const MONTHS = 13

/** Next month, this one and those before it. */
const offeredMonths = (today: string) =>
  Array.from({ length: MONTHS }, (_, index) =>
    dayjs(today)
      .add(1 - index, 'month')
      .format(ISO_MONTH_FORMAT),
  )

/** A form field for one of the months around today. */
export const MonthSelect = memo(function MonthSelect({
  isoMonth,
  labelKey,
  onMonthChange,
  style,
}: MonthSelectProps) {
  const locale = getLocale(useAppSelector(getLanguage))
  const today = useToday()
  const nameOf = (month: string) =>
    dayjs(month, ISO_MONTH_FORMAT).locale(locale).format(READABLE_MONTH_YEAR_FORMAT)

  return (
    <PickerField
      labelKey={labelKey}
      data={offeredMonths(today).map(month => ({ value: month, label: nameOf(month) }))}
      value={isoMonth}
      start={dayjs(today).format(ISO_MONTH_FORMAT)}
      text={isoMonth && nameOf(isoMonth)}
      onChange={onMonthChange}
      style={style}
    />
  )
})
