import type { DateKey, SalaryTypeSpecification } from '../store/records'

export type OvertimeModalProps = {
  isVisible: boolean
  /** Nothing for a new registration. */
  editing?: SalaryTypeSpecification[]
  /** Without it the form asks for the day. */
  currentDate?: DateKey
  onClose: () => void
}

export const OvertimeModal = (_: OvertimeModalProps) => null
