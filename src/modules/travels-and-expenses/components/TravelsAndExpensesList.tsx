import { scale, SPACING } from '@ldg/loomwright-shared'
import { useState } from 'react'
import {
  Animated,
  FlatList,
  type ListRenderItemInfo,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { askFirst } from '@/api/askFirst'
import { FailedState } from '@/components/layout/FailedState'
import { Notice } from '@/components/layout/Notice'
import { PullToRefresh } from '@/components/layout/PullToRefresh'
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
import { isEditable } from '../store/reportRules'
import { travelsAndExpensesUtil } from '../store/travelsAndExpensesApi'
import { selectIsAttachmentUploading } from '../store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'
import { COLLAPSING_TOTAL_HEIGHT, CollapsingTotal } from './CollapsingTotal'
import { TravelExpenseCard } from './TravelExpenseCard'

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
  const { bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const [scrollOffset] = useState(() => new Animated.Value(0))
  const cardStyle = { width: width / 2 - scale(24) }

  const handleRefresh = () => {
    dispatch(travelsAndExpensesUtil.invalidateTags(['TravelsAndExpenses']))
  }
  const handleCardPress = (travelExpenseId: number) => {
    if (!isAttachingImage) openReports('TravelExpenseDetails', { travelExpenseId })
    // The second press of a double press comes before the loader stands.
    else if (!selectIsAttachmentUploading(getState()))
      void dispatch(attachmentThunks.attachImageFromTravelExpenseModule(travelExpenseId))
  }
  const handleCardLongPress = ({ id, travelDetails }: TravelExpense) => {
    vibrate(LONG_PRESS_VIBRATION)
    askFirst(
      travelDetails
        ? TEXT.WARNING_CONFIRM_DELETE_TRAVEL_EXPENSE
        : TEXT.WARNING_CONFIRM_DELETE_EXPENSE,
      async () => {
        const deletion = travelsAndExpensesThunks.deleteTravelExpenseItem({ travelExpenseId: id })
        if ((await dispatch(deletion)).meta.requestStatus === 'fulfilled') handleRefresh()
      },
    )
  }
  const renderItem = ({ item, index }: ListRenderItemInfo<TravelExpense>) => {
    const isAlone = index % 2 === 0 && index === travelsAndExpensesList.length - 1
    return (
      <>
        <TravelExpenseCard
          item={item}
          onPress={() => handleCardPress(item.id)}
          onLongPress={
            isAttachingImage || !isEditable(item) ? undefined : () => handleCardLongPress(item)
          }
          style={cardStyle}
        />
        {isAlone && <View style={cardStyle} />}
      </>
    )
  }

  if (isLoading) return <FallbackLoader />
  if (!travelsAndExpensesList.length) {
    if (isIncomplete) return <FailedState onRefresh={handleRefresh} />
    const isOpen = travelsExpensesType === TravelExpenseType.OPEN
    return (
      <Notice
        picture="globe"
        title={isOpen ? TEXT.NOTHING_OPEN : TEXT.NOTHING_DELIVERED}
        text={TEXT.EMPTY_TRAVEL_EXPENSE_LIST_DESCRIPTION}
        onRefresh={handleRefresh}
      />
    )
  }
  const clearOfButton =
    TRAVEL_EXPENSE_BUTTON_BOTTOM_SPACING + LARGE_BUTTON_SIZE + scale(56) + scale(8) + bottom
  return (
    <View style={styles.area}>
      <FlatList
        data={travelsAndExpensesList}
        keyExtractor={({ id }) => String(id)}
        renderItem={renderItem}
        numColumns={2}
        columnWrapperStyle={styles.row}
        contentContainerStyle={{
          paddingTop: SPACING.XL + (isAttachingImage ? 0 : COLLAPSING_TOTAL_HEIGHT),
          paddingBottom: clearOfButton,
        }}
        initialNumToRender={10}
        scrollEventThrottle={20}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollOffset } } }], {
          useNativeDriver: false,
        })}
        refreshControl={<PullToRefresh refreshing={false} onRefresh={handleRefresh} />}
      />
      {!isAttachingImage && (
        <CollapsingTotal
          reports={travelsAndExpensesList}
          isIncomplete={isIncomplete}
          travelsExpensesType={travelsExpensesType}
          scrollOffset={scrollOffset}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // The total leaves upwards, behind the tabs.
  area: { flex: 1, overflow: 'hidden' },
  row: { justifyContent: 'space-evenly', marginBottom: scale(12) },
})
