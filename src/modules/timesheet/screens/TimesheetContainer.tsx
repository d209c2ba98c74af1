import { TimesheetErrorBoundary } from '../components/TimesheetErrorBoundary'
import { TimesheetNavigator } from './TimesheetNavigator'

/** The hour registration as the home tab opens it. */
export function TimesheetContainer() {
  return (
    <TimesheetErrorBoundary>
      <TimesheetNavigator />
    </TimesheetErrorBoundary>
  )
}
