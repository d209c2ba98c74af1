import { Icon, PALETTE } from '@ldg/loomwright-shared'
import { useTranslate } from '@/i18n/useTranslate'
import { selectHasProjectInfoAccess } from '@/modules/session/store/permissionsReducer'
import type { TravelExpense } from '@/modules/travels-and-expenses/store/records'
import { useAppSelector } from '@/store/hooks'
import { getDisplayDate } from '@/utils/dates'
import { formatNumber } from '@/utils/numbers'
import { reportSummary } from '../reportSummary'
import { ApprovalLine, ApprovalRow } from './ApprovalRow'

type ReportRowProps = {
  report: TravelExpense
  isSelected: boolean
  onOpen: () => void
  onSelect: () => void
}

/** A colleague's report in the list of those that wait for approval. */
export function ReportRow({ report, ...row }: ReportRowProps) {
  const translate = useTranslate()
  const maySeeProjects = useAppSelector(selectHasProjectInfoAccess)
  const { number, amount, employee, project } = report
  const { title, purpose, date } = reportSummary(report)
  const isTravel = !!report.travelDetails
  const name = `${employee?.firstName ?? ''} ${employee?.lastName ?? ''}`
  return (
    <ApprovalRow
      {...row}
      title={`${number} - ${title || translate(isTravel ? 'MISSING_DESTINATION' : 'MISSING_COST_CATEGORY')}`}
      amount={amount ? formatNumber(amount) : '0'}
      mark={
        <Icon
          iconType={isTravel ? 'AirplanemodeActiveIcon' : 'ShoppingBagIcon'}
          fill={PALETTE.BLUE_100}
        />
      }
    >
      <ApprovalLine>
        {maySeeProjects ? (project?.displayName ?? translate('NO_PROJECT_ASSIGNED')) : ''}
      </ApprovalLine>
      <ApprovalLine>
        {purpose || translate(isTravel ? 'MISSING_PURPOSE' : 'MISSING_COSTS')}
      </ApprovalLine>
      <ApprovalLine>{date ? `${getDisplayDate(date)}  |  ${name}` : name}</ApprovalLine>
    </ApprovalRow>
  )
}
