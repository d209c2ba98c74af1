import { mileageActions } from '@/modules/mileage/store/mileageSlice'
import { mileageThunks } from '@/modules/mileage/store/mileageThunks'
import type { MileageAllowance } from '@/modules/mileage/store/records'
import { useAppDispatch } from '@/store/hooks'
import { openReports } from '../openReports'
import type { TravelExpense } from '../store/records'
import { AccommodationRow } from './AccommodationRow'
import { CostRow } from './CostRow'
import { DiemsRow } from './DiemsRow'
import { MileageRow } from './MileageRow'

type ReportLinesProps = {
  /** The open one. */
  report: TravelExpense
  isReadOnly: boolean
}

/** What a report claims, line by line. Each leads to its own screen. */
export function ReportLines({ report, isReadOnly }: ReportLinesProps) {
  const dispatch = useAppDispatch()
  const openTrip = (mileage: MileageAllowance) => {
    void dispatch(mileageThunks.loadExistingMileageNewTnE(mileage))
    dispatch(mileageActions.setIsReadOnly(isReadOnly))
    openReports('Mileage', { screen: 'MileageTab0' })
  }
  const { costs, mileageAllowances, perDiemCompensations, accommodationAllowances } = report
  const line = { travelExpenseId: report.id, isReadOnly, isChargeable: report.isChargeable }
  return (
    <>
      {costs?.map(cost => (
        <CostRow
          {...line}
          key={cost.id}
          cost={cost}
          isChargeable={cost.isChargeable}
          onPress={() => openReports('TravelsAndExpensesCost', { cost, isReadOnly })}
        />
      ))}
      {mileageAllowances?.map(mileage => (
        <MileageRow
          {...line}
          key={mileage.id}
          mileage={mileage}
          onPress={() => openTrip(mileage)}
        />
      ))}
      {!!perDiemCompensations?.length && (
        <DiemsRow {...line} diems={perDiemCompensations} onPress={() => openReports('PerDiem')} />
      )}
      {accommodationAllowances?.map(accommodation => (
        <AccommodationRow
          {...line}
          key={accommodation.id}
          accommodation={accommodation}
          onPress={() =>
            openReports('AccommodationAllowance', { accomodationAllowance: accommodation })
          }
        />
      ))}
    </>
  )
}
