import { useEffect } from 'react'
import { forgetCopies } from '@/platform/copies'
import { afterFirstScreen } from '@/platform/firstScreen'

/**
 * Sees that no copy of a document stays on the phone: not one that was looked at when the app ended, nor
 * one in the system's sheet, which lies above the lock.
 */
export function useForgottenCopies(isLocked: boolean) {
  useEffect(() => void afterFirstScreen().then(() => forgetCopies('viewed')), [])
  useEffect(() => {
    if (isLocked) void afterFirstScreen().then(() => forgetCopies('shared'))
  }, [isLocked])
}
