import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { signedIn } from '@/store/signedIn'
import { extendStore } from '@/store/store'
import { OnboardingLoadingScreen } from './OnboardingLoadingScreen'
import { PincodeSetupScreen } from './PincodeSetupScreen'

// The end of the first set-up gives the user a reminder to register hours.
extendStore(signedIn)

const BiometrySetupScreen = lazyScreen(() => import('./BiometrySetupScreen'), 'BiometrySetupScreen')
const BiometryOnboardingSummaryScreen = lazyScreen(
  () => import('./BiometryOnboardingSummaryScreen'),
  'BiometryOnboardingSummaryScreen',
)

const Stack = createStackNavigator()

/** The set-up of the PIN code and of the phone's biometry. */
export function OnboardingNavigator() {
  return (
    <Stack.Navigator
      screenOptions={{ headerShown: false, animation: 'none' }}
      screenLayout={screenLayout}
    >
      <Stack.Screen name="OnboardingLoading" component={OnboardingLoadingScreen} />
      <Stack.Screen name="BiometrySetup" component={BiometrySetupScreen} />
      <Stack.Screen name="PinSetup" component={PincodeSetupScreen} />
      <Stack.Screen name="BiometryOnboardingSummary" component={BiometryOnboardingSummaryScreen} />
    </Stack.Navigator>
  )
}
