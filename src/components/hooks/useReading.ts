import type { Action } from '@reduxjs/toolkit'
import { useEffect, useEffectEvent } from 'react'
import { runAction } from '@/store/watch'
import { useOutcome } from './useOutcome'

export type Reading = { isReading: boolean; hasFailed: boolean; read: () => void }

/**
 * What a screen reads as it opens, and again on demand. Until its own first read has ended, nobody can
 * say that there is nothing; and after a failure neither. What no saga reads tells itself whether it could.
 */
export function useReading(request: () => Action | Promise<boolean>): Reading {
  const { isRunning, hasFailed, follow } = useOutcome(true)
  const read = () => {
    const reading = request()
    follow('type' in reading ? runAction(reading) : reading)
  }
  const open = useEffectEvent(read)
  useEffect(() => open(), [])
  return { isReading: isRunning, hasFailed, read }
}
