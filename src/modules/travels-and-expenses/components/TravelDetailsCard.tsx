import { FONT_SIZE, FONT_WEIGHT, Icon, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Validation } from '@/components/inputs/Validation'
import { Text } from '@/components/layout/Text'
import { Pressable } from '@/design-system/components/Pressable'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getDisplayDate } from '@/utils/dates'
import { openReports } from '../openReports'
import type { TravelExpense } from '../store/records'
import { missingInTravelDetails } from '../store/reportRules'
import { useMissingText } from './useMissingText'

const moment = (date?: string, time?: string) => date && `${getDisplayDate(date)} ${time ?? ''}`

/** Where a travel goes, and what its details still lack. A press opens them. */
export function TravelDetailsCard({ travelExpense }: { travelExpense: TravelExpense }) {
  const translate = useTranslate()
  const missingText = useMissingText()
  const { card, text, icon } = useThemedColors()
  const { id, travelDetails: details, project } = travelExpense
  if (!details || !id) return null

  const missing = missingText(missingInTravelDetails(details))
  const rows: [TextKey, string | undefined][] = [
    ['DEPARTURE_DATE', moment(details.departureDate, details.departureTime)],
    ['RETURN_DATE', moment(details.returnDate, details.returnTime)],
    ['PROJECT_AND_ORDER', project?.displayName],
    ['PURPOSE', details.purpose],
  ]
  return (
    <Pressable role="button" onPress={() => openReports('TravelDetails', { travelExpenseId: id })}>
      <View
        style={[styles.card, { backgroundColor: card.background }, missing && styles.cardWithStrip]}
      >
        <View style={styles.heading}>
          <Text textKey={TEXT.TRAVEL_DETAILS} style={[styles.title, { color: text }]} />
          <Icon iconType="EditIcon" size="SM" fill={icon} />
        </View>
        {rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={[styles.text, { color: text }]}>{`${translate(label)}: `}</Text>
            <Text
              // Large letters break a date in front of its time.
              numberOfLines={label.endsWith('DATE') ? undefined : 1}
              style={[styles.text, styles.value, { color: text }]}
            >
              {value || '-'}
            </Text>
          </View>
        ))}
      </View>
      {missing && <Validation message={missing} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { padding: SPACING.MD, borderRadius: SPACING.XS },
  cardWithStrip: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  heading: { flexDirection: 'row', justifyContent: 'space-between' },
  title: { fontSize: FONT_SIZE.MD, fontWeight: FONT_WEIGHT.MEDIUM },
  row: { flexDirection: 'row', marginTop: SPACING.XS },
  text: { fontSize: FONT_SIZE.XS },
  value: { flex: 1, textAlign: 'right' },
})
