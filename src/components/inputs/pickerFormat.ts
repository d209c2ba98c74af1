import { HOUR_MINUTE_FORMAT, SERVER_FORMAT } from '@/utils/dates'

export type PickerMode = 'date' | 'time'

/** How a picked date or time is written. */
export const pickerFormat = (mode: PickerMode) =>
  mode === 'time' ? HOUR_MINUTE_FORMAT : SERVER_FORMAT
