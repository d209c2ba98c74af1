import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { LoginScreen } from './LoginScreen'

const SelectAccountScreen = lazyScreen(() => import('./SelectAccountScreen'), 'SelectAccountScreen')

const Stack = createStackNavigator()

/** The way in for somebody who isn't signed in. */
export function LoginNavigator() {
  return (
    <Stack.Navigator
      screenOptions={{ headerShown: false, animation: 'none' }}
      screenLayout={screenLayout}
    >
      <Stack.Screen name="Login" component={LoginScreen} />
      <Stack.Screen name="SelectAccount" component={SelectAccountScreen} />
    </Stack.Navigator>
  )
}
