import NetInfo, { NetInfoStateType } from '@react-native-community/netinfo'

/** Null while the device does not know yet. */
interface NetworkState {
  isConnected: boolean | null
}

/**
 * Calls the listener at once and after every change. Returns a function that stops it. Phones say
 * "not connected" also while they do not know, as at each start.
 */
export const onNetworkChange = (listener: (state: NetworkState) => void): (() => void) =>
  NetInfo.addEventListener(({ type, isConnected }) =>
    listener({ isConnected: type === NetInfoStateType.unknown ? null : isConnected }),
  )
