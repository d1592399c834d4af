import { plainStore, secureStore } from '../platform/keyValueStore'
import type { SignInReply } from '../state/auths'

const reply = { is_success: true, data: { user_id: 12, token: 'secret' } } as SignInReply

/** A new run of the app on the same device. */
const start = () => {
  jest.resetModules()
  return require('./session') as typeof import('./session')
}

beforeEach(async () => {
  await plainStore.clear()
  await secureStore.clear()
})

it('keeps the session of a successful sign-in in the encrypted store only', async () => {
  const { onSignIn, isSignedIn } = start()
  onSignIn(reply)
  expect(await isSignedIn()).toEqual(reply)
  expect(await plainStore.getAllKeys()).toEqual([])

  onSignIn({ ...reply, is_success: false })
  expect(await isSignedIn()).toBeUndefined()
})

it('moves a session from the plain store to the encrypted one', async () => {
  await plainStore.setItem('auth-mv-key', JSON.stringify(reply))
  await plainStore.setItem('setting-mv-key', '{"langId":"en"}')
  const { isSignedIn, getSettingStorage } = start()

  expect(await Promise.all([isSignedIn(), isSignedIn()])).toEqual([reply, reply])
  expect(await plainStore.getAllKeys()).toEqual(['setting-mv-key'])
  expect(await getSettingStorage()).toEqual({ langId: 'en' })
})

it('forgets the customer on sign-out, also what an earlier version stored', async () => {
  await plainStore.setItem('account-key', '[{}]')
  await plainStore.setItem('setting-mv-key', '{"langId":"en"}')
  const { onSignIn, onSignOut, setCartsStorage, setHistoryStorage } = start()
  onSignIn(reply)
  setHistoryStorage([{ item_id: 1 }])
  setCartsStorage([{ item: { item_id: 1 }, quantity: 1 }])

  expect(await onSignOut()).toBe(true)
  expect(await secureStore.getAllKeys()).toEqual([])
  expect(await plainStore.getAllKeys()).toEqual(['setting-mv-key'])
})

it('never stores a whole card number or its security code', async () => {
  const { setCreditCardsStorage, getCreditCardsStorage } = start()
  const values = { name: 'S. Cook', number: '4242 4242 4242 4242', expiry: '12/30', cvc: '123' }
  setCreditCardsStorage(12, [{ values }])

  expect(await getCreditCardsStorage(12)).toEqual([
    { values: { name: 'S. Cook', number: '**** **** **** 4242', expiry: '12/30' } },
  ])
  const stored = await secureStore.getItem('credit-card-key-12')
  expect(stored).not.toMatch(/123|4242 4242/)
})

it('reads defaults on a new device, and fails on a damaged record', async () => {
  const { getSettingStorage, getHistoryStorage, isSignedIn } = start()
  expect(await getSettingStorage()).toEqual({ langId: 'th' })
  expect(await getHistoryStorage()).toEqual([])

  jest.spyOn(console, 'warn').mockImplementation()
  await secureStore.setItem('auth-mv-key', '{"token":"sec')
  await expect(isSignedIn()).rejects.toThrow()
  expect(JSON.stringify(jest.mocked(console.warn).mock.calls)).not.toContain('sec')
})
