import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Mixins } from '@/components/theme'
import { useOldThemedColors } from '@/components/theme/useOldThemedColors'

type Route = BottomTabBarProps['state']['routes'][number]

/** The screen that a tab shows, or is about to show: its stack exists only once it has been drawn. */
const screenOf = ({ state, params }: Route) =>
  state?.routes[state.index ?? 0]?.name ?? (params as { screen?: string } | undefined)?.screen

type ModuleTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation'> & {
  /** The first screens of the tabs. Over any other there is no bar, however it was reached. */
  lists: string[]
  /** Draws the button of a tab, mostly a `TabButton`. */
  renderTab: (name: string, tab: { focused: boolean; onPress: () => void }) => ReactNode
}

/** The bar under the lists of a module that has tabs of its own. */
export function ModuleTabBar({ state, navigation, lists, renderTab }: ModuleTabBarProps) {
  const { surface } = useOldThemedColors()
  const { bottom } = useSafeAreaInsets()
  const inFront = state.routes[state.index]
  const screen = inFront && screenOf(inFront)
  if (screen && !lists.includes(screen)) return null
  return (
    <View
      role="tablist"
      style={[
        styles.bar,
        { height: Mixins.scale(56) + bottom, paddingBottom: bottom, backgroundColor: surface },
      ]}
    >
      {state.routes.map(({ key, name }) => {
        const focused = key === inFront?.key
        const onPress = () => {
          const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true })
          if (!focused && !event.defaultPrevented) navigation.navigate(name)
        }
        return <Fragment key={name}>{renderTab(name, { focused, onPress })}</Fragment>
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    boxShadow: '0 -1px 4px rgba(0, 0, 0, 0.05)',
    elevation: 4,
  },
})
