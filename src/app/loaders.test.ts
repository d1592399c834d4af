import { plainStore, secureStore } from '../platform/keyValueStore'

const session = { is_success: true, data: { user_id: 12, email: 'cook@morvella.test' } }

/** Starts the app on a device that has stored these records. */
async function start(
  stored: Record<string, unknown>,
  { damaged = {}, unreadable }: { damaged?: Record<string, string>; unreadable?: string } = {},
) {
  await plainStore.clear()
  await secureStore.clear()
  for (const [key, record] of Object.entries(stored)) {
    await plainStore.setItem(key, JSON.stringify(record))
  }
  for (const [key, text] of Object.entries(damaged)) await plainStore.setItem(key, text)

  jest.resetModules()
  const device = require('../platform/keyValueStore') as typeof import('../platform/keyValueStore')
  const { getItem } = device.plainStore
  device.plainStore.getItem = async (key) => {
    if (key === unreadable) throw new Error('The store is broken')
    return getItem(key)
  }
  const { startUp } = require('./loaders') as typeof import('./loaders')
  const { store } = require('../state/store') as typeof import('../state/store')
  return { ...(await startUp()), state: store.getState() }
}

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation())

it('starts a new device signed out and in Thai', async () => {
  const { signedIn, state } = await start({})
  expect(signedIn).toBe(false)
  expect(state.settings.langId).toBe('th')
  expect(state.strings.market).toBe('ตลาด')
  expect(await plainStore.getItem('clear-cart-key')).toBe('"1"')
})

it('restores the customer, the language, the history and the accounts', async () => {
  const { signedIn, state } = await start({
    'clear-cart-key': '1',
    'auth-mv-key': session,
    'setting-mv-key': { langId: 'en' },
    history: [{ item_id: 1 }],
  })
  expect(signedIn).toBe(true)
  expect(state.auths.authModel.data.user_id).toBe(12)
  expect(state.strings.market).toBe('Market')
  expect(state.histories).toEqual([{ item_id: 1 }])
  expect(state.accountList).toMatchObject([{ ...session, is_active: true }])
})

it('clears the cart of an earlier version before it reads the history', async () => {
  const { state } = await start({ history: [{ item_id: 1 }] })
  expect(state.histories).toEqual([])
})

it('clears nothing when it cannot read whether this was done before', async () => {
  const { state } = await start(
    { history: [{ item_id: 1 }], 'setting-mv-key': { langId: 'en' } },
    { unreadable: 'clear-cart-key' },
  )
  expect(state.histories).toEqual([{ item_id: 1 }])
  expect(state.strings.market).toBe('Market')
})

it('starts in Thai without overwriting settings that it cannot read', async () => {
  const { state } = await start({}, { damaged: { 'setting-mv-key': '{"langId' } })
  expect(state.strings.market).toBe('ตลาด')
  expect(await plainStore.getItem('setting-mv-key')).toBe('{"langId')
})

it('starts in Thai when the stored language is not a string', async () => {
  const { state } = await start({ 'setting-mv-key': { langId: 5 } })
  expect(state.strings.market).toBe('ตลาด')
})

it('starts on a device without free storage', async () => {
  await start({})
  localStorage.clear()
  const full = jest.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  jest.resetModules()
  const { startUp } = require('./loaders') as typeof import('./loaders')
  expect(await startUp()).toEqual({ signedIn: false })
  expect(full).toHaveBeenCalled()
  full.mockRestore()
})

it('ignores a refused, nameless or damaged session', async () => {
  const nameless = { is_success: true, data: {} }
  const { signedIn, state } = await start({ 'auth-mv-key': nameless, 'account-key': [nameless] })
  expect(signedIn).toBe(false)
  expect(state.auths.authModel.is_success).toBe(false)
  expect(state.accountList).toEqual([])

  expect(await start({ 'auth-mv-key': { ...session, is_success: false } })).toMatchObject({
    signedIn: false,
  })
  expect(await start({}, { damaged: { 'auth-mv-key': '{' } })).toMatchObject({ signedIn: false })
})
