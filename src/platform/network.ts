import NetInfo from '@react-native-community/netinfo'

/** Null while the device does not know yet. */
interface NetworkState {
  isConnected: boolean | null
}

/** Hears the state at once and after every change. Returns how to stop. */
export const onNetworkChange = (listener: (state: NetworkState) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected }) => listener({ isConnected }))
