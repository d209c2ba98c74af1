import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network'

export type NetworkState = {
  /** The kind of connection, such as "WIFI", "CELLULAR" or "NONE". */
  type: string
  /** Undefined while the phone doesn't know yet. */
  isInternetReachable?: boolean
}

/** The state of the network now; rejects when the phone can't tell. */
export async function readNetworkState(): Promise<NetworkState> {
  const { type, isInternetReachable } = await getNetworkStateAsync()
  return { type: type ?? 'UNKNOWN', isInternetReachable }
}

/** Tells whenever the network has changed, and whether there is one. */
export const watchNetwork = (tell: (isOnline: boolean) => void): void =>
  void addNetworkStateListener(({ isConnected, isInternetReachable }) =>
    tell(isInternetReachable ?? isConnected ?? true),
  )
