import { TEXT } from '@/i18n/texts'
import { BottomHalfModal } from '../modals/BottomHalfModal'
import { DateTimeWheels, type DateTimeWheelsProps } from './DateTimeWheels'

export type DateAndTimeSheetProps = Omit<DateTimeWheelsProps, 'isCalendarHidden'> & {
  isVisible: boolean
  onSave: (value: string) => void
  onClose: () => void
}

/** A sheet with the picker, which is answered by its save button alone. */
export const DateAndTimeSheet = ({
  isVisible,
  onSave,
  onClose,
  ...picker
}: DateAndTimeSheetProps) => (
  <BottomHalfModal
    labelKey={picker.mode === 'time' ? TEXT.TIME : TEXT.DATE}
    isVisible={isVisible}
    onClose={onClose}
    onSave={() => onSave(picker.value)}
  >
    <DateTimeWheels {...picker} isCalendarHidden />
  </BottomHalfModal>
)
