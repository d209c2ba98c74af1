import { FONT_SIZE, FONT_WEIGHT } from '@ldg/loomwright-shared'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import type { OldThemedColorSet } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { createWeekDays } from '../../dateKeys'
import type { WeekKey } from '../../store/records'
import { selectHours } from '../../store/timesheetSelectors'
import { hoursAsLocalizedString } from '../../timeFormats'

type TotalHoursProps = { currentWeekNumber: WeekKey; isLoading: boolean }

/** The title of the week view: all hours of the week in view. */
export function TotalHours({ currentWeekNumber, isLoading }: TotalHoursProps) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  const colors = useOldThemedColors()
  const styles = totalHoursBuildStyles(colors)
  const total = useAppSelector(selectHours(createWeekDays(currentWeekNumber)))
  const isWaiting = total === undefined && isLoading
  const hours = hoursAsLocalizedString(total, language).replace(' ', '')

  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {isWaiting ? translate('WEEK') : `${translate('WEEK')}: ${hours}`}
      </Text>
      {isWaiting && <ActivityIndicator size="small" color={colors.text} />}
    </View>
  )
}

const totalHoursBuildStyles = ({ text }: OldThemedColorSet) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', columnGap: 8 },
    title: {
      fontSize: FONT_SIZE.MD,
      fontWeight: FONT_WEIGHT.MEDIUM,
      textAlign: 'center',
      color: text,
    },
  })
