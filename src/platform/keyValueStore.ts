import { uuid } from 'expo-modules-core'
import * as SecureStore from 'expo-secure-store'
import { createMMKV, deleteMMKV, type MMKV } from 'react-native-mmkv'
import type { StateStorage } from 'zustand/middleware'

/** Texts by key, kept after the app has closed. Calls on one store take effect in their order. */
export interface KeyValueStore {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
  getAllKeys(): Promise<string[]>
  clear(): Promise<void>
}

const keyValueStore = (open: () => Promise<MMKV>): KeyValueStore => ({
  getItem: async (key) => (await open()).getString(key) ?? null,
  setItem: async (key, value) => (await open()).set(key, value),
  removeItem: async (key) => void (await open()).remove(key),
  getAllKeys: async () => (await open()).getAllKeys(),
  clear: async () => (await open()).clearAll(),
})

const plain = createMMKV({ id: 'plain' })
let secure: Promise<MMKV> | undefined

/** Opens the encrypted store. Its key is random, and the key store of the system keeps it. */
async function openSecureStore(): Promise<MMKV> {
  let encryptionKey = await SecureStore.getItemAsync('storage-key')
  if (!encryptionKey) {
    // A store without its key was copied from another phone. Delete it: nothing that the app writes
    // to it could be read after the next start.
    deleteMMKV('secure')
    encryptionKey = uuid.v4().replaceAll('-', '')
    await SecureStore.setItemAsync('storage-key', encryptionKey, {
      keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    })
  }
  return createMMKV({ id: 'secure', encryptionKey, encryptionType: 'AES-256' })
}

export const plainStore = keyValueStore(async () => plain)

/** For sessions, accounts and cards. */
export const secureStore = keyValueStore(() => {
  secure ??= openSecureStore().catch((error) => {
    secure = undefined
    throw error
  })
  return secure
})

/**
 * Calls the listener when another tab of the browser has changed or removed a record of the
 * encrypted store. Phones have no tabs. Returns a function that stops it.
 */
export const onSecretChanged = (_key: string, _listener: (text: string | null) => void) => () => {}

/**
 * Storage for the app's small zustand stores: `createJSONStorage(() => persistStorage)`. It answers
 * at once. What finds no room on the device is forgotten when the app closes.
 */
export const persistStorage: StateStorage<void> = {
  getItem: (key) => plain.getString(key) ?? null,
  setItem(key, value) {
    try {
      plain.set(key, value)
    } catch {
      console.warn(`No free storage for ${key}`)
    }
  },
  removeItem: (key) => void plain.remove(key),
}
