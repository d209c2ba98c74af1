import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { useTranslate } from '@/i18n/useTranslate'
import { VacationOverview } from '../components/VacationOverview'

export function VacationScreen() {
  const { background } = useThemedColors()
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header title={useTranslate()('VACATION')} />
      <VacationOverview />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
