import { connectBackEnd } from '../../backend/testing'
import { plainStore, secureStore } from '../platform/keyValueStore'
import {
  addToAccountList,
  removeAccountList,
  setAccountList,
  setActiveAccount,
  type SavedAccount,
} from './accounts'
import { authAction, initAuthData, resetAuthAction } from './auths'
import { ask } from './operation'
import { store } from './store'

const { world } = connectBackEnd()
const credentials = { email: 'restaurant@morvella.example', password: 'Kitchen2026' }
const session = () => store.getState().auths.authModel
/** The stored value, read after the writes have ended, because the app does not wait for them. */
async function stored(key: string) {
  await new Promise(setImmediate)
  return JSON.parse((await secureStore.getItem(key)) ?? 'null')
}

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  world.disturbances.length = 0
  store.dispatch(resetAuthAction({ reset: true }))
  store.dispatch(setAccountList([]))
})

it('keeps the session on the device, encrypted, until the customer signs out', async () => {
  await ask(authAction(credentials))
  expect(session()).toMatchObject({ is_success: true, data: { user_id: 101 } })
  expect(await stored('auth-mv-key')).toEqual(JSON.parse(JSON.stringify(session())))
  expect(await plainStore.getAllKeys()).not.toContain('auth-mv-key')

  store.dispatch(resetAuthAction({ reset: true }))
  expect(session()).toEqual(initAuthData())
  expect(await stored('auth-mv-key')).toBeNull()
})

it('keeps the session that another browser tab has stored while nobody is signed in here', async () => {
  await secureStore.setItem('auth-mv-key', '{"is_success":true}')
  store.dispatch(resetAuthAction({}))
  await ask(authAction({ ...credentials, password: 'wrong' }))
  expect(await stored('auth-mv-key')).toEqual({ is_success: true })
})

it('gives a refused sign-in the grade of a guest, and changes nothing without a reply', async () => {
  await ask(authAction({ ...credentials, password: 'wrong' }))
  const refused = session()
  expect(refused).toMatchObject({ is_success: false, data: { grading: { grading_id: 0 } } })
  expect(refused.messages).toHaveLength(1)

  world.disturbances.push({ path: '/baseapi/Auths/Auth', effect: 'fail' })
  expect(await ask(authAction(credentials))).toBeUndefined()
  expect(session()).toBe(refused)
})

it('keeps the same object when a refreshed record is equal, so that nothing is drawn again', async () => {
  await ask(authAction(credentials))
  const { data } = session()
  store.dispatch(resetAuthAction(structuredClone(session())))
  expect(session().data).toBe(data)
  store.dispatch(resetAuthAction({ ...session(), data: { ...data, cn_balance: 90 } }))
  expect(session().data.cn_balance).toBe(90)
})

describe('saved accounts', () => {
  const account = (user_id: number): SavedAccount => ({
    is_success: true,
    is_active: user_id === 1,
    data: { ...initAuthData().data, user_id, token: `secret ${user_id}` },
  })
  const list = () =>
    store.getState().accountList.map(({ data, is_active }) => [data.user_id, is_active])

  it('change on the device as in the store, encrypted', async () => {
    for (const id of [1, 2, 3]) store.dispatch(addToAccountList(account(id)))
    expect(store.getState().accountList[0].created_date).toBeGreaterThan(0)

    store.dispatch(setActiveAccount(account(2)))
    expect(list()).toEqual([
      [1, false],
      [3, false],
      [2, true],
    ])
    store.dispatch(setActiveAccount(account(9)))
    store.dispatch(removeAccountList(account(1)))
    expect(list()).toEqual([
      [3, false],
      [2, true],
    ])
    expect(await stored('account-key')).toEqual(store.getState().accountList)
    expect(await plainStore.getAllKeys()).not.toContain('account-key')

    store.dispatch(setAccountList([]))
    expect(await stored('account-key')).toBeNull()
  })
})
