import type { NetworkState } from './network'

export const readNetworkState = (): Promise<NetworkState> =>
  Promise.resolve({
    type: navigator.onLine ? 'UNKNOWN' : 'NONE',
    isInternetReachable: navigator.onLine,
  })

export function watchNetwork(tell: (isOnline: boolean) => void) {
  window.addEventListener('online', () => tell(true))
  window.addEventListener('offline', () => tell(false))
}
