import type { DateKey } from '../store/records'

export type StopWatchModalProps = { currentDate: DateKey; isVisible: boolean; onClose: () => void }

export const StopWatchModal = (_: StopWatchModalProps) => null
