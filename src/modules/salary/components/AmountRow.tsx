import { FONT_SIZE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT, type TextKey } from '@/i18n/texts'
import { formatNumber } from '@/utils/numbers'

/** What an amount is, and the amount. */
export function AmountRow({ label, amount }: { label: TextKey; amount: number }) {
  const { text } = useOldThemedColors()
  return (
    <View style={styles.row}>
      <Text textKey={TEXT[label]} style={[styles.label, { color: text }]} />
      <Text style={[styles.amount, { color: text }]}>{formatNumber(amount)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: SPACING.XS },
  label: { flexShrink: 1, marginRight: SPACING.XS, fontSize: FONT_SIZE.XS },
  amount: { flexShrink: 0, fontSize: FONT_SIZE.XS },
})
