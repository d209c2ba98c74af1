import { useEffect, useRef } from 'react'

/** The value passed at the drawing before this one; nothing at the first. */
export function usePrevious<Value>(value: Value): Value | undefined {
  'use no memo'
  const previous = useRef<Value>(undefined)
  useEffect(() => {
    previous.current = value
  })
  // What the last drawing left here is the very thing that is asked for.
  // oxlint-disable-next-line react/refs
  return previous.current
}
