import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { lazyScreen, screenLayout } from '@/app/lazyScreen'
import { LoginScreen } from './LoginScreen'

const SelectAccountScreen = lazyScreen(() => import('./SelectAccountScreen'), 'SelectAccountScreen')

const Stack = createNativeStackNavigator()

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
