import { type ComponentRef, type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import type { View } from 'react-native'
import { onBack } from './back'
import type { ModalGestures } from './useModalFocus'

/** Where the focus was before each overlay took it. */
const origins = new WeakMap<Element, Element | null>()
const open: Element[] = []

/** An overlay opened from another one leads back to where the first of them was opened. */
function originOf(overlay: Element): Element | null {
  const origin = origins.get(overlay) ?? null
  const other = origin?.closest('[aria-modal]')
  return other && !open.includes(other) ? originOf(other) : origin
}

export function useModalFocus(
  root: RefObject<ComponentRef<typeof View> | null>,
  isActive: boolean,
  { back, escape }: ModalGestures,
) {
  const goBack = useEffectEvent(() => {
    back?.()
    return true
  })
  const press = useEffectEvent(() => escape?.())

  useLayoutEffect(() => {
    if (!isActive) return
    const overlay = root.current as unknown as HTMLElement
    origins.set(overlay, document.activeElement)
    open.push(overlay)
    if (!overlay.contains(document.activeElement)) overlay.focus({ preventScroll: true })

    // Text fields stop the events of their keys, hence the capture phase.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return
      if (open.at(-1) !== overlay) return
      event.preventDefault()
      press()
    }
    document.addEventListener('keydown', onKey, true)
    const stopBack = onBack(() => goBack())

    return () => {
      stopBack()
      document.removeEventListener('keydown', onKey, true)
      open.splice(open.indexOf(overlay), 1)
      const origin = originOf(overlay)
      // What lies behind takes the focus again only after the next drawing.
      setTimeout(() => {
        const { activeElement } = document
        const isFree = !activeElement || activeElement === document.body
        if (isFree || overlay.contains(activeElement)) {
          ;(origin as HTMLElement | null)?.focus({ preventScroll: true })
        }
      })
    }
  }, [isActive, root])
}
