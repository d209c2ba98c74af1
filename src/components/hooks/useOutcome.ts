import { useRef, useState } from 'react'

/** How the newest of several runs has ended, which may overlap. An outcome known already is one too. */
export function useOutcome(isRunningAtFirst = false) {
  const [state, setState] = useState<'running' | 'succeeded' | 'failed' | undefined>(
    isRunningAtFirst ? 'running' : undefined,
  )
  const newest = useRef(0)

  const follow = async (run: Promise<boolean> | boolean) => {
    const number = ++newest.current
    if (typeof run !== 'boolean') setState('running')
    const succeeded = typeof run === 'boolean' ? run : await run
    if (number === newest.current) setState(succeeded ? 'succeeded' : 'failed')
  }
  return {
    isRunning: state === 'running',
    hasFailed: state === 'failed',
    follow: (run: Promise<boolean> | boolean) => void follow(run),
  }
}
