import { useEffect, useEffectEvent } from 'react'
import { useOutcome } from '@/components/hooks/useOutcome'
import { SelectModal } from '@/components/inputs/SelectModal'
import { useTranslate } from '@/i18n/useTranslate'
import type { ProjectOrOrderOption } from '@/modules/travels-and-expenses/store/records'
import {
  selectIsLoadingTravelExpenseItem,
  selectProjectsAndOrders,
} from '@/modules/travels-and-expenses/store/travelsAndExpensesSelectors'
import { travelsAndExpensesThunks } from '@/modules/travels-and-expenses/store/travelsAndExpensesThunks'
import { alert } from '@/platform/alert'
import { useAppDispatch, useAppSelector } from '@/store/hooks'

const { requestOrderAndProjectList } = travelsAndExpensesThunks

type ProjectPickerProps = {
  isVisible: boolean
  fileCount: number
  selected?: { id: number }
  onClose: () => void
  /** The user has chosen, and confirmed it. */
  onSelect: (project: ProjectOrOrderOption) => void
}

/** The projects and orders in whose archive the kept files can lie. */
export function ProjectPicker({
  isVisible,
  fileCount,
  selected,
  onClose,
  onSelect,
}: ProjectPickerProps) {
  const dispatch = useAppDispatch()
  const translate = useTranslate()
  const options = useAppSelector(selectProjectsAndOrders)
  const isLoading = useAppSelector(selectIsLoadingTravelExpenseItem)

  const { hasFailed, follow } = useOutcome()
  const read = () =>
    follow(dispatch(requestOrderAndProjectList()).then(requestOrderAndProjectList.fulfilled.match))
  const open = useEffectEvent(read)
  useEffect(() => {
    if (isVisible) open()
  }, [isVisible])

  const confirm = (project?: ProjectOrOrderOption) => {
    if (!project) return
    alert(
      translate(fileCount > 1 ? 'PROJECT_CONFIRMATION_MULTIPLE' : 'PROJECT_CONFIRMATION'),
      project.displayName,
      [
        { text: translate('BUTTON_CANCEL').toUpperCase(), style: 'cancel' },
        { text: translate('BUTTON_YES'), onPress: () => onSelect(project) },
      ],
    )
  }

  return (
    <SelectModal
      visible={isVisible}
      onRequestClose={onClose}
      options={options}
      fetching={isLoading}
      onRetry={hasFailed ? read : undefined}
      selected={options.find(({ id }) => id === selected?.id)}
      keyExtractor={({ id }) => String(id)}
      labelExtractor={({ displayName }) => displayName ?? ''}
      valueExtractor={({ id }) => id}
      onSelect={confirm}
    />
  )
}
