import {
  type ComponentRef,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
} from 'react'
import { AccessibilityInfo, Keyboard, type View } from 'react-native'
import { onBack } from './back'
import { isInFront } from './openOverlays'

export type ModalGestures = {
  /** The system's back button. */
  back?: () => void
  /** The Escape key. */
  escape?: () => void
}

/** Gives an open overlay the focus and the keys that close it. */
export function useModalFocus(
  root: RefObject<ComponentRef<typeof View> | null>,
  /** Nothing while it is hidden. */
  place: number | false,
  { back }: ModalGestures,
) {
  const goBack = useEffectEvent(() => {
    if (!place || !isInFront(place)) return false
    back?.()
    return true
  })
  useLayoutEffect(() => {
    // The field behind must not go on taking what is typed. One inside takes the focus after this.
    if (place) Keyboard.dismiss()
  }, [place])
  useEffect(() => {
    if (!place) return
    if (root.current && isInFront(place))
      AccessibilityInfo.sendAccessibilityEvent(root.current, 'focus')
    return onBack(() => goBack())
  }, [place, root])
}
