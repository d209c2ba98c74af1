import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useActOnce } from '@/design-system/useActOnce'
import { leaveField } from '../inputs/leaveField'

/** A field answers at once; this is for one that has gone meanwhile. */
const LONGEST_WAIT = 300

/**
 * The save of a form. Some fields report their text only when they are left, so a press first takes
 * the focus off the field, waits for the drawing that follows its report, and calls the handler of
 * that drawing, unless the report has blocked it. The form's view has to pass on `onBlur`.
 */
export function useFormSave(onSave: (() => unknown) | undefined, isBlocked: boolean) {
  const [presses, setPresses] = useState(0)
  const proceed = useRef<() => void>(undefined)
  const act = useActOnce(onSave)

  const save = useEffectEvent(() => {
    if (!isBlocked) void act()
  })
  useEffect(() => {
    if (presses) save()
  }, [presses])

  return {
    save: () => {
      if (isBlocked || proceed.current) return
      const timer = setTimeout(() => proceed.current?.(), LONGEST_WAIT)
      proceed.current = () => {
        clearTimeout(timer)
        proceed.current = undefined
        setPresses(count => count + 1)
      }
      if (!leaveField()) proceed.current?.()
    },
    onBlur: () => proceed.current?.(),
  }
}
