import { ScrollView } from 'react-native'
import { scrolledByKeys } from '@/components/access/scrolledByKeys'
import { Costs } from '../components/Costs'
import { Map } from '../components/Map'
import { Summary } from '../components/Summary'

/** What is about to be saved. */
export function SummaryScreen() {
  return (
    <ScrollView {...scrolledByKeys} showsVerticalScrollIndicator={false}>
      <Map />
      <Costs />
      <Summary />
    </ScrollView>
  )
}
