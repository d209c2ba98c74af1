import { PALETTE } from '@ldg/loomwright-shared'
import { useTranslate } from '@/i18n/useTranslate'
import type { MileageAllowance } from '@/modules/mileage/store/records'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import { formatAmount } from '../formatAmount'
import { travelsAndExpensesThunks } from '../store/travelsAndExpensesThunks'
import { ReportLine, type ReportLineProps } from './ReportLine'

/** What a trip gives, with its toll and its supplements. */
const totalOf = (trip: MileageAllowance) =>
  (trip.amount ?? 0) +
  (trip.tollCost?.amountCurrencyIncVat ?? 0) +
  (trip.passengerSupplement?.amount ?? 0) +
  (trip.trailerSupplement?.amount ?? 0)

export function MileageRow({ mileage, ...line }: ReportLineProps & { mileage: MileageAllowance }) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const language = useAppSelector(getLanguage)
  const { travelExpenseId } = line
  const title = mileage.destination || translate('MISSING_DESTINATION')
  return (
    <ReportLine
      {...line}
      kind="mileage"
      id={mileage.id}
      title={title}
      description={mileage.date && getDisplayDate(mileage.date)}
      total={formatAmount(totalOf(mileage), language)}
      moreActions={[
        {
          label: `${translate('COPY_MILEAGE')}, ${title}`,
          icon: 'ContentCopyIcon',
          color: PALETTE.BLUE_60,
          onPress: () => {
            const copy = travelsAndExpensesThunks.duplicateMileage({ mileage, travelExpenseId })
            void dispatch(copy)
          },
        },
      ]}
    />
  )
}
