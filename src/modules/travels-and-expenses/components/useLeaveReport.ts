import { useNavigation } from '@react-navigation/native'
import { useLeave } from '@/navigation/useLeave'
import { readAgain } from '../store/readAgain'

/** Leaves a screen after something on its report has changed. */
export function useLeaveReport(travelExpenseId: number) {
  const navigation = useNavigation()
  const leave = useLeave()
  return () => {
    const isInFront = navigation.isFocused()
    leave()
    // Whoever was led elsewhere may be looking at the report there.
    if (!isInFront) readAgain(travelExpenseId)
  }
}
