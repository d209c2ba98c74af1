import type { PropsWithChildren } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { beginTap, endTap, type TappedView } from './secondTap'

const touchOf = ({ nativeEvent }: GestureResponderEvent) => ({
  time: nativeEvent.timestamp,
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
})

/**
 * Stands around the whole app and takes the second tap of a double tap, unless that meets the control
 * which the first one has pressed.
 */
export const TapGuard = ({ children }: PropsWithChildren) => (
  <View
    style={styles.guard}
    onStartShouldSetResponderCapture={event =>
      beginTap(touchOf(event), event.target as unknown as TappedView)
    }
    onTouchEndCapture={event => endTap(touchOf(event))}
  >
    {children}
  </View>
)

// The phone makes no view of it: one that has taken a touch would keep the lists in it from scrolling.
const styles = StyleSheet.create({ guard: { display: 'contents' } })
