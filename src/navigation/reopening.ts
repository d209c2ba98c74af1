import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'

const listeners = new Set<(screen: string) => void>()

/** Told once a tapped notification has led to a screen. */
export const tellReopened = (screen: string) => listeners.forEach(listener => listener(screen))

/**
 * Runs when a tapped notification leads to this screen while it is open already. What the notification
 * is about came after the screen had read its list, so a list reads its first page again here:
 *
 *     useReopening(() => dispatch(requestSupplierInvoices()))
 *
 * Its first reading stays its own business: a screen that is only being opened hears nothing.
 */
export function useReopening(readAgain: () => void) {
  const { name } = useRoute()
  const hear = useEffectEvent((screen: string) => {
    if (screen === name) readAgain()
  })
  useEffect(() => {
    const listener = (screen: string) => hear(screen)
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
