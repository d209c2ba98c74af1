import { FONT_SIZE, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { memo, useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { TextEntry } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getLocale, ISO_MONTH_FORMAT, READABLE_MONTH_YEAR_FORMAT } from '@/utils/dates'
import dayjs from '@/utils/dayjs'
import { useEntryText } from '../hooks/useEntryText'
import { useToday } from '../hooks/useToday'
import { Icon } from '../media/Icon'
import { Base, Mixins } from '../theme'
import { useOldThemedColors } from '../theme/useOldThemedColors'
import { FieldTexts } from './FieldTexts'
import { MonthChooser } from './MonthChooser'

export type MonthSelectProps = {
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
  const colors = useThemedColors()
  const oldColors = useOldThemedColors()
  const locale = getLocale(useAppSelector(getLanguage))
  const label = useEntryText()(labelKey)
  const today = useToday()
  const [selected, setSelected] = useState(isoMonth)
  // The field moves on by itself when a month ends, and the choosers tell only what differs from here.
  const [lastMonth, setLastMonth] = useState(isoMonth)
  if (isoMonth !== lastMonth) {
    setLastMonth(isoMonth)
    setSelected(isoMonth)
  }

  const nameOf = (month: string) =>
    dayjs(month, ISO_MONTH_FORMAT).locale(locale).format(READABLE_MONTH_YEAR_FORMAT)

  return (
    <MonthChooser
      label={label}
      months={offeredMonths(today).map(month => ({ isoMonth: month, name: nameOf(month) }))}
      selected={selected || dayjs(today).format(ISO_MONTH_FORMAT)}
      onTurn={setSelected}
      onChoose={onMonthChange}
      style={[styles.field, { backgroundColor: oldColors.input.background }, style]}
    >
      <FieldTexts
        label={label}
        value={isoMonth && nameOf(isoMonth)}
        labelColor={oldColors.input.label}
        valueColor={oldColors.title}
        emptyLabelSize={Mixins.scale(14)}
        valueStyle={styles.value}
      />
      <Icon
        iconSet="MaterialCommunityIcons"
        name="calendar-range"
        size={Base.sizes.icon}
        color={colors.icon}
      />
    </MonthChooser>
  )
})

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: Mixins.scale(56),
    borderRadius: Mixins.scale(4),
    paddingHorizontal: SPACING.SM,
  },
  value: { fontSize: FONT_SIZE.XS, letterSpacing: 0 },
})
