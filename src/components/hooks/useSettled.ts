import { useEffect, useState } from 'react'

/** A value, once it has stayed the same for so many milliseconds: what is typed, after the last letter. */
export function useSettled<Value>(value: Value, delay: number): Value {
  const [settled, setSettled] = useState(value)
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delay)
    return () => clearTimeout(timer)
  }, [value, delay])
  return settled
}
