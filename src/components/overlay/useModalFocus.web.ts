import { type ComponentRef, type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import type { View } from 'react-native'
import { onBack } from './back'
import { isInFront } from './openOverlays'
import type { ModalGestures } from './useModalFocus'

/** What had the focus lately, the newest last. */
let focused: Element[] = []
document.addEventListener('focusin', ({ target }) => {
  focused = [...focused.slice(-4), target as Element]
})

/** Where the focus was before each overlay took it. */
const origins = new WeakMap<Element, Element[]>()
const open = new Set<Element>()

/**
 * An overlay opened from another one leads back to where the first of them was opened, and one opened
 * from an item that has vanished with its menu to the menu's button.
 */
function originOf(overlay: Element): Element | undefined {
  const origin = origins.get(overlay)?.findLast(element => element.isConnected)
  const other = origin?.closest('[aria-modal]')
  return other && !open.has(other) ? originOf(other) : origin
}

export function useModalFocus(
  root: RefObject<ComponentRef<typeof View> | null>,
  place: number | false,
  { back, escape }: ModalGestures,
) {
  const goBack = useEffectEvent(() => {
    if (!place || !isInFront(place)) return false
    back?.()
    return true
  })
  const press = useEffectEvent(() => escape?.())

  useLayoutEffect(() => {
    if (!place) return
    const overlay = root.current as unknown as HTMLElement
    // One that comes back from behind a lock still knows where it was opened.
    if (!origins.has(overlay)) origins.set(overlay, focused)
    open.add(overlay)
    if (isInFront(place) && !overlay.contains(document.activeElement))
      overlay.focus({ preventScroll: true })

    // Text fields stop the events of their keys, hence the capture phase.
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented) return
      if (!isInFront(place)) return
      event.preventDefault()
      press()
    }
    document.addEventListener('keydown', onKey, true)
    const stopBack = onBack(() => goBack())

    return () => {
      stopBack()
      document.removeEventListener('keydown', onKey, true)
      open.delete(overlay)
      const origin = originOf(overlay)
      // What lies behind takes the focus again only after the next drawing.
      setTimeout(() => {
        const { activeElement } = document
        const isFree = !activeElement || activeElement === document.body
        if (isFree || overlay.contains(activeElement)) {
          ;(origin as HTMLElement | undefined)?.focus({ preventScroll: true })
        }
      })
    }
  }, [place, root])
}
