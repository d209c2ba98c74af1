import { SPACING, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { TotalHeader } from '@/modules/travels-and-expenses/components/TotalHeader'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import { Chip } from './Chip'

/** Whose report it is, and what it comes to. */
export function ApprovalHeader({ travelExpense }: { travelExpense: TravelExpense }) {
  const { background: backgroundColor } = useThemedColors().travelsAndExpenses.header
  return (
    <View style={[styles.band, { backgroundColor }]}>
      <Chip employee={travelExpense.employee} />
      <TotalHeader totalAmount={travelExpense.amount ?? 0} hideTitle />
    </View>
  )
}

const styles = StyleSheet.create({
  band: { alignItems: 'center', paddingHorizontal: SPACING.MD, rowGap: SPACING.SM },
})
