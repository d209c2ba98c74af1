import { useNavigation, useRoute } from '@react-navigation/native'
import { useHardwareBackPress } from '@/components/hooks/useHardwareBackPress'
import { openTab } from '@/navigation/openTab'
import { useLeave } from '@/navigation/useLeave'
import { dispatch } from '@/store/handle'
import { ACTIONS } from '../store/actions'
import { isAboveAnother } from './isAboveAnother'

/**
 * The way back from a view of the timesheet, for its header's arrow; the system's back button takes it
 * too. It leads to the overview when the view was opened from there.
 */
export function useLeaveView(beforeLeaving?: () => void) {
  const navigation = useNavigation()
  const takeOut = useLeave()
  const { params } = useRoute()
  const leave = () => {
    beforeLeaving?.()
    if ((params as { returnTo?: string } | undefined)?.returnTo === 'my-overview') {
      // Left in the home tab, it would lead the back button to the overview again and again.
      takeOut()
      openTab('MyOverviewTab', { screen: 'MyOverviewScreen' })
    } else navigation.goBack()
  }
  useHardwareBackPress(leave)
  return leave
}

/** The same for the day and the week, which are read anew at the next visit. */
export function useLeaveHours() {
  const navigation = useNavigation()
  return useLeaveView(() => {
    if (!isAboveAnother(navigation.getParent())) dispatch(ACTIONS.resetTimesheet())
  })
}
