import { browserStorage } from './browserStorage'
import type * as phone from './keyValueStore'

const keysWith = (prefix: string) =>
  Array.from({ length: browserStorage.length }, (_, index) => browserStorage.key(index) ?? '')
    .filter((key) => key.startsWith(prefix))
    .map((key) => key.slice(prefix.length))

/** The part of the browser's own storage under one prefix. */
const keyValueStore = (prefix: string): phone.KeyValueStore => ({
  getItem: async (key) => browserStorage.getItem(prefix + key),
  setItem: async (key, value) => browserStorage.setItem(prefix + key, value),
  removeItem: async (key) => browserStorage.removeItem(prefix + key),
  getAllKeys: async () => keysWith(prefix),
  clear: async () => keysWith(prefix).forEach((key) => browserStorage.removeItem(prefix + key)),
})

export const plainStore = keyValueStore('plain.')
export const secureStore = keyValueStore('secure.')

export const onSecretChanged: typeof phone.onSecretChanged = (key, listener) => {
  const hear = (change: StorageEvent) => {
    if (change.key === `secure.${key}`) listener(change.newValue)
  }
  globalThis.addEventListener?.('storage', hear)
  return () => globalThis.removeEventListener?.('storage', hear)
}

export const persistStorage: typeof phone.persistStorage = {
  getItem: (key) => browserStorage.getItem(`plain.${key}`),
  setItem(key, value) {
    try {
      browserStorage.setItem(`plain.${key}`, value)
    } catch {
      console.warn(`No free storage for ${key}`)
    }
  },
  removeItem: (key) => browserStorage.removeItem(`plain.${key}`),
}
