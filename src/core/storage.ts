import { plainStore, secureStore } from '../platform/keyValueStore'
import type { SavedAccount } from '../state/accounts'
import type { AuthModel } from '../state/auths'
import { logError } from './log'
import { readList, readRecord, storedKeys, writeRecord } from './storedRecords'

const CLEARED_MARK = 'clear-cart-key'

/** Empties the plain and the encrypted store, except for the named keys of the plain one. */
export async function removeEveryKey({ except }: { except: string[] }): Promise<void> {
  const keys = await plainStore.getAllKeys()
  await Promise.all([
    secureStore.clear(),
    ...keys.filter((key) => !except.includes(key)).map((key) => plainStore.removeItem(key)),
  ])
}

/**
 * Whether a stored reply belongs to a customer. Earlier versions also stored others. Can go once
 * nobody updates from such a version.
 */
export const isOfCustomer = ({ data }: Partial<AuthModel>) => Boolean(data?.user_id)

/** Reads and writes the saved accounts, and the marker that the old cart has been cleared. */
export const StorageService = {
  /** The saved accounts, with the stored session among them. Fails when they cannot be read. */
  async getAccountMigrateStorage(): Promise<SavedAccount[]> {
    const accounts = (await readList<SavedAccount>(storedKeys.accounts)).filter(isOfCustomer)
    // A session that cannot be read is logged already, and must not hide the other accounts.
    const session = await readRecord<AuthModel>(storedKeys.session).catch(() => undefined)
    if (!session || !isOfCustomer(session)) return accounts

    const current = { ...session, is_active: true }
    if (accounts.length === 0) return [current]
    const merged = StorageService.checkHasAccount(current, accounts)
      ? accounts
      : [...accounts, current]
    StorageService.setAccountStorage(merged)
    return merged
  },

  setAccountStorage(accounts?: readonly SavedAccount[] | null): void {
    void writeRecord(storedKeys.accounts, accounts)
  },

  /** Whether the account is among those given. Ids come as numbers and as texts. */
  checkHasAccount: (account: SavedAccount, accounts: readonly SavedAccount[]): boolean =>
    accounts.some(({ data }) => String(data?.user_id) === String(account.data?.user_id)),

  /**
   * Whether the old cart has been cleared on this device. Fails when the marker cannot be read, so
   * that the cart is not cleared by mistake.
   */
  async getIsClearCartStorage(): Promise<boolean> {
    const marker = await plainStore.getItem(CLEARED_MARK)
    return ['1', '"1"', 'true', '"true"'].includes(marker ?? '')
  },

  /**
   * Clears the old cart and sets the marker. Resolves once both are done, so that nobody reads a
   * cart that is half cleared.
   */
  async setIsClearCartStorage(): Promise<void> {
    try {
      await plainStore.setItem(CLEARED_MARK, '"1"')
      await Promise.all([
        writeRecord(storedKeys.carts, undefined),
        writeRecord(storedKeys.history, undefined),
      ])
    } catch (error) {
      logError('setIsClearCartStorage', error)
    }
  },
}
