import { mileageThunks } from '@/modules/mileage/store/mileageThunks'
import { openTab } from '@/navigation/openTab'
import { useAppDispatch } from '@/store/hooks'
import { openReports } from '../openReports'
import type { TravelExpense } from '../store/records'
import { isExpense } from '../store/reportRules'
import type { AddMenuEntry } from './AddMenu'
import { LINE_ICONS } from './getAvatarForRow'

/** What can be added to a report: to mere expenses only costs. */
export function useCreateModalOptions(report: TravelExpense): AddMenuEntry[] {
  const dispatch = useAppDispatch()
  const { id: travelExpenseId, travelDetails, perDiemCompensations } = report
  const cost: AddMenuEntry = {
    titleKey: 'COST',
    icon: LINE_ICONS.cost,
    onPress: () =>
      openTab('CameraTab', {
        screen: 'Camera',
        params: { triggeredFrom: 'TRAVEL_EXPENSE', travelExpenseId },
      }),
  }
  if (isExpense(report)) return [cost]

  const mileage: AddMenuEntry = {
    titleKey: 'MILEAGE',
    icon: LINE_ICONS.mileage,
    onPress: () => {
      const { departureFrom: departure, destination, departureDate: date } = travelDetails ?? {}
      const travel = { selectedTravelId: travelExpenseId, departure, destination, date }
      void dispatch(mileageThunks.loadMileageWithTravelDetails(travel))
      openReports('Mileage', { screen: 'MileageTab0' })
    },
  }
  if (perDiemCompensations?.length) return [cost, mileage]

  const { departureDate, departureTime, returnDate, returnTime } = travelDetails ?? {}
  // The service works out the days from both times.
  const isTimed = Boolean(departureDate && departureTime && returnDate && returnTime)
  const perDiem: AddMenuEntry = {
    titleKey: 'PERDIEM_COMPENSATIONS_HEADING',
    subtitleKey: isTimed ? undefined : 'PER_DIEM_REQUIRED_CONDITION',
    icon: LINE_ICONS.perDiem,
    isDisabled: !isTimed,
    onPress: () => openReports('PerDiem', { travelExpenseId }),
  }
  return [cost, mileage, perDiem]
}
