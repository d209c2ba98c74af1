import { SPACING } from '@ldg/loomwright-shared'
import { type NavigationProp, useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import type { CompanyReviewRoutes } from '@/navigation/routes'
import { LinkCard } from './LinkCard'

/** Opens the lists of the month shown; with a month of the year, those of the year up to it. */
export function TopListCard({ startDate }: { startDate?: string }) {
  const navigation = useNavigation<NavigationProp<CompanyReviewRoutes>>()
  return (
    <LinkCard
      icon="FirstPlaceIcon"
      title="TOPLIST"
      onPress={() => navigation.navigate('TopListScreen', { startDate })}
      style={styles.card}
    />
  )
}

const styles = StyleSheet.create({ card: { marginTop: SPACING.XL } })
