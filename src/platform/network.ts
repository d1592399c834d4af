import NetInfo from '@react-native-community/netinfo'

/** Null while the device does not know yet. */
interface NetworkState {
  isConnected: boolean | null
}

/** Calls the listener at once and after every change. Returns a function that stops it. */
export const onNetworkChange = (listener: (state: NetworkState) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected }) => listener({ isConnected }))
