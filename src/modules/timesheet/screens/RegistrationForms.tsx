import { selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { useAppSelector } from '@/store/hooks'
import { type EditedItem, EditEntryModal } from '../components/EditEntryModal'
import { OvertimeModal } from '../components/OvertimeModal'
import { StopWatchModal } from '../components/StopWatchModal'
import { TimesheetActionButtons } from '../components/TimesheetActionButtons'
import type { DateKey, SalaryTypeSpecification } from '../store/records'

/** The form that is open, and what it edits. Without that it registers something new. */
export type OpenForm =
  | { kind: 'entry'; editing?: EditedItem }
  | { kind: 'stopWatch' }
  | { kind: 'overtime'; editing?: SalaryTypeSpecification[] }

type RegistrationFormsProps = {
  open?: OpenForm
  onOpenChange: (form?: OpenForm) => void
  /** The day that is registered for. Without it the forms ask, and the stopwatch starts today. */
  date?: DateKey
  today: DateKey
}

/** The floating menu of what can be registered, and the forms that it and the entries open. */
export function RegistrationForms({ open, onOpenChange, date, today }: RegistrationFormsProps) {
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const editedEntry = open?.kind === 'entry' ? open.editing : undefined
  const close = () => onOpenChange()
  return (
    <>
      <EditEntryModal
        isVisible={open?.kind === 'entry'}
        editing={editedEntry}
        // The page that was pressed may still be coming to rest, and not be the selected day yet.
        currentDate={editedEntry?.date ?? date}
        onClose={close}
      />
      <StopWatchModal
        isVisible={open?.kind === 'stopWatch'}
        currentDate={date ?? today}
        onClose={close}
      />
      <OvertimeModal
        isVisible={open?.kind === 'overtime'}
        editing={open?.kind === 'overtime' ? open.editing : undefined}
        currentDate={date}
        onClose={close}
      />
      {!isReadOnly && (
        <TimesheetActionButtons
          date={date ?? today}
          onNewHourPress={() => onOpenChange({ kind: 'entry' })}
          onStopWatchPress={() => onOpenChange({ kind: 'stopWatch' })}
          onNewWagePress={() => onOpenChange({ kind: 'overtime' })}
        />
      )}
    </>
  )
}
