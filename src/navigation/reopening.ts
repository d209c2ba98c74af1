import { useIsFocused, useRoute } from '@react-navigation/native'
import {
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { countLosses, useReturns } from '@/api/contact'
import { StandingContext } from '@/components/overlay/standing'
import { observable } from '@/design-system/observable'
import { selectIsLocked } from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

/** How often a tapped notification has led to each screen, by its name. */
const calls = observable<Record<string, number>>({})

/** Told once a tapped notification has led to a screen. */
export const tellReopened = (screen: string) =>
  calls.set({ ...calls.get(), [screen]: (calls.get()[screen] ?? 0) + 1 })

/** The open screens that read again by themselves all that they show, unless it was lost before them. */
const readers = new Set<{ key: string; before: number }>()

/** Changes when this screen has to read again although it stays open. */
function useOccasion(isFromBefore = false) {
  const { key, name } = useRoute()
  const [before] = useState(() => (isFromBefore ? 0 : countLosses()))
  useEffect(() => {
    const reader = { key, before }
    readers.add(reader)
    return () => void readers.delete(reader)
  }, [key, before])
  const returns = Math.max(before, useReturns())
  return returns + useSyncExternalStore(calls.subscribe, () => calls.get()[name] ?? 0)
}

/** Runs after each new occasion and each unlock, as soon as the screen is in front. */
function useInFront(occasion: number, readAgain: (isUnlocked: boolean) => void) {
  const isLocked = useAppSelector(selectIsLocked)
  const isFocused = useIsFocused()
  const last = useRef<number | undefined>(occasion)
  const read = useEffectEvent(readAgain)
  useEffect(() => {
    // What lies behind the PIN screen may be a week old when it is seen again.
    if (isLocked) last.current = undefined
    if (isLocked || !isFocused || last.current === occasion) return
    const isUnlocked = last.current === undefined
    last.current = occasion
    read(isUnlocked)
  }, [isLocked, isFocused, occasion])
}

/**
 * Reads again what a screen shows that stays open: when the app has been unlocked, when the network is back
 * after something couldn't be read since it opened, and when a tapped notification leads to it, which is about
 * something newer. A screen that lies below others does so once it comes to the front.
 *
 *     useReopening(() => dispatch(requestSupplierInvoices()))
 *
 * Its first reading stays its own business, and what is typed on it has to stay. Where it shows what was asked
 * for before it opened, `isFromBefore`, that may have got lost by then.
 */
export const useReopening = (readAgain: () => void, isFromBefore?: boolean) =>
  useInFront(useOccasion(isFromBefore), readAgain)

/**
 * For what is read whenever its screen comes to the front: a number that changes with each such visit, and
 * on the occasions of `useReopening`. It is 0 while another screen is in front.
 *
 *     const visit = useVisit()
 *     useEffect(() => {
 *       if (visit) void readHours()
 *     }, [visit])
 */
export function useVisit(): number {
  const occasion = useOccasion()
  return useIsFocused() ? 1 + occasion : 0
}

/** Reads once more what has failed, unless the whole screen does so, of which a sheet above it is no part. */
export function useRetry(readAgain: () => void) {
  const { key } = useRoute()
  const isAbove = useContext(StandingContext) !== undefined
  const returns = useReturns()
  useInFront(returns, isUnlocked => {
    const isReadAnyway = [...readers].some(
      reader => reader.key === key && (isUnlocked || reader.before < returns),
    )
    if (isAbove || !isReadAnyway) readAgain()
  })
}
