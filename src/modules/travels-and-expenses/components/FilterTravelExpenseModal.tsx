import { Icon, type IconKey, PALETTE, SPACING } from '@ldg/loomwright-shared'
import { StyleSheet, View } from 'react-native'
import { BottomHalfModal } from '@/components/modals/BottomHalfModal'
import { TEXT, type TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { TravelExpenseType } from '../store/records'
import {
  APPROVED_STATE_FILTER,
  COMPLETED_STATE_FILTER,
  DELIVERED_STATE_FILTER,
  EXPENSE_FILTER,
  FILTER_TURNED_OFF,
  FILTER_TURNED_ON,
  MILEAGE_FILTER,
  TRAVEL_FILTER,
} from '../store/reportFilters'
import { MultiSelect } from './MultiSelect'

type FilterOption = {
  titleKey: TextKey
  /** Where its flag stands. */
  value: number
  icon: IconKey
  isSmall?: boolean
}

const TYPES: FilterOption[] = [
  { titleKey: 'EXPENSES', value: EXPENSE_FILTER, icon: 'ShoppingBagIcon', isSmall: true },
  { titleKey: 'TRAVELS', value: TRAVEL_FILTER, icon: 'AirplanemodeActiveIcon', isSmall: true },
  { titleKey: 'MILEAGES', value: MILEAGE_FILTER, icon: 'DirectionsCarIcon', isSmall: true },
]

const STATES: FilterOption[] = [
  { titleKey: 'STATE_DELIVERED', value: DELIVERED_STATE_FILTER, icon: 'SendIcon' },
  { titleKey: 'STATE_APPROVED', value: APPROVED_STATE_FILTER, icon: 'MoreTime' },
  {
    titleKey: 'STATE_COMPLETED_TNE_FILTER',
    value: COMPLETED_STATE_FILTER,
    icon: 'CheckCircleIcon',
  },
]

type FilterTravelExpenseModalProps = {
  filterValues: readonly number[]
  isVisible: boolean
  travelsExpensesType: TravelExpenseType
  onClose: () => void
  /** Told all flags after each change. */
  onFilter: (filterValues: number[]) => void
}

/** Shows and hides kinds of reports, and of delivered ones their states too. */
export function FilterTravelExpenseModal({
  filterValues,
  isVisible,
  travelsExpensesType,
  onClose,
  onFilter,
}: FilterTravelExpenseModalProps) {
  const translate = useTranslate()
  const isDelivered = travelsExpensesType === TravelExpenseType.DELIVERED

  const toggleFilter = (value: number) =>
    onFilter(
      filterValues.map((flag, index) => {
        if (index !== value) return flag
        return flag === FILTER_TURNED_ON ? FILTER_TURNED_OFF : FILTER_TURNED_ON
      }),
    )
  const group = (title: TextKey, options: FilterOption[]) => (
    <MultiSelect
      title={translate(title)}
      values={options}
      selected={options.filter(({ value }) => filterValues[value] === FILTER_TURNED_ON)}
      labelExtractor={({ titleKey }) => translate(titleKey)}
      iconExtractor={({ icon, isSmall }) => (
        <Icon iconType={icon} size={isSmall ? 'SM' : 'MD'} fill={PALETTE.GREY_100} />
      )}
      onItemPress={({ value }) => toggleFilter(value)}
    />
  )

  return (
    <BottomHalfModal
      isVisible={isVisible}
      onClose={onClose}
      textKey={isDelivered ? TEXT.FILTER_DELIVERED : TEXT.FILTER_OPEN}
      hideSaveButton
    >
      <View style={styles.groups}>
        {group('SHOW_HIDE_TYPES', TYPES)}
        {isDelivered && group('SHOW_HIDE_STATES', STATES)}
      </View>
    </BottomHalfModal>
  )
}

const styles = StyleSheet.create({
  groups: { paddingHorizontal: SPACING.MD, paddingBottom: SPACING.XL, gap: SPACING.XL },
})
