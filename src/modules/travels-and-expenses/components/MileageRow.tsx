import { useTranslate } from '@/i18n/useTranslate'
import type { MileageAllowance } from '@/modules/mileage/store/records'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import { formatAmount } from '../formatAmount'
import { ReportLine, type ReportLineProps } from './ReportLine'

/** What a trip gives, with its toll and its supplements. */
const totalOf = (trip: MileageAllowance) =>
  (trip.amount ?? 0) +
  (trip.tollCost?.amountCurrencyIncVat ?? 0) +
  (trip.passengerSupplement?.amount ?? 0) +
  (trip.trailerSupplement?.amount ?? 0)

export function MileageRow({ mileage, ...line }: ReportLineProps & { mileage: MileageAllowance }) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  return (
    <ReportLine
      {...line}
      kind="mileage"
      id={mileage.id}
      title={mileage.destination || translate('MISSING_DESTINATION')}
      description={mileage.date && getDisplayDate(mileage.date)}
      total={formatAmount(totalOf(mileage), language)}
    />
  )
}
