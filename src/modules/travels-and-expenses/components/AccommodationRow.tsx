import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatAmount } from '../formatAmount'
import type { AccommodationAllowance } from '../store/records'
import { ReportLine, type ReportLineProps } from './ReportLine'

export function AccommodationRow({
  accommodation: { id, count = 0, amount },
  ...line
}: ReportLineProps & { accommodation: AccommodationAllowance }) {
  const translate = useTranslate()
  const language = useAppSelector(getLanguage)
  return (
    <ReportLine
      {...line}
      kind="accommodation"
      id={id}
      title={`${count} ${translate(count === 1 ? 'NIGHT' : 'NIGHTS')}`}
      total={formatAmount(amount, language)}
    />
  )
}
