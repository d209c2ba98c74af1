import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { PincodeAuthenticationScreen } from './PincodeAuthenticationScreen'

const RenewTokenScreen = lazyScreen(() => import('./RenewTokenScreen'), 'RenewTokenScreen')

const Stack = createStackNavigator()

/** What a signed-in user passes before the app opens. */
export function AuthNavigator() {
  return (
    <Stack.Navigator
      // Swiping back would lead past the lock.
      screenOptions={{ headerShown: false, animation: 'none', gestureEnabled: false }}
      screenLayout={screenLayout}
    >
      <Stack.Screen name="PincodeLogin" component={PincodeAuthenticationScreen} />
      <Stack.Screen name="RenewToken" component={RenewTokenScreen} />
    </Stack.Navigator>
  )
}
