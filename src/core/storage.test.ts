import { plainStore, secureStore } from '../platform/keyValueStore'
import type { SavedAccount } from '../state/accounts'
import { StorageService, removeEveryKey } from './storage'
import { readRecord, writeRecord } from './storedRecords'

const account = (user_id: number | string) =>
  ({ is_success: true, data: { user_id }, is_active: false }) as SavedAccount

beforeEach(async () => {
  await plainStore.clear()
  await secureStore.clear()
})

it.each([
  ['nothing is stored', undefined, undefined, [], undefined],
  ['only a session is', 3, undefined, [3], undefined],
  ['only accounts are', undefined, [1, 2], [1, 2], [1, 2]],
  ['the session is missing among them', 3, [1, 2], [1, 2, 3], [1, 2, 3]],
  ['the session is among them, its id as a text', 2, [1, '2'], [1, '2'], [1, '2']],
])('lists the saved accounts when %s', async (_, session, saved, listed, stored) => {
  if (session) await writeRecord('auth-mv-key', account(session))
  await writeRecord('account-key', saved?.map(account))

  const ids = (accounts?: SavedAccount[]) => accounts?.map(({ data }) => data.user_id)
  const accounts = await StorageService.getAccountMigrateStorage()
  expect(ids(accounts)).toEqual(listed)
  expect(ids(await readRecord<SavedAccount[]>('account-key'))).toEqual(stored)
  if (session === 3) expect(accounts.at(-1)?.is_active).toBe(true)
})

it('lists the accounts also when the session cannot be read, and fails when they cannot', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  await writeRecord('account-key', [account(1)])
  await secureStore.setItem('auth-mv-key', '{"token":')
  expect(await StorageService.getAccountMigrateStorage()).toEqual([account(1)])

  await secureStore.setItem('account-key', '[')
  await expect(StorageService.getAccountMigrateStorage()).rejects.toThrow()
})

it('leaves out of a list what is no account', async () => {
  await writeRecord('auth-mv-key', account(3))
  const ids = async () =>
    (await StorageService.getAccountMigrateStorage()).map(({ data }) => data.user_id)

  await secureStore.setItem('account-key', '{"0":5}')
  expect(await ids()).toEqual([3])
  await writeRecord('account-key', [null, {}, { data: null }, account(1)])
  expect(await ids()).toEqual([1, 3])
})

it('clears the old cart once for each installation', async () => {
  await writeRecord('carts-key', [{ quantity: 1 }])
  await writeRecord('history', [{ item_id: 1 }])
  expect(await StorageService.getIsClearCartStorage()).toBe(false)
  await StorageService.setIsClearCartStorage()
  expect(await StorageService.getIsClearCartStorage()).toBe(true)
  expect(await plainStore.getAllKeys()).toEqual(['clear-cart-key'])

  for (const [marker, isSet] of [
    ['true', true],
    ['"1"', true],
    ['0', false],
  ] as const) {
    await plainStore.setItem('clear-cart-key', marker)
    expect(await StorageService.getIsClearCartStorage()).toBe(isSet)
  }
})

it('removes every key of both stores but the named ones', async () => {
  await plainStore.setItem('isPopoverEnabled', 'true')
  await plainStore.setItem('setting-mv-key', '{}')
  await secureStore.setItem('auth-mv-key', '{}')
  await removeEveryKey({ except: ['isPopoverEnabled'] })
  expect(await plainStore.getAllKeys()).toEqual(['isPopoverEnabled'])
  expect(await secureStore.getAllKeys()).toEqual([])
})
