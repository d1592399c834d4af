import { getApp } from '@react-native-firebase/app'
import {
  fetch as fetchValues,
  fetchAndActivate,
  getAll,
  getRemoteConfig,
  getString,
  setConfigSettings,
} from '@react-native-firebase/remote-config'

import { localRemoteConfig } from './localRemoteConfig'

const MINIMUM_FETCH_INTERVAL_MS = 30_000

let configured: Promise<void> | undefined

interface RemoteConfig {
  /** Asks the server, unless the values on the device are younger than `expirySeconds`. */
  fetch(expirySeconds: number): Promise<void>
  /** Puts the latest values into use. Returns true when they are newer than the ones before. */
  fetchAndActivate(): Promise<boolean>
  getAll(): Record<string, string>
  /** The value in use; the empty text when there is none. */
  getString(key: string): string
}

const firebaseRemoteConfig: RemoteConfig = {
  async fetch(expirySeconds) {
    const config = getRemoteConfig()
    await (configured ??= setConfigSettings(config, {
      minimumFetchIntervalMillis: MINIMUM_FETCH_INTERVAL_MS,
    }))
    await fetchValues(config, expirySeconds)
  },
  fetchAndActivate: () => fetchAndActivate(getRemoteConfig()),
  getAll: () =>
    Object.fromEntries(
      Object.entries(getAll(getRemoteConfig())).map(([key, value]) => [key, value.asString()]),
    ),
  getString: (key) => getString(getRemoteConfig(), key),
}

/**
 * The values that the back office sets, each as a text. With the made-up Firebase project, they
 * come from the local back end.
 */
export const remoteConfig: RemoteConfig =
  getApp().options.projectId === 'morvella-local' ? localRemoteConfig : firebaseRemoteConfig
