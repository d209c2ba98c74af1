import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  StackRouter,
  type StackNavigationState,
  useNavigationBuilder,
  useTheme,
} from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import type { createStackNavigator as CreateStackNavigator } from './stackNavigator'
import { unscrollable } from './unscrollable'

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackNavigationState<ParamListBase>,
  object,
  Record<string, { data?: unknown }>,
  unknown
>

/** The routes above each other, the last one in sight. */
function StackNavigator(props: Props) {
  const { colors } = useTheme()
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props)
  return render(
    state.routes.map(({ key }, index) => (
      <View
        key={key}
        style={[
          StyleSheet.absoluteFill,
          unscrollable,
          { backgroundColor: colors.background },
          index < state.index && styles.covered,
        ]}
      >
        {descriptors[key]?.render()}
      </View>
    )),
  )
}

// Without a size, long lists would forget their place.
const styles = StyleSheet.create({ covered: { visibility: 'hidden' } as object })

/**
 * The stack of the routes that carry no header. The phones' own stack brings headers and measures
 * the page, which the first screen would have to wait for.
 */
export const createStackNavigator = createNavigatorFactory(
  StackNavigator,
) as unknown as typeof CreateStackNavigator
