import {
  DefaultTheme,
  NavigationContainer,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { onBack } from '@/components/overlay/back'
import { useLegacyThemedColors as useThemedColors } from '@/design-system/theme'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { useAuthentication } from '@/modules/session/hooks/useAuthentication'
// The first thing that anybody sees waits for no second script.
import { LoginNavigator } from '@/modules/session/screens/LoginNavigator'
import { setUnlocked } from '@/modules/session/store/sessionActions'
import {
  getIsLoggedIn,
  selectIsBootstrapAppDone,
  selectIsLocked,
} from '@/modules/session/store/sessionSelectors'
import { holdLock } from '@/navigation/holdLock'
import { lazyScreen, screenLayout } from '@/navigation/lazyScreen'
import { NavigationService } from '@/navigation/navigationService'
import { createStackNavigator } from '@/navigation/stackNavigator'
import { tellScreens } from '@/navigation/tellScreens'
import { registerNavigationContainer } from '@/platform/crashReports'
import { dispatch, getState } from '@/store/handle'
import { useAppSelector } from '@/store/hooks'
import { selectIsNetworkOut } from '@/store/toastSlice'
import { Splash } from './Splash'

const AuthNavigator = lazyScreen(
  () => import('@/modules/session/screens/AuthNavigator'),
  'AuthNavigator',
)
const AppNavigator = lazyScreen(() => import('./AppNavigator'), 'AppNavigator')
const RequiredUpdateScreen = lazyScreen(
  () => import('@/modules/session/screens/RequiredUpdateScreen'),
  'RequiredUpdateScreen',
)
const OnboardingNavigator = lazyScreen(
  () => import('@/modules/session/screens/OnboardingNavigator'),
  'OnboardingNavigator',
)

const Stack = createStackNavigator()

function keepContainer(container: NavigationContainerRef<ParamListBase> | null) {
  if (!container) return
  NavigationService.setTopLevelNavigator(container)
  registerNavigationContainer(container)
}

/** On a phone the container hears the back button by itself; in a browser it doesn't. */
function goBack() {
  // What lies behind the PIN screen is no way back: who presses again there leaves the page.
  if (!NavigationService.getNavigator()?.canGoBack() || selectIsLocked(getState())) return false
  NavigationService.goBack()
  return true
}

/** What can be reached at the top level: nothing before the start-up is done. */
export function MainNavigator() {
  const isLoggedIn = useAppSelector(getIsLoggedIn)
  const isBootstrapAppDone = useAppSelector(selectIsBootstrapAppDone)
  const { background } = useThemedColors()
  const isDark = useAppSelector(themeSelector) === 'dark'
  const isNetworkOut = useAppSelector(selectIsNetworkOut)
  useAuthentication()
  // Once, and not whenever the container is drawn: the newest listener goes first, as that of an open sheet.
  useLayoutEffect(() => onBack(goBack), [])

  if (!isBootstrapAppDone) return <Splash />

  return (
    <NavigationContainer
      ref={keepContainer}
      // It begins with the PIN screen, also when Android draws the app anew in the living process.
      onReady={() => {
        dispatch(setUnlocked(false))
        tellScreens()
      }}
      onStateChange={() => {
        NavigationService.trackNavigation()
        tellScreens()
      }}
      // The browser's tab would bear the names of the routes.
      documentTitle={{ enabled: false }}
      theme={{ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }}
    >
      <Stack.Navigator
        screenOptions={{
          headerShown: false,
          animation: 'none',
          // Swiping back would lead past the PIN screen.
          gestureEnabled: false,
          // An iPhone asks its screens, which would go by the phone's theme.
          statusBarStyle: isDark ? 'light' : 'dark',
          statusBarHidden: isNetworkOut,
        }}
        screenLayout={screenLayout}
        UNSTABLE_router={holdLock}
      >
        {isLoggedIn ? (
          <>
            <Stack.Screen name="AutomaticAuth" component={AuthNavigator} />
            <Stack.Screen name="App" component={AppNavigator} />
            <Stack.Screen name="Update" component={RequiredUpdateScreen} />
          </>
        ) : (
          <Stack.Screen name="Auth" component={LoginNavigator} />
        )}
        <Stack.Screen
          name="Onboarding"
          component={OnboardingNavigator}
          options={{ gestureEnabled: true }}
        />
      </Stack.Navigator>
    </NavigationContainer>
  )
}
