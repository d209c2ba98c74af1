import { Header, useThemedColors } from '@ldg/loomwright-shared'
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { RowWithIcon } from '@/components/rows/RowWithIcon'
import { Base } from '@/components/theme'
import { TEXT } from '@/i18n/texts'
import { openReports } from '@/modules/travels-and-expenses/openReports'
import { readAgain } from '@/modules/travels-and-expenses/store/readAgain'
import { travelsAndExpensesThunks } from '@/modules/travels-and-expenses/store/travelsAndExpensesThunks'
import { notePlace } from '@/navigation/notePlace'
import { useLeave } from '@/navigation/useLeave'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { historyEntryOf, MileageHistoryThunks } from '../store/mileageHistoryThunks'
import { selectIsMileageAwaited, selectMileageState } from '../store/mileageSelectors'
import { mileageThunks } from '../store/mileageThunks'

/** What can be done with a trip beside saving it. */
export function MileageActionsScreen() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const { background, primary } = useThemedColors()
  const trip = useAppSelector(selectMileageState)
  const isAwaited = useAppSelector(selectIsMileageAwaited)
  const { selectedTravelId: travelExpenseId = 0 } = trip.travelFields
  const mileageId = trip.selectedMileage?.id ?? 0
  const isStored = Boolean(travelExpenseId && mileageId)
  const [isBusy, setBusy] = useState(false)
  const leave = useLeave()
  const leaveWizard = useLeave(trip.wizard)

  /** Shows the report afterwards. A failure, which the client tells, leaves the trip open. */
  const run = async (work: Promise<{ meta: { requestStatus: string } }>) => {
    const isStillThere = notePlace()
    setBusy(true)
    const { meta } = await work
    setBusy(false)
    if (meta.requestStatus === 'rejected') return
    if (isStillThere()) openReports('TravelExpenseDetails', { travelExpenseId })
    else {
      leave()
      leaveWizard()
      readAgain(travelExpenseId)
    }
  }
  const star = () => {
    void dispatch(MileageHistoryThunks.addMileage(historyEntryOf(trip, true)))
    navigation.goBack()
  }

  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Header />
      <View style={styles.rows}>
        <RowWithIcon
          labelKey={TEXT.COPY_MILEAGE}
          iconName="content-copy"
          isDisabled={!isStored || isBusy || isAwaited}
          onPress={() => run(dispatch(mileageThunks.copyMileage({ trip, travelExpenseId })))}
        />
        <RowWithIcon
          labelKey={TEXT.FAVOURITE}
          iconName="star-outline"
          iconColor={primary}
          isDisabled={isBusy}
          onPress={star}
        />
        <RowWithIcon
          labelKey={TEXT.DELETE_MILEAGE}
          iconName="delete-outline"
          isDisabled={!isStored || isBusy}
          onPress={() => {
            const deletion = travelsAndExpensesThunks.deleteMileageRow({
              mileageId,
              travelExpenseId,
            })
            void run(dispatch(deletion))
          }}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  rows: { paddingTop: Base.spacing.md, rowGap: Base.spacing.xs },
})
