import { PALETTE } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base, Colors } from '@/components/theme'
import { TEXT } from '@/i18n/texts'

/** Whether an invoice is paid. */
export function InvoiceStatus({ amountOutstanding }: { amountOutstanding: number }) {
  const isPaid = amountOutstanding === 0
  const { GREEN_500, RED_500 } = Colors.OLD_PALETTE
  return (
    <View style={styles.status}>
      <View style={[styles.dot, { backgroundColor: isPaid ? GREEN_500 : RED_500 }]} />
      <Text textKey={isPaid ? TEXT.PAID : TEXT.UNPAID} style={styles.text} />
    </View>
  )
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', columnGap: Base.spacing.xxs },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { color: PALETTE.WHITE, fontSize: Base.fonts.s },
})
