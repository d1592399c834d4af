import type * as phone from './network'

export const onNetworkChange: typeof phone.onNetworkChange = (listener) => {
  const tell = () => listener({ isConnected: globalThis.navigator?.onLine ?? null })
  tell()
  globalThis.addEventListener?.('online', tell)
  globalThis.addEventListener?.('offline', tell)
  return () => {
    globalThis.removeEventListener?.('online', tell)
    globalThis.removeEventListener?.('offline', tell)
  }
}
