import { HOUR_MINUTE_FORMAT, SERVER_FORMAT, TIME_SERVER_FORMAT } from '@/utils/dates'

export type PickerMode = 'date' | 'time' | 'datetime'

const FORMATS: Record<PickerMode, string> = {
  date: SERVER_FORMAT,
  time: HOUR_MINUTE_FORMAT,
  datetime: TIME_SERVER_FORMAT,
}

/** How a picked date or time is written. */
export const pickerFormat = (mode: PickerMode) => FORMATS[mode]
