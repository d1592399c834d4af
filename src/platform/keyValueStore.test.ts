import type * as phone from './keyValueStore'

// The stores on the phone by their id, and the keys in the system's key store.
const mockStores = new Map<string, { key?: string; texts: Map<string, string> }>()
const mockKeys = new Map<string, string>()

jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => mockKeys.get(name) ?? null,
  setItemAsync: async (name: string, key: string) => void mockKeys.set(name, key),
}))
jest.mock('react-native-mmkv', () => ({
  deleteMMKV: (id: string) => mockStores.delete(id),
  createMMKV({ id, encryptionKey: key }: { id: string; encryptionKey?: string }) {
    const store = mockStores.get(id) ?? { key, texts: new Map<string, string>() }
    mockStores.set(id, store)
    const isReadable = store.key === key
    return {
      getString: (name: string) => (isReadable ? store.texts.get(name) : undefined),
      set: (name: string, text: string) => void store.texts.set(name, text),
    }
  },
}))

it('keeps a session on a phone that got the encrypted store of another phone from a backup', async () => {
  mockStores.set('secure', { key: 'key of the other phone', texts: new Map() })
  const { secureStore } = jest.requireActual<typeof phone>('./keyValueStore.ts')
  await secureStore.setItem('auth-mv-key', 'session')
  expect(await secureStore.getItem('auth-mv-key')).toBe('session')
})
