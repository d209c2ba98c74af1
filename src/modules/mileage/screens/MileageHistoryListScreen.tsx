import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { FlatList, StyleSheet, View } from 'react-native'
import { Text } from '@/components/layout/Text'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { useAppSelector } from '@/store/hooks'
import { FavouriteCard } from '../components/FavouriteCard'
import { selectMileageHistoryForUser } from '../store/mileageSelectors'

/** The employee's earlier trips, to be starred and deleted. */
export function MileageHistoryListScreen() {
  const translate = useTranslate()
  const { background, text } = useThemedColors()
  const trips = useAppSelector(selectMileageHistoryForUser)
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={translate('BUTTON_BACK')} />
      <FlatList
        data={trips}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <FavouriteCard mileage={item} displayActionButtons />}
        ListHeaderComponent={
          <Text textKey={TEXT.FAVOURITE} style={[styles.heading, { color: text }]} />
        }
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { padding: Base.spacing.md, rowGap: Base.spacing.xs },
  heading: { fontSize: Base.fonts.s },
})
