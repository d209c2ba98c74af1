import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { formatAmount } from '../formatAmount'
import type { PerDiemCompensation } from '../store/records'
import { ReportLine, type ReportLineProps } from './ReportLine'

/** All days of a travel together. */
export function DiemsRow({
  diems,
  ...line
}: ReportLineProps & { diems: readonly PerDiemCompensation[] }) {
  const language = useAppSelector(getLanguage)
  const total = diems.reduce((sum, { amount = 0 }) => sum + amount, 0)
  return (
    <ReportLine
      {...line}
      kind="perDiem"
      id={0}
      title={diems[0]?.rateCategory?.name ?? ''}
      total={formatAmount(total, language)}
    />
  )
}
