import { useEffect, useState } from 'react'
import { afterFirstScreen } from '@/platform/firstScreen'

type Hosts = typeof import('./hosts')

/** Before the next try, when a browser has lost its connection. */
const PAUSE = 3000

async function loadHosts(): Promise<Hosts> {
  try {
    return await import('./hosts')
  } catch {
    await new Promise(resolve => setTimeout(resolve, PAUSE))
    return loadHosts()
  }
}

/** The banners and dialogs above all screens, once the first screen stands. */
export function useHosts() {
  const [hosts, setHosts] = useState<Hosts>()
  useEffect(() => void afterFirstScreen().then(loadHosts).then(setHosts), [])
  return hosts
}
