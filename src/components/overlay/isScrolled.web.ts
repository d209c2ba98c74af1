import type { GestureResponderEvent } from 'react-native'

export function isScrolled({ nativeEvent }: GestureResponderEvent) {
  let element = nativeEvent.target as unknown as Element | null
  while (element && element.scrollTop === 0) element = element.parentElement
  return element !== null
}
