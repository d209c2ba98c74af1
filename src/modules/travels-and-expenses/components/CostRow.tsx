import { useTranslate } from '@/i18n/useTranslate'
import { getLanguage } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import { formatAmount } from '../formatAmount'
import type { TravelExpenseCost } from '../store/records'
import { missingInCost } from '../store/reportRules'
import { ReportLine, type ReportLineProps } from './ReportLine'
import { useMissingText } from './useMissingText'

/** A cost in its own currency, with what it still lacks. */
export function CostRow({ cost, ...line }: ReportLineProps & { cost: TravelExpenseCost }) {
  const translate = useTranslate()
  const missingText = useMissingText()
  const language = useAppSelector(getLanguage)
  return (
    <ReportLine
      {...line}
      kind="cost"
      id={cost.id}
      title={cost.costCategory?.description || translate('MISSING_COST_CATEGORY')}
      description={cost.date && getDisplayDate(cost.date)}
      total={formatAmount(cost.amountCurrencyIncVat, language, cost.currency?.code)}
      warning={missingText(missingInCost(cost))}
    />
  )
}
