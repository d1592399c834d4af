import { createBackEnd } from '../../../backend/server'
import { plainStore, secureStore } from '../../platform/keyValueStore'
import { recordedCalls } from '../../platform/recorder'
import { restartApp } from '../../platform/restart'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import { startApp } from '../../testing'
import { signIn } from '../registration/signIn'
import { logOut } from './logOut'

jest.mock('../../platform/restart', () => ({ restartApp: jest.fn(async () => {}) }))

const backEnd = createBackEnd()

beforeEach(async () => {
  startApp(backEnd)
  backEnd.world.disturbances.length = 0
  jest.mocked(restartApp).mockClear()
  await signIn({ email: 'restaurant@morvella.example', password: 'Kitchen2026', fcm_token: null })
})

it('deletes the customer’s data from the device, then restarts', async () => {
  await plainStore.setItem('isPopoverEnabled', 'true')
  await plainStore.setItem('tutorial', '{"isOpen":"true"}')
  expect(await secureStore.getAllKeys()).toContain('auth-mv-key')

  await logOut()
  expect(await secureStore.getAllKeys()).toEqual([])
  expect(await plainStore.getAllKeys()).toEqual(['isPopoverEnabled'])
  expect(store.getState().auths.authModel.data.token).toBeUndefined()
  expect(store.getState().accountList).toEqual([])
  expect(recordedCalls('notifications').at(-1)?.call).toBe('dismissNotifications')
  expect(restartApp).toHaveBeenCalledTimes(1)
})

it('waits until the push token is unregistered, but not for ever', async () => {
  backEnd.world.disturbances.push({ path: '*/UnRegister', delayMs: 400, times: 1 })
  const start = performance.now()
  await logOut()
  expect(performance.now() - start).toBeGreaterThanOrEqual(395)

  store.dispatch(resetAuthAction({ reset: true }))
  backEnd.world.disturbances.push({ path: '*/UnRegister', effect: 'silent' })
  await logOut()
  expect(performance.now() - start).toBeLessThan(4500)
  expect(restartApp).toHaveBeenCalledTimes(2)
})

it('deletes the cookie that signs the customer in to web pages', async () => {
  const asked = jest.spyOn(globalThis, 'fetch')
  await logOut()
  const replies = await Promise.all(asked.mock.results.map(({ value }): Promise<Response> => value))
  const cookies = replies.map(({ headers }) => headers.get('set-cookie'))
  expect(cookies).toContainEqual(expect.stringMatching(/^web_session=;/))
})
