import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from '@react-navigation/native'
import { onlineManager, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { Provider } from 'react-redux'

import type { Disturbance } from '../../../../backend/disturbances'
import { openAccount } from '../../../../backend/invoices'
import { ordersOf } from '../../../../backend/orders'
import { createBackEnd } from '../../../../backend/server'
import { AppNavigator } from '../../../app/AppNavigator'
import { CLOSE_LONG_LOADING } from '../../../core/config'
import { numberWithFractionFormat } from '../../../core/money'
import { NavigationService } from '../../../core/NavigationService'
import { queryClient } from '../../../core/requests'
import { Alert } from '../../../platform/alert'
import * as keyboard from '../../../platform/keyboard'
import { forgetRecordedCalls, recordedCalls } from '../../../platform/recorder'
import type { WebViewMessageEvent, WebViewProps } from '../../../platform/webView'
import { store } from '../../../state/store'
import { en } from '../../../strings/texts'
import { people, startApp } from '../../../testing'
import { signIn } from '../../registration/signIn'
import { useKnownOrders } from '../knownOrders'
import { usePaymentStore } from '../paymentStore'

jest.mock('../../../app/screens', () => {
  const screens = {
    AddCreditCard: () => jest.requireActual('./PaymentAddNewCardScreen').PaymentAddNewCardScreen,
    PaymentCreditCard: () =>
      jest.requireActual('./PaymentCreditCardScreen').PaymentCreditCardScreen,
    PaymentSecure: () => jest.requireActual('./PaymentSecureScreen').PaymentSecureScreen,
  }
  const screenOf = (all: Record<string, unknown>, name: string) => all[name] ?? (() => () => null)
  return { screens: new Proxy(screens, { get: screenOf }) }
})

let mockPage: WebViewProps | undefined
jest.mock('../../../platform/webView', () => ({
  WebView: (page: WebViewProps) => {
    mockPage = page
    return null
  },
}))

const container = createNavigationContainerRef<ParamListBase>()
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const log = jest.spyOn(console, 'warn')

let backEnd: ReturnType<typeof createBackEnd>
const household = () => backEnd.world.customers[1]
const owed = () => openAccount(backEnd.world, household()).grandTotal
const book = () => backEnd.world.payments.map(({ status }) => status)
const disturbCharge = (disturbance: Omit<Disturbance, 'path'>) =>
  backEnd.world.disturbances.push({ path: '/api/payment/payments/omise/charge', ...disturbance })

const here = () => container.getCurrentRoute()?.name
const press = async (name: string | RegExp) =>
  fireEvent.press(await screen.findByRole('button', { name }))
const isReady = () =>
  waitFor(() => expect(screen.queryAllByTestId('loading-overlay').length).toBe(0), {
    timeout: CLOSE_LONG_LOADING + 5000,
  })
const confirmButton = () => screen.getByRole('button', { name: en.confirmPayment })
/** Waits, because some results are shown after a delay. */
const outcome = (title: string) => screen.findByText(title)
const chooseCard = async (lastDigits: string) => {
  await isReady()
  fireEvent.press(await screen.findByRole('radio', { name: new RegExp(lastDigits) }))
}

/** Asynchronous, because a screen is loaded when it is first opened. */
const goTo = (screen: 'Market' | 'PaymentCreditCard') =>
  act(async () => NavigationService.navigate(screen))

async function openPayment() {
  render(
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <NavigationContainer
          ref={container}
          onReady={() => NavigationService.setTopLevelNavigator(container)}
        >
          <AppNavigator signedIn />
        </NavigationContainer>
      </QueryClientProvider>
    </Provider>,
  )
  await waitFor(() => expect(container.isReady()).toBe(true))
  await goTo('PaymentCreditCard')
  await screen.findByRole('button', { name: en.addNewCard })
  await isReady()
}

async function fillInCard(cardNumber: string) {
  fireEvent.changeText(await screen.findByLabelText(en.creditCard_number), cardNumber)
  fireEvent.changeText(screen.getByLabelText(en.creditCard_expiry), '1230')
  fireEvent.changeText(screen.getByLabelText(en.creditCard_cvc), '123')
  fireEvent.changeText(screen.getByLabelText(en.creditCard_name), ' Nok Srisuk ')
  await press(en.continueToNextStep)
}

/** Fills in the form, confirms the card on the bank's page and sends the result to the app. */
async function addCard(cardNumber: string) {
  await press(en.addNewCard)
  await fillInCard(cardNumber)
  await waitFor(() => expect(here()).toBe('PaymentSecure'))

  const { uri: url } = mockPage!.source as { uri: string }
  const resultPage = `${url}/transaction-validation`
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' }
  const answer = { method: 'POST', headers, body: 'answer=confirm' }
  const page = await (await backEnd.app.request(resultPage, answer)).text()
  const [, data] = /tellApp\('(\w+)'\)/.exec(page) ?? []
  const tell = (message: { url: string; data?: string }) =>
    act(() => mockPage!.onMessage?.({ nativeEvent: message } as WebViewMessageEvent))
  tell({ url, data: 'success' })
  expect(here()).toBe('PaymentSecure')
  tell({ url: resultPage, data })
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  backEnd = startApp()
  log.mockImplementation(() => {})
  log.mockClear()
  alert.mockClear()
  usePaymentStore.setState({ haveUpdate: false })
  useKnownOrders.setState(useKnownOrders.getInitialState(), true)

  // The latest order was placed just now and is not paid yet.
  const createdAt = new Date(Date.now() - 60_000).toISOString()
  const [order] = ordersOf(backEnd.world, household())
  Object.assign(order, { status: 'ACTIVE', createdAt, paidAt: undefined })
  await signIn({ email: household().record.email, password: household().password })
  forgetRecordedCalls()
})
afterEach(async () => {
  await act(async () => jest.runOnlyPendingTimers())
  jest.useRealTimers()
})

it.each(['๔๒๔๒๔๒๔๒๔๒๔๒๔๒๔๒', '5555555555554444', '3530111333300000'])(
  'pays everything once with a new card %s and then opens the order history',
  async (cardNumber) => {
    const total = owed()
    await openPayment()
    await addCard(cardNumber)
    await waitFor(() => expect(here()).toBe('PaymentCreditCard'))
    await waitFor(() => expect(screen.getAllByRole('radio').length).toBe(2))
    fireEvent.press(screen.getAllByRole('radio')[1])
    fireEvent.press(confirmButton())
    fireEvent.press(confirmButton())

    await outcome(en.paymentStateSuccess.title)
    expect(backEnd.world.payments).toMatchObject([{ amount: total, status: 'succeeded' }])
    expect(owed()).toBe(0)
    expect(
      recordedCalls('engagement').filter(({ args }) => args.includes('purchase')),
    ).toHaveLength(1)

    await press(en.paymentStateSuccess.button)
    await waitFor(() => expect(here()).toBe('OrderHistory'))
    expect(JSON.stringify(container.getRootState())).not.toContain('PaymentCreditCard-')
    expect(usePaymentStore.getState().haveUpdate).toBe(true)
  },
)

it('scrolls the total together with the cards on a phone in landscape', async () => {
  const windowHeight = jest.spyOn(keyboard, 'useWindowHeight').mockReturnValue(320)
  await openPayment()
  const content = within(screen.getAllByTestId('screen-content').at(-1)!)
  expect(content.getByRole('button', { name: en.confirmPayment })).toBeOnTheScreen()
  windowHeight.mockRestore()
})

it('leaves no empty page behind the card form after a link without a card', async () => {
  await openPayment()
  await act(async () => NavigationService.navigateByName('PaymentSecure'))
  await waitFor(() => expect(here()).toBe('AddCreditCard'))
  act(() => container.goBack())
  expect(here()).toBe('PaymentCreditCard')
})

it('sends a card only to the gateway, without the app’s headers, and never logs it', async () => {
  await openPayment()
  const sent = jest.spyOn(globalThis, 'fetch')
  await addCard('4242424242424242')
  const [[, request]] = sent.mock.calls
  expect(Object.keys(request?.headers ?? {})).toEqual([
    'Authorization',
    'Content-Type',
    'Omise-Version',
  ])
  expect(JSON.parse(String(request?.body))).toEqual({
    card: {
      name: 'Nok Srisuk',
      number: '4242424242424242',
      expiration_month: 12,
      expiration_year: 2030,
      security_code: '123',
    },
  })
  const logged = JSON.stringify([log.mock.calls, jest.mocked(console.info).mock.calls])
  expect(logged).not.toMatch(/4242|tokn_/)
})

it('does not save a card that the bank refuses, and keeps what was typed', async () => {
  await openPayment()
  await addCard('4000000000000002')
  expect(alert.mock.calls[0][0]).toBe(en.creditCardAddFailed)
  act(() => alert.mock.calls[0][2]?.[0].onPress?.())
  await waitFor(() => expect(here()).toBe('AddCreditCard'))
  expect(screen.getByLabelText(en.creditCard_number).props.value).toBe('4000 0000 0000 0002')
  expect(backEnd.world.cardGateway.cards.get(102)).toHaveLength(1)
})

it('unlocks the card form when the gateway does not reply', async () => {
  await openPayment()
  backEnd.world.disturbances.push({ path: '/omise/tokens', effect: 'silent' })
  await press(en.addNewCard)
  await fillInCard('4242424242424242')
  await isReady()
  expect(alert.mock.calls).toEqual([[en.error]])
  expect(screen.getByLabelText(en.creditCard_cvc).props.value).toBe('123')
}, 60_000)

it('stays open until the charge has a result, also for keyboards and screen readers', async () => {
  await openPayment()
  disturbCharge({ delayMs: 500, times: 1 })
  fireEvent.press(confirmButton())
  for (const name of [en.back, en.addNewCard]) await press(name)
  expect(here()).toBe('PaymentCreditCard')
  await outcome(en.paymentStateSuccess.title)
})

it('offers no second payment after a link has left the screen during a charge', async () => {
  await openPayment()
  disturbCharge({ delayMs: 500, times: 1 })
  fireEvent.press(confirmButton())
  await goTo('Market')
  await goTo('PaymentCreditCard')
  expect(await screen.findByText(en.noPayment1)).toBeOnTheScreen()
  expect(book()).toEqual(['succeeded'])
  expect(screen.queryByRole('button', { name: en.confirmPayment })).toBeNull()
})

it('charges nothing while the total is unknown', async () => {
  const send = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const answer = await send(input, init)
    const isAccount = String(input instanceof Request ? input.url : input).includes('GetPayments')
    const withoutTotal = (key: string, value: unknown) => (key === 'grand_total' ? null : value)
    return isAccount ? Response.json(JSON.parse(await answer.text(), withoutTotal)) : answer
  })
  await openPayment()
  expect(await screen.findByText(`- ${en.baht}`)).toBeOnTheScreen()
  expect(confirmButton()).toBeDisabled()
})

it('shows that the card was declined, and accepts another card', async () => {
  await openPayment()
  await addCard('4000000000009995')
  await chooseCard('9995')
  fireEvent.press(confirmButton())
  await press(en.paymentStateCollapsed)
  expect(screen.getByText(/insufficient_fund/)).toBeOnTheScreen()

  await press(en.paymentStateFail.button)
  await isReady()
  await waitFor(() => expect(confirmButton()).toBeDisabled())
  await chooseCard('0000')
  fireEvent.press(confirmButton())
  await outcome(en.paymentStateSuccess.title)
  expect(book()).toEqual(['failed', 'succeeded'])
})

it('shows a charge as pending, also on the second attempt', async () => {
  await openPayment()
  await addCard('4000000000000077')
  for (const lastDigits of ['0077', '0000']) {
    await chooseCard(lastDigits)
    fireEvent.press(confirmButton())
    await outcome(en.paymentStatePending.title)
    await press(en.paymentStatePending.button)
  }
  expect(book()).toEqual(['pending'])
})

it.each([
  ['the network is cut before the charge', { effect: 'cut' }, 0],
  ['the reply is lost', { effect: 'dropAnswer' }, 1],
  ['no reply ever comes', { effect: 'silent' }, 0],
] as const)('charges nothing twice when %s', async (_, { effect }, charged) => {
  await openPayment()
  disturbCharge({ effect, times: 1 })
  fireEvent.press(confirmButton())
  if (effect === 'silent') await act(() => jest.advanceTimersByTimeAsync(CLOSE_LONG_LOADING))
  await outcome(en.paymentStatePending.title)

  // None of these events may repeat the charge.
  act(() => onlineManager.setOnline(false))
  act(() => onlineManager.setOnline(true))
  await act(async () => queryClient.resetQueries())
  await goTo('Market')
  await goTo('PaymentCreditCard')
  await isReady()
  expect(book()).toHaveLength(charged)

  await waitFor(() => expect(screen.getByRole('radio')).toBeChecked())
  if (charged) {
    expect(owed()).toBe(0)
    expect(screen.getByText(en.noPayment1)).toBeOnTheScreen()
  } else {
    fireEvent.press(confirmButton())
    await outcome(en.paymentStateSuccess.title)
  }
  expect(book()).toEqual(['succeeded'])
})

it.each(['cut', 'silent'] as const)('offers to load again after a failure (%s)', async (effect) => {
  backEnd.world.disturbances.push({ path: '/baseapi/*Payment*', effect, times: 2 })
  await openPayment()
  expect(alert.mock.calls.map(([title]) => title)).toEqual([en.error])
  expect(screen.queryByRole('button', { name: en.confirmPayment })).toBeNull()
  const [leave, tryAgain] = alert.mock.calls[0][2] ?? []
  act(() => tryAgain.onPress?.())
  await waitFor(() => expect(confirmButton()).toBeEnabled())
  act(() => leave.onPress?.())
  expect(here()).not.toBe('PaymentCreditCard')
})

it('uses no data of the last visit, even while the next visit is loading', async () => {
  await openPayment()
  disturbCharge({ effect: 'fail', status: 400, times: 1 })
  fireEvent.press(confirmButton())
  const [attempt] = [...backEnd.world.cardGateway.transactions.keys()]
  await outcome(en.paymentStateFail.title)
  backEnd.world.disturbances.push({ path: '/baseapi/*Payment*', effect: 'silent', times: 2 })
  await press(en.paymentStateFail.button)

  act(() => container.goBack())
  await goTo('PaymentCreditCard')
  await isReady()
  await waitFor(() => expect(confirmButton()).toBeEnabled())
  fireEvent.press(confirmButton())
  await outcome(en.paymentStateSuccess.title)
  expect(backEnd.world.payments[0].transactionId).not.toBe(attempt)
})

it('deletes a card at each press, also after a failed attempt', async () => {
  await openPayment()
  const path = '/api/payment/payments/omise/customers/102/cards/*'
  backEnd.world.disturbances.push(
    { path, effect: 'fail', times: 1 },
    { path, effect: 'dropAnswer', times: 1 },
  )
  for (const left of [1, 0]) {
    await isReady()
    await press(`${en.cardDeleteConfirmButton} 0000`)
    await press(en.cardDeleteConfirmButton)
    await waitFor(() => expect(backEnd.world.cardGateway.cards.get(102)).toHaveLength(left))
    await isReady()
  }
  expect(alert.mock.calls).toEqual([[en.error]])
  expect(screen.queryByRole('radio')).toBeNull()
  expect(here()).toBe('PaymentCreditCard')
})

it('ends when the time to pay is over and the order is cancelled', async () => {
  await openPayment()
  expect(screen.getByRole('timer').props.accessibilityLabel).toMatch(/^1[34]:\d\d$/)
  await act(async () => jest.advanceTimersByTime(14 * 60_000))
  await outcome(en.paymentStateTimeout.title)
  await press(en.paymentStateTimeout.button)
  await waitFor(() => expect(here()).toBe('OrderHistory'))
  await backEnd.app.request('/remote-config')
  expect(ordersOf(backEnd.world, household())[0].status).toBe('CANCELLED')
  expect(book()).toEqual([])
})

it('names the cancelled order of a customer whose card was declined without an answer', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  await openPayment()
  await addCard('4000000000009995')
  await chooseCard('9995')
  disturbCharge({ effect: 'dropAnswer' })
  fireEvent.press(confirmButton())
  await outcome(en.paymentStatePending.title)
  await act(async () => jest.advanceTimersByTime(14 * 60_000))
  const [{ customerOrder }] = ordersOf(backEnd.world, household())
  const end = `${en.paymentStateTimeout.description} Order: ${customerOrder?.documentNo}`
  await outcome(end)
  expect(screen.queryByText(en.paymentStatePending.title)).toBeNull()

  // The customer has looked for the charge in the bank's app.
  act(() => listen.mock.calls.forEach(([, comeBack]) => comeBack('active')))
  expect(screen.queryByText(en.paymentStateTimeout.title)).toBeNull()
  await outcome(end)
})

it('shows what another device has ordered while the customer was on another screen', async () => {
  await openPayment()
  await press(en.addNewCard)
  await waitFor(() => expect(here()).toBe('AddCreditCard'))
  const [, earlier] = ordersOf(backEnd.world, household())
  Object.assign(earlier, { createdAt: new Date().toISOString(), paidAt: undefined })
  act(() => container.goBack())
  await screen.findByText(`${numberWithFractionFormat(owed())} ${en.baht}`)
})

it('names the cancelled order also while another screen is in front', async () => {
  await openPayment()
  await press(en.addNewCard)
  await waitFor(() => expect(here()).toBe('AddCreditCard'))
  await act(async () => jest.advanceTimersByTime(14 * 60_000))
  const [{ customerOrder }] = ordersOf(backEnd.world, household())
  const words = `${en.paymentStateTimeout.description}\nOrder: ${customerOrder?.documentNo}`
  await waitFor(() => expect(alert.mock.calls).toEqual([[en.cancelledOrder, words]]))
})

it('names the order that was cancelled, and lets the customer pay for the other one', async () => {
  const [order, earlier] = ordersOf(backEnd.world, household())
  const createdAt = new Date(Date.now() - 10 * 60_000).toISOString()
  Object.assign(earlier, { status: 'ACTIVE', createdAt, paidAt: undefined })
  await openPayment()
  await act(async () => jest.advanceTimersByTime(5 * 60_000))
  const words = `${en.paymentStateTimeout.description}\nOrder: ${earlier.customerOrder?.documentNo}`
  await waitFor(() => expect(alert.mock.calls).toEqual([[en.cancelledOrder, words]]))
  await chooseCard('0000')
  expect(screen.getByRole('timer').props.accessibilityLabel).toMatch(/^0[89]:\d\d$/)
  fireEvent.press(confirmButton())
  await outcome(en.paymentStateSuccess.title)
  expect([earlier.status, Boolean(order.paidAt)]).toEqual(['CANCELLED', true])
})

it('shows an order as paid if it was paid in another way before the time was over', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  await openPayment()
  const [order] = ordersOf(backEnd.world, household())
  order.paidAt = new Date().toISOString()
  // The phone pauses the app until the customer returns from the bank's app.
  jest.setSystemTime(Date.now() + 16 * 60_000)
  act(() => listen.mock.calls.forEach(([, comeBack]) => comeBack('active')))
  await outcome(en.paymentStateSuccess.title)
  expect(screen.queryByText(en.paymentStateTimeout.title)).toBeNull()
  await press(en.paymentStateSuccess.button)
  await waitFor(() => expect(here()).toBe('OrderHistory'))
})

it('asks at the return what became of an order whose time ended behind a bank’s app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  await openPayment()
  const [order] = ordersOf(backEnd.world, household())
  const listeners = listen.mock.calls.length
  AppState.currentState = 'background'
  await act(async () => jest.advanceTimersByTime(14 * 60_000))
  await waitFor(() => expect(listen.mock.calls.length).toBeGreaterThan(listeners))

  Object.assign(order, { status: 'ACTIVE', paidAt: new Date().toISOString() })
  AppState.currentState = 'active'
  act(() => listen.mock.calls.forEach(([, comeBack]) => comeBack('active')))
  await outcome(en.paymentStateSuccess.title)
})

it('replaces "cancelled" when a payment in a bank’s app becomes known', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  await openPayment()
  const [order] = ordersOf(backEnd.world, household())
  await act(async () => jest.advanceTimersByTime(14 * 60_000))
  await outcome(en.paymentStateTimeout.title)

  Object.assign(order, { status: 'ACTIVE', paidAt: new Date().toISOString() })
  act(() => listen.mock.calls.forEach(([, comeBack]) => comeBack('active')))
  await outcome(en.paymentStateSuccess.title)
  expect(screen.queryByText(en.paymentStateTimeout.title)).toBeNull()
})

it.each([
  [
    'a card that is being added',
    '/omise/tokens',
    async () => {
      await press(en.addNewCard)
      await fillInCard('4242424242424242')
    },
  ],
  [
    'a card that is being deleted',
    '/api/payment/payments/omise/customers/102/cards/*',
    async () => {
      await press(`${en.cardDeleteConfirmButton} 0000`)
      await press(en.cardDeleteConfirmButton)
    },
  ],
])('neither shows nor sends the next customer anything about %s', async (_, path, begin) => {
  await openPayment()
  backEnd.world.disturbances.push({ path, delayMs: 500, times: 1 })
  await begin()
  const sent = jest.spyOn(globalThis, 'fetch')
  await act(async () => void (await signIn(people.restaurant)))
  await act(() => jest.advanceTimersByTimeAsync(5000))
  expect(backEnd.world.disturbances[0].times).toBe(0)
  expect(alert).not.toHaveBeenCalled()
  const asked = sent.mock.calls.map(([input]) => (input instanceof Request ? input.url : input))
  expect(asked.join(' ')).not.toMatch(/customers\/(102|add-card)/)
})
