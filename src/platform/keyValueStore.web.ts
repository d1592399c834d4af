import type * as phone from './keyValueStore'

const keysWith = (prefix: string) =>
  Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '')
    .filter((key) => key.startsWith(prefix))
    .map((key) => key.slice(prefix.length))

/** The part of the browser's own storage under one prefix. */
const keyValueStore = (prefix: string): phone.KeyValueStore => ({
  getItem: async (key) => localStorage.getItem(prefix + key),
  setItem: async (key, value) => localStorage.setItem(prefix + key, value),
  removeItem: async (key) => localStorage.removeItem(prefix + key),
  getAllKeys: async () => keysWith(prefix),
  clear: async () => keysWith(prefix).forEach((key) => localStorage.removeItem(prefix + key)),
})

export const plainStore = keyValueStore('plain.')
export const secureStore = keyValueStore('secure.')

export const persistStorage: typeof phone.persistStorage = {
  getItem: (key) => localStorage.getItem(`plain.${key}`),
  setItem(key, value) {
    try {
      localStorage.setItem(`plain.${key}`, value)
    } catch {
      console.warn(`No free storage for ${key}`)
    }
  },
  removeItem: (key) => localStorage.removeItem(`plain.${key}`),
}
