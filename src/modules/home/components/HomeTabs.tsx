import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import type { AnimationObject } from 'lottie-react-native'
import { useEffect, useRef, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Touchable } from '@/components/buttons/Touchable'
import { Animation } from '@/components/media/Animation'
import { Icon } from '@/components/media/Icon'
import { VectorAnimation, type VectorAnimationHandle } from '@/components/media/VectorAnimation'
import { Base, Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'
import type { TextKey } from '@/i18n/texts'
import { useTranslate } from '@/i18n/useTranslate'
import { themeSelector } from '@/modules/profile/store/settingsSelectors'
import { selectHasCameraAccess, selectIsReadOnly } from '@/modules/session/store/permissionsReducer'
import { selectIsCompanySuspended } from '@/modules/session/store/sessionSelectors'
import { openTab } from '@/navigation/openTab'
import type { TabRoutes } from '@/navigation/routes'
import { useAppSelector } from '@/store/hooks'

type HomeTabsProps = Pick<BottomTabBarProps, 'state' | 'navigation'>

/** Above the phone's own bottom edge. */
export const BOTTOM_TABS_HEIGHT = Mixins.scale(50)

/** The first screen of each tab. A switch always leads there, past what was left open above it. */
const OPEN: Record<keyof TabRoutes, () => void> = {
  HomeTab: () => openTab('HomeTab', { screen: 'Home' }),
  CameraTab: () =>
    openTab('CameraTab', { screen: 'Camera', params: { triggeredFrom: 'MAIN_CAMERA' } }),
  MyOverviewTab: () => openTab('MyOverviewTab', { screen: 'MyOverviewScreen' }),
}

/** The bar under the home screen and under the overview; no other screen has it. */
export function HomeTabs({ state, navigation }: HomeTabsProps) {
  const { surface, home, border } = useOldThemedColors()
  const isLight = useAppSelector(themeSelector) === 'light'
  const isSuspended = useAppSelector(selectIsCompanySuspended)
  const isReadOnly = useAppSelector(selectIsReadOnly)
  const hasCamera = useAppSelector(selectHasCameraAccess) && !isReadOnly
  const { bottom } = useSafeAreaInsets()

  const focused = state.routes[state.index]
  const isOnFirstScreen = !focused?.state?.index
  if (focused?.name === 'CameraTab' || !isOnFirstScreen || isSuspended) return null

  const tab = (name: keyof TabRoutes) => {
    const isFocused = focused?.name === name
    const target = state.routes.find(route => route.name === name)?.key
    const onPress = () => {
      const event = navigation.emit({ type: 'tabPress', target, canPreventDefault: true })
      if (!isFocused && !event.defaultPrevented) OPEN[name]()
    }
    return { isFocused, onPress }
  }

  return (
    <View
      role="tablist"
      style={[
        styles.bar,
        {
          height: BOTTOM_TABS_HEIGHT + bottom,
          paddingBottom: bottom,
          backgroundColor: surface,
          boxShadow: `0 -1px 3px ${border}`,
        },
      ]}
    >
      <AnimatedTab
        {...tab('HomeTab')}
        label="A11Y_LABEL_HOME_TAB"
        source={isLight ? Animation.HOME : Animation.HOME_DARK}
      />
      {hasCamera && (
        <Tab {...tab('CameraTab')} label="A11Y_LABEL_CAMERA_TAB">
          <Icon
            iconSet="MaterialCommunityIcons"
            name="camera-outline"
            size={Base.sizes.icon_large}
            color={home.icon_bottom}
          />
        </Tab>
      )}
      <AnimatedTab
        {...tab('MyOverviewTab')}
        label="A11Y_LABEL_PROFILE_TAB"
        source={isLight ? Animation.PROFILE : Animation.PROFILE_DARK}
      />
    </View>
  )
}

type TabProps = { label: TextKey; isFocused: boolean; onPress: () => void }

function Tab({ label, isFocused, onPress, children }: TabProps & { children: ReactNode }) {
  const translate = useTranslate()
  return (
    <Touchable
      role="tab"
      aria-selected={isFocused}
      accessibilityLabel={translate(label)}
      onPress={onPress}
      style={styles.tab}
    >
      {children}
    </Touchable>
  )
}

/** Its drawing moves once when the tab is chosen, and lies still otherwise. */
function AnimatedTab({ source, ...tab }: TabProps & { source: AnimationObject }) {
  const player = useRef<VectorAnimationHandle>(null)
  useEffect(() => {
    if (tab.isFocused) player.current?.play()
    else player.current?.reset()
  }, [tab.isFocused])

  return (
    <Tab {...tab}>
      <VectorAnimation ref={player} source={source} style={styles.drawing} />
    </Tab>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    width: Mixins.scale(72),
    height: BOTTOM_TABS_HEIGHT,
  },
  drawing: { width: Mixins.scale(46), height: Mixins.scale(46) },
})
