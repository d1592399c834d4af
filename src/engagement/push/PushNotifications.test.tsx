import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { sendPush } from '../../../backend/pushes'
import { AlertHost } from '../../components/Shared/dialogs/AlertHost'
import { Modal } from '../../components/Shared/dialogs/Modal'
import { AppToastProvider } from '../../components/Shared/dialogs/Toasts'
import { NavigationService } from '../../core/NavigationService'
import { signIn } from '../../features/registration/signIn'
import { pushService } from '../../platform/messaging.web'
import { forgetRecordedCalls, recordedCalls } from '../../platform/recorder'
import { setAccountList } from '../../state/accounts'
import { resetAuthAction } from '../../state/auths'
import { store } from '../../state/store'
import { people, startApp } from '../../testing'
import { switchAccount } from '../accountSwitch'
import { MessagingService } from './MessagingService'
import { PushNotificationHandler } from './PushNotificationHandler'
import { PushNotifications } from './PushNotifications'

const RESTAURANT = 101
const HOUSEHOLD = 102

const frame = { x: 0, y: 0, width: 390, height: 844 }
const insets = { top: 0, right: 0, bottom: 0, left: 0 }
let shown = ['Market']
const dispatch = jest.fn()
const opened = () => JSON.stringify(dispatch.mock.calls)

/** The local back end would deliver by web socket: here the push goes straight to the app. */
function nextPush(backEnd: ReturnType<typeof startApp>, order: Parameters<typeof sendPush>[1]) {
  let sent: unknown
  jest.spyOn(backEnd.world.pushService, 'deliver').mockImplementation((_, __, push) => {
    sent = push
  })
  sendPush(backEnd.world, order)
  return sent as Parameters<typeof pushService.arrive>[0]
}

async function start(dialog?: ReactNode) {
  const backEnd = startApp()
  await signIn(people.household)
  await signIn(people.restaurant)
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ frame, insets }}>
        <AppToastProvider>
          <PushNotificationHandler Notifications={PushNotifications} />
          {dialog}
          <AlertHost />
        </AppToastProvider>
      </SafeAreaProvider>
    </Provider>,
  )
  const device = () => [...backEnd.world.devices.values()][0]
  await waitFor(() => expect(device()?.customers).toEqual(new Set([RESTAURANT, HOUSEHOLD])))
  return { backEnd, device }
}

beforeEach(() => {
  shown = ['Market']
  dispatch.mockClear()
  forgetRecordedCalls()
  NavigationService.setTopLevelNavigator({
    dispatch,
    isReady: () => true,
    canGoBack: () => false,
    getRootState: () =>
      ({ type: 'stack', index: 0, routes: shown.map((name) => ({ name })) }) as never,
  })
})

afterEach(() => {
  jest.useRealTimers()
  store.dispatch(resetAuthAction({ reset: true }))
})

it('shows a notice that opens its screen by itself, but not while the customer has unfinished work', async () => {
  const { backEnd } = await start()
  const payment = () => nextPush(backEnd, { userId: RESTAURANT, notice: 'payment' })
  jest.useFakeTimers()
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

  await act(async () => pushService.arrive(payment()))
  await pass(9000)
  expect(screen.getByText(/A payment is due/)).toBeOnTheScreen()
  expect(dispatch).not.toHaveBeenCalled()
  await pass(2000)
  expect(opened()).toContain(`"user_id":${RESTAURANT}`)

  dispatch.mockClear()
  for (const halfDone of ['ConfirmOrder', 'AccountVerification']) {
    shown = ['Market', halfDone, 'Setting']
    await act(async () => pushService.arrive(payment()))
    await pass(11_000)
    expect(dispatch).not.toHaveBeenCalled()
  }
  await act(async () => pushService.arrive(payment()))
  await act(async () => fireEvent.press(screen.getByText(/A payment is due/)))
  await pass(0)
  expect(dispatch).toHaveBeenCalledTimes(1)

  // A notice must not replace a screen that another push has opened.
  shown = ['Market']
  dispatch.mockClear()
  await act(async () => pushService.arrive(payment()))
  const order = nextPush(backEnd, { userId: RESTAURANT, notice: 'order' })
  await act(async () => pushService.open(order))
  await pass(11_000)
  expect(dispatch).toHaveBeenCalledTimes(1)
  expect(opened()).toContain('OrderHistory')
})

it('shows a notice above an open dialog, and then opens no other screen', async () => {
  const { backEnd } = await start(<Modal testID="search" />)
  const payment = nextPush(backEnd, { userId: RESTAURANT, notice: 'payment' })
  jest.useFakeTimers()
  await act(async () => pushService.arrive(payment))
  expect(within(screen.getByTestId('search')).getByText(/A payment is due/)).toBeOnTheScreen()
  await act(() => jest.advanceTimersByTimeAsync(11_000))
  expect(screen.queryByText(/A payment is due/)).toBeNull()
  expect(dispatch).not.toHaveBeenCalled()
})

it('handles each push once, even if it is reported twice, and opens the orders only after a tap', async () => {
  const { backEnd } = await start()
  const order = nextPush(backEnd, { userId: RESTAURANT, notice: 'order' })
  await act(async () => pushService.open(order))
  await act(async () => pushService.open(order))
  expect(dispatch).toHaveBeenCalledTimes(1)
  expect(opened()).toContain('OrderHistory')

  const broken = { ...nextPush(backEnd, { userId: RESTAURANT, notice: 'payment' }), messageId: 'b' }
  await act(async () =>
    pushService.open({ ...broken, data: { ...broken.data, firebase_model: '' } }),
  )
  expect(dispatch).toHaveBeenCalledTimes(1)
})

it('passes pushes of the chat and of the marketing service on to these services', async () => {
  await start()
  const chat = {
    messageId: 'c',
    notification: { body: 'Hello' },
    data: { source: 'freshchat_user' },
  }
  const offer = { messageId: 'o', data: { push_from: 'moengage', gcm_webUrl: 'morvella://market' } }
  for (const push of [chat, chat, offer, offer]) {
    await act(async () => pushService.arrive(push as never))
  }
  const handed = ({ call }: { call: string }) => /showChatPush|passFcmPushPayload/.test(call)
  expect(recordedCalls().filter(handed)).toEqual([
    expect.objectContaining({
      args: [{ aps: { alert: { body: 'Hello' } }, source: 'freshchat_user', isActive: 1 }],
    }),
    expect.objectContaining({ args: [offer.data] }),
  ])

  await act(async () => pushService.open(offer as never))
  await waitFor(() => expect(recordedCalls('links')[0]?.args).toEqual(['morvella://market']))
})

it('sends no notices to a phone whose owner has signed out, even if a registration is late', async () => {
  const { backEnd, device } = await start()
  backEnd.world.disturbances.push({ path: '*/NewRegister', delayMs: 300, times: 1 })
  await act(async () => pushService.renewToken('renewed'))
  await act(async () => void store.dispatch(resetAuthAction({ reset: true })))
  await act(async () => void store.dispatch(setAccountList([])))

  await waitFor(() => expect(device().customers.size).toBe(0))
  expect(device().pushToken).toBe('renewed')
  expect(store.getState().auths.fcmToken).toMatchObject({ user_id: null, users: [] })
})

it('gives the push token to the marketing service and the chat again for the next customer', async () => {
  await start()
  forgetRecordedCalls()
  const next = store.getState().accountList.find(({ data }) => data.user_id === HOUSEHOLD)
  await act(() => switchAccount(next!))
  const told = (calls: RegExp) => recordedCalls().flatMap(({ call }) => call.match(calls) ?? [])
  await waitFor(() => {
    expect(told(/logout|passFcmPushToken/)).toEqual(['logout', 'passFcmPushToken'])
    expect(told(/resetChatUser|setChatPushToken/)).toEqual(['resetChatUser', 'setChatPushToken'])
  })
})

it('creates each notification channel, and marks the notifications that the app posts itself', async () => {
  await MessagingService.setNotificationChannel()
  await MessagingService.createLocalNotification({
    title: 'T',
    body: 'B',
    userInfo: { isForeground: false },
  })
  const calls = recordedCalls('notifications').map(({ args }) => args[0])
  expect(calls).toMatchObject([
    { channelId: 'mvl_02', importance: 2 },
    { channelId: 'mvl_03', importance: 3 },
    { channelId: 'mvl_04', importance: 4 },
    { channelId: 'mvl_05', importance: 5, enableVibration: true },
    { title: 'T', userInfo: { isForeground: true } },
  ])
})
