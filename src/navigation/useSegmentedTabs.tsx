import {
  type MaterialTopTabNavigationOptions,
  useTabAnimation,
} from '@react-navigation/material-top-tabs'
import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { type ReactElement, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ignoreRelease } from '@/components/access/ignoreRelease'
import { outOfReach } from '@/components/overlay/outOfReach'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import { FONT_FAMILY } from '@/design-system/fontFamily'
import { screenLayout } from './lazyScreen'
import { unscrollable } from './unscrollable'

const RADIUS = 4

/**
 * Lets top tabs look like a segmented control. Each is built when it is first shown, unless its own
 * options say `lazy: false`.
 *
 *     const Tab = createMaterialTopTabNavigator<Routes>()
 *     <Tab.Navigator {...useSegmentedTabs()}>
 *       <Tab.Screen name="History" component={History} options={{ title: translate('HISTORY') }} />
 */
export function useSegmentedTabs() {
  const { input, primary, tab_text, tab_text_focused } = useOldThemedColors()
  const screenOptions: MaterialTopTabNavigationOptions = {
    lazy: true,
    tabBarActiveTintColor: tab_text_focused,
    tabBarInactiveTintColor: tab_text,
    tabBarStyle: {
      marginHorizontal: Base.spacing.md,
      borderRadius: RADIUS,
      backgroundColor: input.background,
    },
    tabBarItemStyle: { minHeight: Mixins.scale(34), padding: 0 },
    tabBarLabelStyle: { margin: 0, fontSize: Base.fonts.s, fontFamily: FONT_FAMILY },
    tabBarIndicatorStyle: { height: '100%', borderRadius: RADIUS, backgroundColor: primary },
  }
  return {
    // The system's back button leaves the screen, whichever of them is shown.
    backBehavior: 'none' as const,
    style: unscrollable,
    screenOptions,
    screenLayout: ({ children }: { children: ReactElement }) => (
      <TopTabPage>{screenLayout({ children })}</TopTabPage>
    ),
    // A mouse would press what it lets go of.
    screenListeners: { swipeStart: ignoreRelease },
  }
}

function TopTabPage({ children }: { children: ReactElement }) {
  const isInView = useIsInView()
  return (
    <View style={styles.page} {...outOfReach(!useIsFocused() && !isInView)}>
      {children}
    </View>
  )
}

/** After a swipe, the page is there to be used a second before the navigator hears of it. */
function useIsInView() {
  const { position } = useTabAnimation()
  const { key } = useRoute()
  const index = useNavigation()
    .getState()
    ?.routes.findIndex(route => route.key === key)
  const [isInView, setInView] = useState(false)
  useEffect(() => {
    const listener = position.addListener(({ value }) => setInView(Math.round(value) === index))
    return () => position.removeListener(listener)
  }, [position, index])
  return isInView
}

const styles = StyleSheet.create({ page: { flex: 1 } })
