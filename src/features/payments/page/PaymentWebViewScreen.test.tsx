import { NavigationContainer } from '@react-navigation/native'
import { act, render, screen, waitFor } from '@testing-library/react-native'
import { AppState, type AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'

import { ordersOf } from '../../../../backend/orders'
import { endPayment } from '../../../../backend/payments'
import { createBackEnd } from '../../../../backend/server'
import { sendSlip } from '../../../../backend/testing'
import { RefreshControl } from '../../../components/Shared/lists/RefreshControl'
import { WEBVIEW_ENDPOINT } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import { Alert } from '../../../platform/alert'
import * as photoPermission from '../../../platform/photoPermission'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import type {
  WebViewMessageEvent,
  WebViewNavigation,
  WebViewProps,
} from '../../../platform/webView'
import { resetAuthAction } from '../../../state/auths'
import { updateSetting } from '../../../state/settings'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { startApp } from '../../../testing'
import { signIn } from '../../registration/signIn'
import { usePaymentStore } from '../paymentStore'
import { PaymentWebViewScreen } from './PaymentWebViewScreen'

let mockPage: WebViewProps
const mockLoads = jest.fn()
jest.mock('../../../platform/webView', () => ({
  WebView: (page: WebViewProps) => {
    mockPage = page
    jest.requireActual('react').useEffect(() => mockLoads(), [])
    return null
  },
}))
// There is no navigator in this test, so the screen counts as focused.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}))

const navigate = jest.spyOn(NavigationService, 'navigateByName').mockImplementation(() => {})
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const backEnd = createBackEnd()
const [restaurant] = backEnd.world.customers

const paymentPage = `${WEBVIEW_ENDPOINT}en/user/payment`
const post = (message: object | string, url = paymentPage) => {
  const data = typeof message === 'string' ? message : JSON.stringify(message)
  act(() => mockPage.onMessage?.({ nativeEvent: { url, data } } as WebViewMessageEvent))
}
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))
const opens = (routeName: string) => ({
  code: 'SUCCESS',
  data: { action: 'NAVIGATION', routeName },
})
const savesImage = (image: string) => ({
  code: 'SUCCESS',
  data: { action: 'DOWNLOAD_IMAGE', image },
})

const Page = () => (
  <Provider store={store}>
    <NavigationContainer>
      <PaymentWebViewScreen route={{ key: 'payment', name: 'Payment', params: {} }} />
    </NavigationContainer>
  </Provider>
)

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  startApp(backEnd)
  await signIn({ email: restaurant.record.email, password: restaurant.password })
  render(<Page />)
  await act(async () => {})
  for (const mock of [navigate, alert]) mock.mockClear()
  forgetRecordedCalls()
})
afterEach(async () => {
  await pass(10_000)
  jest.useRealTimers()
})

const addressShown = () => (mockPage.source as { uri: string }).uri

it('shows the page in the language of the app', async () => {
  const base = WEBVIEW_ENDPOINT
  expect(addressShown()).toBe(`${base}en/webview/auth?redirectUrl=${base}en/user/payment`)
  await act(async () => void store.dispatch(updateSetting('langId', 'th')))
  expect(addressShown()).toBe(`${base}webview/auth?redirectUrl=${base}user/payment`)
})

it('keeps the page when the customer returns from another app, unless another amount is due', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  screen.rerender(<Page key="again" />)
  await pass(0)
  const comeBack = async (from: AppStateStatus = 'background') => {
    for (const state of [from, 'active'] as const)
      await act(async () => listen.mock.calls.forEach(([, tell]) => tell(state)))
    await act(() => jest.advanceTimersByTimeAsync(1000))
  }
  const isAt = (url: string) =>
    act(() => mockPage.onNavigationStateChange?.({ url } as WebViewNavigation))
  const loads = () => mockLoads.mock.calls.length
  const [order] = ordersOf(backEnd.world, restaurant)

  const before = loads()
  isAt(paymentPage)
  await comeBack()
  expect(loads()).toBe(before)
  Object.assign(order, { status: 'ACTIVE', paidAt: undefined, paidType: 'POST_PAID' })
  // On an iPhone, the customer looks up a one-time code in the notifications and continues typing.
  await comeBack('inactive')
  expect(loads()).toBe(before)
  await comeBack()
  await waitFor(() => expect(loads()).toBe(before + 1))

  isAt('https://bank.example/confirm')
  order.paidAt = order.createdAt
  await comeBack()
  expect(loads()).toBe(before + 1)
})

it('loads the page again when the review of a transfer slip ends', async () => {
  let tell = (_status: number) => {}
  jest.spyOn(RealtimeDatabaseService, 'loadSlip').mockImplementation((hear) => {
    tell = (status) => act(() => hear(status))
    return () => {}
  })
  const [order] = ordersOf(backEnd.world, restaurant)
  Object.assign(order, { status: 'ACTIVE', paidAt: undefined, paidType: 'POST_PAID' })
  const slip = sendSlip(backEnd.world, restaurant)
  screen.rerender(<Page key="again" />)
  await pass(0)
  const before = mockLoads.mock.calls.length
  tell(1)
  endPayment(backEnd.world, slip, 'failed')
  tell(3)
  await waitFor(() => expect(mockLoads).toHaveBeenCalledTimes(before + 1))
  await act(() => jest.advanceTimersByTimeAsync(5000))
  expect(mockLoads).toHaveBeenCalledTimes(before + 1)
})

it('can be pulled down at the top of a page, also after leaving a scrolled page', async () => {
  const canBePulled = () => screen.UNSAFE_getByType(RefreshControl).props.enabled
  const scrolled = { nativeEvent: { contentOffset: { x: 0, y: 300 } } }
  act(() => mockPage.onScroll?.(scrolled as never))
  expect(canBePulled()).toBe(false)
  await act(async () => void store.dispatch(updateSetting('langId', 'th')))
  expect(canBePulled()).toBe(true)
})

it('opens the screen that the page names, one at a time', async () => {
  post(opens('PaymentCreditCard'))
  expect(screen.getAllByTestId('loading-overlay').length).toBeGreaterThan(0)
  await pass(500)
  post(opens('Market'))
  expect(navigate).not.toHaveBeenCalled()
  await pass(1500)
  expect(navigate.mock.calls).toEqual([['PaymentCreditCard']])
})

it.each([
  ['comes from another site', opens('Market'), 'https://evil.test/user/payment'],
  ['only names the page in its query', opens('Market'), `${WEBVIEW_ENDPOINT}blog?x=/user/payment`],
  ['comes from another page', opens('Market'), `${WEBVIEW_ENDPOINT}user/refund`],
  ['is no JSON', '{', paymentPage],
  ['is empty', 'null', paymentPage],
  ['asks for nothing', { code: 'SUCCESS', data: null }, paymentPage],
  ['names a route without a name for pages', opens('PaymentMethod'), paymentPage],
  ['has another code', { ...opens('Market'), code: 'OK' }, paymentPage],
])('ignores a message that %s', async (_, message, url) => {
  post(message, url)
  await pass(2000)
  expect(navigate).not.toHaveBeenCalled()
  expect(alert).not.toHaveBeenCalled()
})

it.each([
  [{ message: 'No invoice', stack: 'at page' }, 'No invoice\nat page'],
  [undefined, undefined],
])('shows an error of the page: %j', async (error, text) => {
  post({ code: 'NOT_FOUND', error })
  await pass(1500)
  expect(alert.mock.calls.map(([title, message]) => [title, message])).toEqual([[en.error, text]])
})

it('saves the QR picture, or says why not', async () => {
  jest.setSystemTime(new Date(2024, 2, 7, 14, 5, 9))
  post(savesImage('data:image/png;base64,aGk='))
  await pass(0)
  expect(recordedCalls('photos')[0].args).toEqual([
    'morvella-QR-07-03-2024-14-05-09.png',
    'Morvella',
  ])
  post(savesImage('https://somewhere/qr.png'))
  await pass(0)
  jest.spyOn(photoPermission, 'hasPhotoAccess').mockResolvedValue(false)
  jest.spyOn(photoPermission, 'askForPhotoAccess').mockResolvedValue(false)
  post(savesImage('data:image/png;base64,aGk='))
  await pass(0)
  expect(recordedCalls('photos')).toHaveLength(1)
  expect(alert.mock.calls.map(([title]) => title)).toEqual([
    `${en.saveImage} ${en.success}`,
    `${en.saveImage} ${en.error}`,
    en.error,
  ])
})

it.each([
  ['until the suspension is gone', null, 1],
  ['three times at most', '2024-01-01', 3],
])('asks for the customer after an overdue account was settled, %s', async (_, date, times) => {
  const { authModel } = store.getState().auths
  const data = { ...authModel.data, suspend_date: date }
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
  usePaymentStore.setState({ haveUpdate: false })
  const asked = jest.mocked(console.info)
  asked.mockClear()
  post({ code: 'SUCCESS', data: { action: 'CLEAR_SUSPENSE_DATE' } })
  await pass(1999)
  expect(asked).not.toHaveBeenCalled()
  for (let second = 0; second < 15; second += 1) await pass(1000)
  const refreshes = asked.mock.calls.filter(([line]) => String(line).includes('Users/UserAuth'))
  expect(refreshes).toHaveLength(times)
  expect(usePaymentStore.getState().haveUpdate).toBe(true)
})
