import { uuid } from 'expo-modules-core'
import * as SecureStore from 'expo-secure-store'
import { createMMKV, deleteMMKV, type MMKV } from 'react-native-mmkv'
import type { StateStorage } from 'zustand/middleware'

/** Texts by key that outlive the app. Calls on one store take effect in their order. */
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

/** The key is made on the device, at random, and lies in the system's own key store. */
async function openSecureStore(): Promise<MMKV> {
  let encryptionKey = await SecureStore.getItemAsync('storage-key')
  if (!encryptionKey) {
    // A store without its key, as copied from another phone: nothing written to it would be readable
    // after the next start.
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

/** Only browsers show the app on several pages, of which another one can change or remove a secret. */
export const onSecretChanged = (_key: string, _listener: (text: string | null) => void) => () => {}

/**
 * Where small stores persist; what finds no room is forgotten with the run. It answers at once:
 * `createJSONStorage(() => persistStorage)`.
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
