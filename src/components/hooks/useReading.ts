import type { Action } from '@reduxjs/toolkit'
import { useEffect, useEffectEvent, useState } from 'react'
import { runAction } from '@/store/watch'

export type Reading = { isReading: boolean; hasFailed: boolean; read: () => void }

/**
 * What a screen reads as it opens, and again on demand. Until its own first read has ended, nobody can
 * say that there is nothing; and after a failure neither. What no saga reads tells itself whether it could.
 */
export function useReading(request: () => Action | Promise<boolean>): Reading {
  const [state, setState] = useState<'reading' | 'read' | 'failed'>('reading')
  const run = () => {
    const reading = request()
    void ('type' in reading ? runAction(reading) : reading).then(succeeded =>
      setState(succeeded ? 'read' : 'failed'),
    )
  }
  const open = useEffectEvent(run)
  useEffect(() => open(), [])

  const read = () => {
    setState('reading')
    run()
  }
  return { isReading: state === 'reading', hasFailed: state === 'failed', read }
}
