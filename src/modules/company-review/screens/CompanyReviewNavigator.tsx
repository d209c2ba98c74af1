import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import type { CompanyReviewRoutes } from '@/navigation/routes'
import { CompanyReviewScreen } from './CompanyReviewScreen'

const TopListScreen = lazyScreen(() => import('./TopListScreen'), 'TopListScreen')

const Stack = createNativeStackNavigator<CompanyReviewRoutes>()

export function CompanyReviewNavigator() {
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }} screenLayout={screenLayout}>
      <Stack.Screen name="CompanyReviewScreen" component={CompanyReviewScreen} />
      <Stack.Screen name="TopListScreen" component={TopListScreen} />
    </Stack.Navigator>
  )
}
