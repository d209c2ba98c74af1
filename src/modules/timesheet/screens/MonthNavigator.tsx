import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import type { TimesheetMonthRoutes } from '@/navigation/routes'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { MonthView } from './MonthView'

const PlantScreen = lazyScreen(() => import('./PlantScreen'), 'PlantScreen')
const InfoScreen = lazyScreen(() => import('./InfoScreen'), 'InfoScreen')

const Stack = createStackNavigator<TimesheetMonthRoutes>()

/** The timesheet's overview tab: the month, and the plant above it. */
export function MonthNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }} screenLayout={screenLayout}>
      <Stack.Screen name="MonthView" component={MonthView} />
      <Stack.Screen name="Plant" component={PlantScreen} />
      <Stack.Screen name="PlantInfo" component={InfoScreen} />
    </Stack.Navigator>
  )
}
