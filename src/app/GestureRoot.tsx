import type { PropsWithChildren } from 'react'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'

/** Phones hear the gestures of rows, graphs and carousels only within one view around them all. */
export const GestureRoot = ({ children }: PropsWithChildren) => (
  <GestureHandlerRootView style={styles.root}>{children}</GestureHandlerRootView>
)

const styles = StyleSheet.create({ root: { flex: 1 } })
