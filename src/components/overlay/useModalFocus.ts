import {
  type ComponentRef,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
} from 'react'
import { AccessibilityInfo, Keyboard, type View } from 'react-native'
import { onBack } from './back'

export type ModalGestures = {
  /** The system's back button. */
  back?: () => void
  /** The Escape key. */
  escape?: () => void
}

/** Gives an open overlay the focus and the keys that close it. */
export function useModalFocus(
  root: RefObject<ComponentRef<typeof View> | null>,
  isActive: boolean,
  { back }: ModalGestures,
) {
  const goBack = useEffectEvent(() => {
    back?.()
    return true
  })
  useLayoutEffect(() => {
    // The field behind must not go on taking what is typed. One inside takes the focus after this.
    if (isActive) Keyboard.dismiss()
  }, [isActive])
  useEffect(() => {
    if (!isActive) return
    if (root.current) AccessibilityInfo.sendAccessibilityEvent(root.current, 'focus')
    return onBack(() => goBack())
  }, [isActive, root])
}
