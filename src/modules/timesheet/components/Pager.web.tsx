import {
  type ReactNode,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { StyleSheet } from 'react-native'
import { ignoreRelease } from '@/components/access/ignoreRelease'
import { useReducedMotion } from '@/components/hooks/useReducedMotion'
import type { PagerProps } from './Pager'

/** Pages to either side that can be swiped to without a rest. */
const REACH = 6
/** How far a mouse has to move before it drags the pages. */
const DRAG_START = 8

const keysAround = (middle: string, shift: PagerProps['shift']) =>
  Array.from({ length: 2 * REACH + 1 }, (_, index) => shift(middle, index - REACH))

type PageProps = { isNear: boolean; isInView: boolean; children: ReactNode }

/** A neighbour is drawn when there is nothing else to do, so that turning the pages never waits for it. */
function Page({ isNear, isInView, children }: PageProps) {
  const isDrawn = useDeferredValue(isNear, isInView)
  return isDrawn || isInView ? children : null
}

/** Endless pages side by side, such as days or weeks; only those near the one in view are drawn. */
export function Pager({ page, shift, width, onPageChange, renderPage, style }: PagerProps) {
  const box = useRef<HTMLDivElement>(null)
  const isStill = useReducedMotion()
  // The page around which the row is built, and how many pages from it the view is.
  const [middle, setMiddle] = useState(page)
  const [offset, setOffset] = useState(0)
  const keys = keysAround(middle, shift)
  const drag = useRef<{ x: number; left: number; hasMoved?: boolean } | undefined>(undefined)
  // The browser also scrolls by itself, to show what gets the focus: only a hand turns the page.
  const isByHand = useRef(false)
  const takeHand = () => {
    isByHand.current = true
  }

  const scrollTo = (steps: number, isAnimated: boolean) => {
    const behavior = isAnimated && !isStill ? 'smooth' : 'instant'
    box.current?.scrollTo({ left: (REACH + steps) * width, behavior })
  }

  // Another page is wished: the next one is turned to, the row is built anew around a further one.
  const stepTo = (key: string) => [-1, 1].find(steps => keys[REACH + steps] === key)
  const [wished, setWished] = useState(page)
  if (wished !== page) {
    setWished(page)
    if (!stepTo(page)) setMiddle(page)
  }

  // The row is built anew around the page that has come to rest; nothing moves on the screen.
  const centre = useEffectEvent(() => scrollTo(0, false))
  useLayoutEffect(() => centre(), [middle, width])

  const follow = useEffectEvent(() => {
    const step = stepTo(page)
    if (step) scrollTo(step, true)
  })
  useEffect(() => follow(), [page])

  // A row that another screen covers can't be scrolled: it catches up as it shows again.
  const catchUp = useEffectEvent(() => scrollTo(stepTo(page) ?? 0, false))
  useEffect(() => {
    let isHidden = false
    const size = new ResizeObserver(() => {
      const wasHidden = isHidden
      isHidden = !box.current?.offsetWidth
      if (wasHidden && !isHidden) catchUp()
    })
    if (box.current) size.observe(box.current)
    return () => size.disconnect()
  }, [])

  const look = useEffectEvent(() => {
    setOffset(Math.round((box.current?.scrollLeft ?? 0) / width) - REACH)
  })
  const settle = useEffectEvent(() => {
    if (drag.current?.hasMoved || !box.current) return
    const steps = Math.round(box.current.scrollLeft / width) - REACH
    if (Math.abs(box.current.scrollLeft - (REACH + steps) * width) > 1) {
      scrollTo(steps, true)
      return
    }
    // A drag has lifted it. Back too early, it would end the way to the next page halfway.
    box.current.style.scrollSnapType = 'x mandatory'
    const reached = shift(middle, steps)
    const isWanted = reached === page || isByHand.current
    isByHand.current = false
    if (!isWanted) {
      scrollTo(stepTo(page) ?? 0, false)
      return
    }
    if (!steps) return
    setMiddle(reached)
    setOffset(0)
    if (reached !== page) onPageChange(reached)
  })
  useEffect(() => {
    const view = box.current
    // A hidden row tells that it lies at its beginning, and later nothing of its way back.
    const onScroll = () => view?.offsetWidth && look()
    const onScrollEnd = () => view?.offsetWidth && settle()
    view?.addEventListener('scroll', onScroll, { passive: true })
    view?.addEventListener('scrollend', onScrollEnd)
    return () => {
      view?.removeEventListener('scroll', onScroll)
      view?.removeEventListener('scrollend', onScrollEnd)
    }
  }, [])

  const release = () => {
    const { current: view } = box
    if (!drag.current || !view) return
    const { left, hasMoved } = drag.current
    drag.current = undefined
    if (!hasMoved) return
    const from = Math.round(left / width) - REACH
    const moved = view.scrollLeft - left
    scrollTo(from + (Math.abs(moved) > width / 4 ? Math.sign(moved) : 0), true)
  }

  return (
    <div
      ref={box}
      onPointerDown={event => {
        if (event.pointerType === 'mouse' && box.current)
          drag.current = { x: event.clientX, left: box.current.scrollLeft }
      }}
      onPointerMove={event => {
        const { current: view } = box
        if (!drag.current || !view || Math.abs(event.clientX - drag.current.x) < DRAG_START) return
        // The pages may have turned by themselves since the press.
        if (!drag.current.hasMoved) {
          drag.current = { x: drag.current.x, left: view.scrollLeft, hasMoved: true }
          ignoreRelease()
        }
        takeHand()
        view.style.scrollSnapType = 'none'
        view.scrollLeft = drag.current.left + drag.current.x - event.clientX
      }}
      onTouchMove={takeHand}
      onWheel={takeHand}
      onPointerUp={release}
      onPointerLeave={release}
      style={{
        display: 'flex',
        flex: 1,
        width,
        minHeight: 0,
        overflowX: 'auto',
        overflowY: 'hidden',
        overscrollBehaviorX: 'contain',
        scrollSnapType: 'x mandatory',
        scrollbarWidth: 'none',
        ...(StyleSheet.flatten(style) as object),
      }}
    >
      {keys.map((key, index) => {
        const steps = index - REACH
        const isNear = Math.abs(steps - offset) <= 1
        return (
          <div
            key={key}
            inert={steps !== offset}
            style={{
              display: 'flex',
              flex: `0 0 ${width}px`,
              // A long text would widen it.
              minWidth: 0,
              scrollSnapAlign: 'start',
              scrollSnapStop: 'always',
            }}
          >
            <Page isNear={isNear} isInView={steps === offset}>
              {isNear && renderPage(key)}
            </Page>
          </div>
        )
      })}
    </div>
  )
}
