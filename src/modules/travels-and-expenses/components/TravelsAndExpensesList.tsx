import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { askFirst } from '@/api/askFirst'
import { ignoreRelease } from '@/components/access/ignoreRelease'
import { FailedState } from '@/components/layout/FailedState'
import { Notice } from '@/components/layout/Notice'
import { FallbackLoader } from '@/components/media/FallbackLoader'
import { LARGE_BUTTON_SIZE } from '@/design-system/components/buttonLook'
import { TEXT } from '@/i18n/texts'
import { vibrate } from '@/platform/haptics'
import { getState } from '@/store/handle'
import { useAppDispatch } from '@/store/hooks'
import { TRAVEL_EXPENSE_BUTTON_BOTTOM_SPACING } from '../buttonSpacing'
import { openReports } from '../openReports'
import { attachmentThunks } from '../store/attachmentThunks'
import { TravelExpenseType, type TravelExpense } from '../store/records'
import { travelsAndExpensesUtil } from '../store/travelsAndExpensesApi'
import { selectIsAttachmentUploading } from '../store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'
import { ReportGrid } from './ReportGrid'

type TravelsAndExpensesListProps = {
  isLoading: boolean
  isIncomplete: boolean
  travelsAndExpensesList: TravelExpense[]
  travelsExpensesType: TravelExpenseType
  /** A press picks the report that the captured files are for. */
  isAttachingImage?: boolean
}

/** In milliseconds. */
const LONG_PRESS_VIBRATION = 100

/** The reports as cards, two in a row. */
export function TravelsAndExpensesList({
  isLoading,
  isIncomplete,
  travelsAndExpensesList,
  travelsExpensesType,
  isAttachingImage = false,
}: TravelsAndExpensesListProps) {
  const dispatch = useAppDispatch()
  const [leavingId, setLeavingId] = useState<number>()

  const handleRefresh = () => {
    dispatch(travelsAndExpensesUtil.invalidateTags(['TravelsAndExpenses']))
  }
  const handleCardPress = (travelExpenseId: number) => {
    if (travelExpenseId === leavingId) return
    if (!isAttachingImage) openReports('TravelExpenseDetails', { travelExpenseId })
    // The second press of a double press comes before the loader stands.
    else if (!selectIsAttachmentUploading(getState()))
      void dispatch(attachmentThunks.attachImageFromTravelExpenseModule(travelExpenseId))
  }
  const handleCardLongPress = ({ id, travelDetails }: TravelExpense) => {
    if (id === leavingId) return
    vibrate(LONG_PRESS_VIBRATION)
    ignoreRelease()
    askFirst(
      travelDetails
        ? TEXT.WARNING_CONFIRM_DELETE_TRAVEL_EXPENSE
        : TEXT.WARNING_CONFIRM_DELETE_EXPENSE,
      async () => {
        const deletion = travelsAndExpensesThunks.deleteTravelExpenseItem({ travelExpenseId: id })
        setLeavingId(id)
        if ((await dispatch(deletion)).meta.requestStatus === 'fulfilled') handleRefresh()
        setLeavingId(undefined)
      },
    )
  }

  if (isLoading) return <FallbackLoader />
  if (!travelsAndExpensesList.length) {
    const isOpen = travelsExpensesType === TravelExpenseType.OPEN
    return (
      <View style={styles.clearOfButton}>
        {isIncomplete ? (
          <FailedState onRefresh={handleRefresh} />
        ) : (
          <Notice
            picture="globe"
            title={isOpen ? TEXT.NOTHING_OPEN : TEXT.NOTHING_DELIVERED}
            text={TEXT.EMPTY_TRAVEL_EXPENSE_LIST_DESCRIPTION}
            onRefresh={handleRefresh}
          />
        )}
      </View>
    )
  }
  return (
    <ReportGrid
      // The other tab may be held already. It begins at its top, too.
      key={travelsExpensesType}
      reports={travelsAndExpensesList}
      isIncomplete={isIncomplete}
      travelsExpensesType={travelsExpensesType}
      isAttachingImage={isAttachingImage}
      leavingId={leavingId}
      onPress={handleCardPress}
      onLongPress={isAttachingImage ? undefined : handleCardLongPress}
      onRefresh={handleRefresh}
    />
  )
}

const styles = StyleSheet.create({
  clearOfButton: {
    flex: 1,
    paddingBottom: TRAVEL_EXPENSE_BUTTON_BOTTOM_SPACING + LARGE_BUTTON_SIZE,
  },
})
