import { today } from '@/utils/dates'
import { useClock } from './useClock'

/** Today's date ("YYYY-MM-DD"), also for a view that has been open since yesterday. */
export const useToday = () => useClock(today)
