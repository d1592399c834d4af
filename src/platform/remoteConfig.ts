import {
  fetch as fetchValues,
  fetchAndActivate,
  getAll,
  getRemoteConfig,
  getString,
  setConfigSettings,
} from '@react-native-firebase/remote-config'

const MINIMUM_FETCH_INTERVAL_MS = 30_000

let configured: Promise<void> | undefined

/** The values that the back office sets, each as a text. */
export const remoteConfig = {
  /** Asks the server, unless the device's copy is younger than this. */
  async fetch(expirySeconds: number): Promise<void> {
    const config = getRemoteConfig()
    await (configured ??= setConfigSettings(config, {
      minimumFetchIntervalMillis: MINIMUM_FETCH_INTERVAL_MS,
    }))
    await fetchValues(config, expirySeconds)
  },
  /** True when newer values than before are in use now. */
  fetchAndActivate: (): Promise<boolean> => fetchAndActivate(getRemoteConfig()),
  getAll: (): Record<string, string> =>
    Object.fromEntries(
      Object.entries(getAll(getRemoteConfig())).map(([key, value]) => [key, value.asString()]),
    ),
  /** The value in use; the empty text when there is none. */
  getString: (key: string): string => getString(getRemoteConfig(), key),
}
