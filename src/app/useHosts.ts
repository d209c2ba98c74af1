import { useEffect, useState } from 'react'
import { afterFirstScreen } from '@/platform/firstScreen'
import { loadPatiently } from '@/utils/loadPatiently'

type Hosts = typeof import('./hosts')

const loadHosts = () => loadPatiently(() => import('./hosts'))

/** The banners and dialogs above all screens, once the first screen stands. */
export function useHosts() {
  const [hosts, setHosts] = useState<Hosts>()
  useEffect(() => void afterFirstScreen().then(loadHosts).then(setHosts), [])
  return hosts
}
