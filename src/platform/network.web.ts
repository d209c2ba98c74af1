import type { NetworkState } from './network'

export const readNetworkState = (): Promise<NetworkState> =>
  Promise.resolve({
    type: navigator.onLine ? 'UNKNOWN' : 'NONE',
    isInternetReachable: navigator.onLine,
  })
