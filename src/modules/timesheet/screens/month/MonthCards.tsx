import { FONT_SIZE, FONT_WEIGHT, scale, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Icon } from '@/components/media/Icon'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { circle } from '@/design-system/circle'
import { TEXT, type TextEntry } from '@/i18n/texts'
import {
  selectIsHourBalanceEnabledForEmployee,
  selectIsProjectEnabled,
} from '@/modules/session/store/permissionsReducer'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import type { TimesheetMonth } from '../../store/records'
import { companySettingsSelector } from '../../store/timesheetSelectors'
import { sumDuplicateValues } from '../../sumDuplicateValues'
import { hoursAsLocalizedString } from '../../timeFormats'

/** The sums of a month; without them, as after a reading that failed, dashes. */
export function MonthCards({ summary }: { summary: TimesheetMonth['monthSummary'] }) {
  const { sumHours, chargeableHours = 0, change, outgoingHourBalance } = summary ?? {}
  const isProjectEnabled = useAppSelector(selectIsProjectEnabled)
  const hasFlexitime = useAppSelector(selectIsHourBalanceEnabledForEmployee)
  const { flexBalance } = useAppSelector(companySettingsSelector)
  const overtime = sumDuplicateValues(
    summary?.salaryTypesSpecifications ?? [],
    ({ count }) => count,
    ({ salaryType }) => salaryType.name,
  )
  return (
    <>
      <TotalCard hours={sumHours} />
      {chargeableHours > 0 && isProjectEnabled && (
        <Card title={TEXT.CHARGEABLE_HOURS}>
          <Line textKey={TEXT.THIS_MONTH} hours={chargeableHours} />
        </Card>
      )}
      {overtime.length > 0 && (
        <Card title={TEXT.SPECIFY_OVERTIME}>
          {overtime.map(({ id, salaryType, count }) => (
            <Line key={id} name={salaryType.name} hours={count} />
          ))}
        </Card>
      )}
      {flexBalance && hasFlexitime && (
        <Card title={TEXT.FLEXTIME_BALANCE}>
          <Line textKey={TEXT.THIS_MONTH} hours={change} />
          <Line textKey={TEXT.TOTAL} hours={outgoingHourBalance} />
        </Card>
      )}
    </>
  )
}

function TotalCard({ hours }: { hours?: number }) {
  const language = useAppSelector(getLanguage)
  const { surface, timesheet } = useThemedColors()
  const old = useOldThemedColors()
  return (
    <View style={[styles.card, styles.total, { backgroundColor: surface }]}>
      <View style={[styles.badge, { backgroundColor: old.timesheet.primary_transparent }]}>
        <Icon
          iconSet="MaterialCommunityIcons"
          name="calendar-month"
          size={Base.sizes.icon}
          color={old.timesheet.primary}
        />
      </View>
      <View style={styles.totalTexts}>
        <Text
          textKey={TEXT.TOTAL_TIME}
          style={[styles.text, { color: timesheet.hour_description }]}
        />
        <Text style={[styles.sum, { color: timesheet.month_title }]}>
          {hoursAsLocalizedString(hours, language, true)}
        </Text>
      </View>
    </View>
  )
}

function Card({ title, children }: { title: TextEntry; children: ReactNode }) {
  const { surface, timesheet } = useThemedColors()
  return (
    <View style={[styles.card, { backgroundColor: surface }]}>
      <Text textKey={title} style={[styles.title, { color: timesheet.month_title }]} />
      {children}
    </View>
  )
}

function Line({ textKey, name, hours }: { textKey?: TextEntry; name?: string; hours?: number }) {
  const language = useAppSelector(getLanguage)
  const { timesheet } = useThemedColors()
  return (
    <View style={styles.line}>
      <Text
        textKey={textKey}
        style={[styles.text, styles.name, { color: timesheet.hour_description }]}
      >
        {name}
      </Text>
      <Text style={[styles.text, { color: timesheet.month_title }]}>
        {hoursAsLocalizedString(hours, language)}
      </Text>
    </View>
  )
}

const BADGE = scale(48)

const styles = StyleSheet.create({
  card: { rowGap: SPACING.XS, padding: SPACING.MD, borderRadius: scale(8) },
  total: { flexDirection: 'row', alignItems: 'center', columnGap: SPACING.MD },
  totalTexts: { flex: 1, rowGap: SPACING.XXS },
  badge: circle(BADGE),
  sum: { fontSize: scale(24), fontWeight: FONT_WEIGHT.MEDIUM },
  title: { fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  line: { flexDirection: 'row', columnGap: SPACING.MD },
  text: { fontSize: FONT_SIZE.XS },
  name: { flex: 1 },
})
