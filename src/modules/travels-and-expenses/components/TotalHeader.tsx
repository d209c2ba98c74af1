import { FONT_SIZE, FONT_WEIGHT, SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { TEXT } from '@/i18n/texts'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatAmount } from '../formatAmount'

type TotalHeaderProps = {
  /** Nothing while it isn't known. */
  totalAmount?: number
  hideTitle?: boolean
}

/** The band under a report's header with what the report comes to. */
export function TotalHeader({ totalAmount, hideTitle = false }: TotalHeaderProps) {
  const { header } = useThemedColors().travelsAndExpenses
  const language = useAppSelector(getLanguage)
  return (
    <View style={[styles.band, { backgroundColor: header.background }]}>
      {!hideTitle && <Text textKey={TEXT.TOTAL} style={[styles.title, { color: header.text }]} />}
      <Text style={[styles.amount, { color: header.text }]}>
        {totalAmount === undefined ? '–' : formatAmount(totalAmount, language)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  band: { alignItems: 'center', paddingHorizontal: SPACING.MD, paddingBottom: SPACING.MD },
  title: { fontSize: FONT_SIZE.XXS, textAlign: 'center' },
  amount: { fontSize: FONT_SIZE.XL, fontWeight: FONT_WEIGHT.MEDIUM, textAlign: 'center' },
})
