import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { onBack } from '@/components/overlay/back'
import { isAnyOpen } from '@/components/overlay/openOverlays'
import { leaveApp } from './leaveApp'

/** Pressed again within this time, the back button leaves the app. */
const PATIENCE = 3000

/**
 * The back button of a screen that has nothing behind it: the first press only tells what a second
 * one would do. Returns whether that is to be shown now.
 */
export function useExitOnSecondPress(isLast = true) {
  const isFocused = useIsFocused()
  const [pressedAt, setPressedAt] = useState<number>()

  useEffect(() => {
    if (!isFocused || !isLast) return
    return onBack(() => {
      // What has opened above the screen goes first, also where this listener is the newer one.
      if (isAnyOpen()) return false
      if (pressedAt !== undefined) return leaveApp()
      setPressedAt(Date.now())
      return true
    })
  }, [isFocused, isLast, pressedAt])

  useEffect(() => {
    if (pressedAt === undefined) return
    const timer = setTimeout(() => setPressedAt(undefined), PATIENCE)
    return () => clearTimeout(timer)
  }, [pressedAt])

  return pressedAt !== undefined
}
