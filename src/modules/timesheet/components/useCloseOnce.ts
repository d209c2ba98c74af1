import { useEffect, useRef } from 'react'

/** A save that ends after the user has left its sheet must not close what was opened since. */
export function useCloseOnce(onClose: () => void) {
  const isClosed = useRef(false)
  useEffect(() => {
    isClosed.current = false
    return () => {
      isClosed.current = true
    }
  }, [])
  return () => {
    if (isClosed.current) return
    isClosed.current = true
    onClose()
  }
}
