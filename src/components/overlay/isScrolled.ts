import type { GestureResponderEvent } from 'react-native'

/**
 * Whether the finger is on a list that can still be pulled down by itself. On a phone such a list
 * takes the gesture over.
 */
export const isScrolled = (_event: GestureResponderEvent) => false
