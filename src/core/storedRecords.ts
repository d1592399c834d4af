import { plainStore, secureStore, type KeyValueStore } from '../platform/keyValueStore'
import { logError } from './log'
import { isRecord } from './serverValues'

/** The keys of the records on the device. */
export const storedKeys = {
  session: 'auth-mv-key',
  accounts: 'account-key',
  cards: (userId: number | string) => `credit-card-key-${userId}`,
  settings: 'setting-mv-key',
  carts: 'carts-key',
  history: 'history',
}

/** Session tokens, saved accounts and cards lie in the encrypted store. */
const isSecret = (key: string) =>
  key === storedKeys.session || key === storedKeys.accounts || key.startsWith(storedKeys.cards(''))

/**
 * Moves secrets that an earlier version left in the plain store. Can go once nobody updates from
 * such a version.
 */
async function moveSecrets() {
  const keys = (await plainStore.getAllKeys()).filter(isSecret)
  for (const key of keys) {
    const text = await plainStore.getItem(key)
    if (text !== null && (await secureStore.getItem(key)) === null) {
      await secureStore.setItem(key, text)
    }
    await plainStore.removeItem(key)
  }
}

let moved: Promise<void> | undefined

async function storeOf(key: string): Promise<KeyValueStore> {
  if (!isSecret(key)) return plainStore
  moved ??= moveSecrets().catch((error) => {
    moved = undefined
    throw error
  })
  await moved
  return secureStore
}

/**
 * The record under the key, or undefined. Fails when the store cannot be read or the text is
 * damaged.
 */
export async function readRecord<T>(key: string): Promise<T | undefined> {
  try {
    const text = await (await storeOf(key)).getItem(key)
    return text === null ? undefined : (JSON.parse(text) as T)
  } catch (error) {
    logError(`read ${label(key)}`, error)
    throw error
  }
}

/** The records of the list under the key, if there are any. Fails like `readRecord`. */
export async function readList<T extends object>(key: string): Promise<T[]> {
  const list = await readRecord<unknown>(key)
  return Array.isArray(list) ? (list.filter(isRecord) as T[]) : []
}

/** Stores a record; an empty list or nothing removes the key. Resolves also when it failed. */
export async function writeRecord(key: string, record: unknown): Promise<void> {
  const isGone = record === undefined || record === null || isEmptyList(record)
  const text = isGone ? undefined : JSON.stringify(record)
  try {
    const store = await storeOf(key)
    await (text === undefined ? store.removeItem(key) : store.setItem(key, text))
  } catch (error) {
    logError(`write ${label(key)}`, error)
  }
}

const isEmptyList = (record: unknown) => Array.isArray(record) && record.length === 0

/** The key as a log may show it: card keys end with the customer's id, which is left out. */
const label = (key: string) => key.replace(/-\d+$/, '')
