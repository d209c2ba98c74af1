import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { TEXT } from '@/i18n/texts'

type TotalRowProps = {
  amount: string
  /** Under the amount: which VAT it includes. */
  vat: string
  /** Under the word. */
  note?: string
}

/** What a line or an order comes to. */
export function TotalRow({ amount, vat, note }: TotalRowProps) {
  const { text, text_light } = useOldThemedColors()
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text textKey={TEXT.TOTAL} style={[styles.amount, { color: text }]} />
        {!!note && <Text style={[styles.note, { color: text_light }]}>{note}</Text>}
      </View>
      <View>
        <Text style={[styles.amount, { color: text }]}>{amount}</Text>
        <Text style={[styles.note, styles.right, { color: text_light }]}>{vat}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: Base.spacing.sm },
  words: { flex: 1 },
  amount: { fontSize: Base.fonts.m, fontWeight: '500' },
  note: { fontSize: Base.fonts.xs },
  right: { textAlign: 'right' },
})
