import type { ViewStyle } from 'react-native'

/** For what hides a part of its content. A phone never moves it by itself. */
export const unscrollable: ViewStyle = {}
