import { NavigationContainer } from '@react-navigation/native'
import { act, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { RealtimeDatabaseService } from '../core/realtimeDatabase'
import { useSlipReview } from '../features/payments/slipReview'
import { pressHardwareBack } from '../platform/hardwareBack'
import { secureStore } from '../platform/keyValueStore'
import { forgetRecordedCalls, recordedCalls } from '../platform/recorder'
import * as webSession from '../platform/webSession'
import { setAccountList, type SavedAccount } from '../state/accounts'
import { authTokenAction, resetAuthAction, type SignInReply } from '../state/auths'
import { setLoadedApi } from '../state/loadedApi'
import { setNavigation } from '../state/nav'
import { store } from '../state/store'
import { users } from '../state/users'
import { LoadingIndicator } from './RootWrapper'

const userRecord = (user_id: number, shop_name = '') =>
  ({ is_success: true, data: { user_id, shop_name } }) as SignInReply

const dispatch = (action: Parameters<typeof store.dispatch>[0]) =>
  act(async () => void store.dispatch(action))

const restarts = () => recordedCalls('device').filter(({ call }) => call === 'restartApp').length

let hearOfStorage: (change: Partial<StorageEvent>) => void
Object.assign(globalThis, {
  addEventListener(kind: string, hear: typeof hearOfStorage) {
    if (kind === 'storage') hearOfStorage = hear
  },
})

let askForRestart: Parameters<typeof RealtimeDatabaseService.loadTrigger>[0]

beforeEach(async () => {
  jest.spyOn(RealtimeDatabaseService, 'loadTrigger').mockImplementation((listener) => {
    askForRestart = listener
  })
  forgetRecordedCalls()
  await dispatch(authTokenAction({}))
  await dispatch(setLoadedApi(true))
  await dispatch(resetAuthAction(userRecord(12)))
  render(
    <Provider store={store}>
      <LoadingIndicator />
    </Provider>,
  )
})

it('signs out and restarts once when the server has refused the session', async () => {
  await dispatch(authTokenAction({ code: 401 }))
  expect(restarts()).toBe(0)

  const endWebSession = jest.spyOn(webSession, 'endWebSession')
  await dispatch(setLoadedApi(false))
  await waitFor(() => expect(restarts()).toBe(1))
  expect(endWebSession).toHaveBeenCalled()
  expect(store.getState().auths.authModel.is_success).toBeFalsy()
  expect(await secureStore.getAllKeys()).toEqual([])
  // Without a reset, the next customer would see this customer's chat.
  const chatResets = recordedCalls('chat').filter(({ call }) => call === 'resetChatUser')
  expect(chatResets).toHaveLength(1)

  await dispatch(authTokenAction({ code: 401 }))
  await dispatch(setLoadedApi(false))
  expect(restarts()).toBe(1)
})

it('restarts when another tab of the browser signs a customer in or out', async () => {
  const hearOfSession = (session?: SignInReply) =>
    hearOfStorage({
      key: 'secure.auth-mv-key',
      newValue: session ? JSON.stringify(session) : null,
    })
  hearOfSession(userRecord(12, 'New name'))
  hearOfStorage({ key: 'plain.history', newValue: null })
  expect(restarts()).toBe(0)
  hearOfSession(userRecord(34))
  expect(restarts()).toBe(1)
  // The page lives on until the new one arrives.
  await dispatch(users.success.userAuth(userRecord(12, 'Late answer')))
  expect(store.getState().auths.authModel.data.shop_name).toBe('')
  hearOfSession()
  expect(restarts()).toBe(2)

  await dispatch(resetAuthAction({ reset: true }))
  hearOfSession()
  expect(restarts()).toBe(2)
  hearOfSession(userRecord(12))
  expect(restarts()).toBe(3)
})

it.each([
  ['no token', {}],
  ['an empty token', { token: null }],
])('updates the session from a record with %s, of the same customer only', async (_, tokens) => {
  const saved = [
    { data: { user_id: 12, token: 'kept' }, created_date: 5 },
    { data: { user_id: 34 } },
  ]
  await dispatch(setAccountList(saved as SavedAccount[]))
  await dispatch(resetAuthAction({ ...userRecord(12), ...saved[0] } as SignInReply))
  const refreshed = { ...userRecord(12, 'New name').data, ...tokens }
  await dispatch(users.success.userAuth({ is_success: true, data: refreshed } as SignInReply))
  const { data } = store.getState().auths.authModel
  expect(data).toMatchObject({ shop_name: 'New name', token: 'kept' })

  // The saved account gets the new name, too, and keeps its session.
  expect(store.getState().accountList).toEqual([
    { data: { user_id: 12, token: 'kept', shop_name: 'New name' }, created_date: 5 },
    { data: { user_id: 34 } },
  ])

  await dispatch(users.success.userAuth(userRecord(34, 'Somebody else')))
  expect(store.getState().auths.authModel.data.shop_name).toBe('New name')

  await dispatch(resetAuthAction({ reset: true }))
  await dispatch(users.success.userAuth(userRecord(12, 'Signed out by now')))
  expect(store.getState().auths.authModel.is_success).toBe(false)
  expect(store.getState().users.userAuthModel?.is_success).toBeFalsy()
})

it('restarts for the back office only after its request has been deleted', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  await act(async () => askForRestart(0, Promise.resolve()))
  await act(async () => askForRestart(1, Promise.reject(new Error('offline'))))
  expect(restarts()).toBe(0)
  await act(async () => askForRestart(1, Promise.resolve()))
  expect(restarts()).toBe(1)
})

it('leaves the app on the second press of the back button', async () => {
  await dispatch(setNavigation({ routeName: 'ProductDetail' }))
  expect(pressHardwareBack()).toBe(false)

  await dispatch(setNavigation({ routeName: 'Market' }))
  act(() => void pressHardwareBack())
  expect(screen.getByText('กดอีกครั้งเพื่อออกจากโปรแกรม')).toBeOnTheScreen()
})

it('leaves a transfer slip to the screen that waits for its review, also for the next customer', async () => {
  const heard: string[] = []
  const listenAs = (who: 'root' | 'screen') => () => {
    heard.push(who)
    return () => {}
  }
  jest.spyOn(RealtimeDatabaseService, 'loadSlipGlobal').mockImplementation(listenAs('root'))
  jest.spyOn(RealtimeDatabaseService, 'loadSlip').mockImplementation(listenAs('screen'))
  function WaitingScreen() {
    useSlipReview(() => {})
    return null
  }
  screen.rerender(
    <Provider store={store}>
      <LoadingIndicator>
        <NavigationContainer>
          <WaitingScreen />
        </NavigationContainer>
      </LoadingIndicator>
    </Provider>,
  )
  await dispatch(resetAuthAction(userRecord(34)))
  expect(heard.at(-1)).toBe('screen')
  expect(heard).toContain('root')
})
