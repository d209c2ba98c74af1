import { RowWithSwitch } from '@/components/rows/RowWithSwitch'
import { TEXT } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { getEmployeeId } from '@/modules/session/store/sessionSelectors'
import { useAppDispatch, useAppSelector } from '@/store/hooks'
import { updateHistory } from '@/store/searchHistoryActions'
import type { ProjectOrOrderOption, TravelExpense } from '../store/records'
import { getChargeable, isExpense } from '../store/reportRules'
import { selectIsLoading } from '../store/travelsAndExpensesSelectors'
import { ProjectSelect } from './ProjectSelect'
import { useIsReadOnly } from './useIsReadOnly'
import { useReportChange } from './useReportChange'

/**
 * What a report is charged to, whether a customer pays for it, and whether that customer gets the
 * receipts. For a travel the first two stand with its details.
 */
export function ReportCharges({ report }: { report: TravelExpense }) {
  const translate = useTranslate()
  const dispatch = useAppDispatch()
  const employeeId = useAppSelector(getEmployeeId)
  const isLoading = useAppSelector(selectIsLoading)
  const change = useReportChange(report.id)
  const { project } = report
  const isReadOnly = useIsReadOnly(report)

  const choose = async (choice?: ProjectOrOrderOption) => {
    if (!(await change({ project: choice, isChargeable: getChargeable(choice) }))) return
    if (choice && employeeId !== null)
      dispatch(updateHistory(choice, 'travelExpenseProjects', employeeId))
  }

  return (
    <>
      {isExpense(report) && (
        <ProjectSelect
          value={project}
          isReadOnly={isReadOnly}
          onSelect={choice => void choose(choice)}
        />
      )}
      {isExpense(report) && (
        <ChargeableExpense
          isChargeable={Boolean(report.isChargeable)}
          projectOrOrder={project}
          disabled={isReadOnly}
          onChangeChargeable={isChargeable => void change({ isChargeable })}
        />
      )}
      {project && (
        <RowWithSwitch
          labelKey={TEXT.INCLUDE_RECEIPTS}
          description={translate('INCLUDE_RECEIPTS_DESCRIPTION')}
          value={Boolean(report.isIncludeAttachedReceiptsWhenReinvoicing)}
          isReadOnly={isReadOnly}
          isLoading={isLoading}
          onChange={value => void change({ isIncludeAttachedReceiptsWhenReinvoicing: value })}
        />
      )}
    </>
  )
}

type ChargeableExpenseProps = {
  isChargeable: boolean
  projectOrOrder?: ProjectOrOrderOption
  disabled: boolean
  onChangeChargeable: (isChargeable: boolean) => void
}

/** Whether a customer pays; no question where the company works for itself. */
function ChargeableExpense({
  isChargeable,
  projectOrOrder,
  disabled,
  onChangeChargeable,
}: ChargeableExpenseProps) {
  const isLoading = useAppSelector(selectIsLoading)
  if (!getChargeable(projectOrOrder)) return null
  return (
    <RowWithSwitch
      labelKey={TEXT.CHARGEABLE}
      value={isChargeable}
      isReadOnly={disabled}
      isLoading={isLoading}
      onChange={onChangeChargeable}
    />
  )
}
