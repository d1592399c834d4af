import { act, fireEvent, render, screen } from '@testing-library/react-native'
import axios from 'axios'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { RealtimeDatabaseService, type MaintenanceFlag } from '../core/realtimeDatabase'
import type { PageName } from '../core/routes'
import { recordedCalls } from '../platform/recorder'
import { resetAuthAction, type UserRecord } from '../state/auths'
import { setNavigation } from '../state/nav'
import { updateSetting } from '../state/settings'
import { store } from '../state/store'
import { updateStrings } from '../state/strings'
import { en } from '../strings/texts'
import { ModalManager } from './ModalManager'
import { useModalManagerStore } from './modalStore'

let hearNetwork: (state: { isConnected: boolean | null }) => void
jest.mock('../platform/network', () => ({
  onNetworkChange: (listener: typeof hearNetwork) => {
    hearNetwork = listener
    return () => {}
  },
}))

const navigate = jest.fn()
let hearMaintenanceFlag: (flag: MaintenanceFlag | null) => void

const wait = (delayMs: number) => act(async () => jest.advanceTimersByTime(delayMs))
/** Waits until the manager has decided, and then until the dialog appears. */
const settle = async () => {
  await wait(800)
  await wait(500)
}
const setFlag = async (flag: MaintenanceFlag | null) => {
  await act(async () => hearMaintenanceFlag(flag))
  await settle()
}
const goTo = async (routeName: PageName) => {
  await act(async () => store.dispatch(setNavigation({ routeName })))
  await settle()
}
const signIn = async (fields: Partial<UserRecord>) => {
  const data = { ...store.getState().auths.authModel.data, ...fields }
  await act(async () => store.dispatch(resetAuthAction({ is_success: true, messages: [], data })))
  await settle()
}
const maintenance = () => screen.queryByLabelText(en.underConstruction)

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest
    .spyOn(RealtimeDatabaseService, 'subScribeMaintenanceFlag')
    .mockImplementation((listener) => (hearMaintenanceFlag = listener))
  store.dispatch(resetAuthAction({ reset: true }))
  store.dispatch(updateSetting('langId', 'en'))
  store.dispatch(updateStrings('en'))
  store.dispatch(setNavigation({ routeName: 'Market' }))
  useModalManagerStore.getState().resetUseModalManagerStore()
  navigate.mockClear()
  render(
    <SafeAreaProvider
      initialMetrics={{
        frame: { x: 0, y: 0, width: 390, height: 844 },
        insets: { top: 0, left: 0, right: 0, bottom: 0 },
      }}
    >
      <Provider store={store}>
        <ModalManager navigate={navigate} />
      </Provider>
    </SafeAreaProvider>,
  )
})

afterEach(() => jest.useRealTimers())

it('shows a maintenance before an update, and the update once it is over', async () => {
  const forceUpdate = {
    platform: { android: [{ enabled: true, type: 'HARD' as const, version: '99.0.0' }] },
  }
  await setFlag({ isMaintenance: true, forceUpdate })
  expect(maintenance()).toBeOnTheScreen()
  expect(screen.queryByText(en.forceUpdateButton)).toBeNull()

  await setFlag({ isMaintenance: false, forceUpdate })
  expect(maintenance()).toBeNull()
  expect(screen.getByText(en.forceUpdateContent.hardType.title)).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: en.close })).toBeNull()

  await setFlag(null)
  expect(screen.queryByText(en.forceUpdateButton)).toBeNull()
})

it('lets a suggested update be put off until the record changes', async () => {
  const flag = () => ({
    forceUpdate: {
      platform: { android: [{ enabled: true, type: 'SOFT' as const, version: '99' }] },
    },
  })
  await setFlag(flag())
  fireEvent.press(screen.getByRole('button', { name: en.close }))
  await settle()
  expect(screen.queryByText(en.forceUpdateButton)).toBeNull()
  await setFlag(flag())
  expect(screen.getByText(en.forceUpdateButton)).toBeOnTheScreen()
})

it('lets whitelisted customers go on, and leads others away from a page under maintenance', async () => {
  const flag = { isMaintenance: true, emailWhitelist: ['a@b.co'], targetRoute: ['Payment'] }
  await setFlag(flag)
  expect(maintenance()).toBeNull()

  await goTo('Payment')
  fireEvent.press(screen.getByRole('button', { name: en.close }))
  await wait(200)
  expect(navigate).toHaveBeenCalledWith('Market')

  await signIn({ email: 'a@b.co' })
  expect(maintenance()).toBeNull()
})

it('accepts lists from which the back office has deleted the first entries', async () => {
  const left = <Item,>(...entries: [number, Item][]) => Object.fromEntries(entries) as never
  const android = [null, { enabled: true, version: '99' }] as never
  await setFlag({ isMaintenance: true, emailWhitelist: left([6, 'a@b.co']), targetRoute: left() })
  expect(maintenance()).toBeOnTheScreen()
  await signIn({ email: 'a@b.co' })
  expect(maintenance()).toBeNull()

  await setFlag({ forceUpdate: { platform: { android } } })
  expect(screen.getByText(en.forceUpdateButton)).toBeOnTheScreen()
})

it('says that the connection is lost, and for a moment that it is back', async () => {
  await act(async () => hearNetwork({ isConnected: null }))
  await settle()
  expect(screen.queryByText(en.networkStatus.offline.title)).toBeNull()

  await act(async () => hearNetwork({ isConnected: false }))
  await wait(800)
  expect(screen.getByText(en.networkStatus.offline.title)).toBeOnTheScreen()
  await act(async () => hearNetwork({ isConnected: true }))
  expect(screen.getByText(en.networkStatus.online.title)).toBeOnTheScreen()
  await wait(1500)
  await wait(300)
  expect(screen.queryByText(en.networkStatus.online.title)).toBeNull()
})

it('leads a customer with an outstanding balance to the payment, even if the server fails', async () => {
  axios.defaults.adapter = () => Promise.reject(new Error('offline'))
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  await signIn({ user_id: 7, is_show_suspenddate_notify: true, suspend_date: '2024-03-15' })
  expect(screen.getByText(/14 Mar 2024$/)).toBeOnTheScreen()

  fireEvent.press(screen.getByRole('button', { name: en.viewInvoice }))
  await wait(0)
  await wait(200)
  expect(navigate).toHaveBeenCalledWith('Payment')
})

it('does not open the payment if the customer has moved on before the server replies', async () => {
  let answer = () => {}
  axios.defaults.adapter = () =>
    new Promise((_, reject) => {
      answer = () => reject(new Error('offline'))
    })
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  await signIn({ user_id: 7, is_show_suspenddate_notify: true })
  fireEvent.press(screen.getByRole('button', { name: en.viewInvoice }))
  await goTo('PostDetail')
  await act(async () => answer())
  await wait(200)
  expect(navigate).not.toHaveBeenCalled()

  await goTo('Market')
  expect(screen.getByRole('button', { name: en.viewInvoice })).toBeEnabled()
})

it('closes the overdue notice without opening another screen', async () => {
  axios.defaults.adapter = () => Promise.reject(new Error('offline'))
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  await signIn({ user_id: 7, is_show_suspenddate_notify: true })
  fireEvent.press(screen.getByRole('button', { name: en.close }))
  await settle()
  expect(screen.queryByText(en.outstandingBalanceTitle)).toBeNull()
  expect(navigate).not.toHaveBeenCalled()
})

it('asks a customer to allow notifications, once on each device', async () => {
  localStorage.setItem('notificationPermission', 'denied')
  await signIn({ email: 'new@customer.co' })
  await wait(1500)
  await settle()
  fireEvent.press(screen.getByRole('button', { name: en.notificationSetting }))
  await settle()
  expect(recordedCalls('analytics').map(({ args }) => args[1])).toMatchObject([
    { notification_action: 'view' },
    { notification_action: 'click_open_setting' },
  ])
  expect(recordedCalls('device')).toMatchObject([{ call: 'openAppSettings' }])

  await signIn({ email: 'second@customer.co' })
  await wait(3000)
  expect(screen.queryByRole('button', { name: en.notificationSetting })).toBeNull()
})
