import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { openAccount } from '../../../../backend/invoices'
import type { createBackEnd } from '../../../../backend/server'
import { CLOSE_LONG_LOADING } from '../../../core/config'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import { en } from '../../../strings/texts'
import { openScreen, startApp } from '../../../testing'
import { signIn } from '../../registration/signIn'
import { usePaymentStore } from '../paymentStore'
import { PaymentNow } from './PaymentNow'
import { PaymentResult } from './PaymentResult'
import { useTransactionStore } from './webPayment'

let backEnd: ReturnType<typeof createBackEnd>
let userId: string
const navigate = jest.fn()
const listen = jest.spyOn(RealtimeDatabaseService, 'load2c2pPayment')

/** The address of the gateway's page that the app has opened. */
async function gatewayPage(): Promise<string> {
  await waitFor(() =>
    expect(navigate).toHaveBeenCalledWith('PaymentDebitCredit', expect.anything()),
  )
  return navigate.mock.lastCall?.[1].webViewUri
}

beforeEach(async () => {
  backEnd = startApp()
  const { world } = backEnd
  const debtor = world.customers.find((person) => openAccount(world, person).orders.length > 0)!
  userId = String(debtor.record.user_id)
  await signIn({ email: debtor.record.email, password: debtor.password })
  navigate.mockClear()
  useTransactionStore.getState().resetTransaction()
  // Returns what the database would send.
  listen.mockClear().mockImplementation((id, listener) => {
    const node = world.database.get(`/payment_2c2p/${userId}/${id}`)
    listener(Object.values(node as Record<string, string>)[0])
  })
})
afterEach(() => jest.useRealTimers())

it.each(['/baseapi/Payment2C2P/CreateTransactionId', '/api/payment/payments/legacy/moblie'])(
  'opens the gateway page once after a failure of %s and a retry',
  async (path) => {
    backEnd.world.disturbances.push({ path, effect: 'fail', status: 500, times: 1 })
    openScreen('PaymentNow', PaymentNow, { navigation: { navigate } })
    fireEvent.press(await screen.findByText(en.tryAgain))
    await gatewayPage()
    expect(navigate.mock.calls.map(([route]) => route)).toEqual(['Payment', 'PaymentDebitCredit'])
    expect(useTransactionStore.getState().transactionId).not.toBe('')
  },
)

it('starts no payment when everything is paid', async () => {
  backEnd.world.orders.forEach((order) => (order.paidAt ??= order.createdAt))
  openScreen('PaymentNow', PaymentNow, { navigation: { navigate } })
  await waitFor(() => expect(navigate.mock.calls).toEqual([['Payment']]))
})

it.each([
  ['4242 4242 4242 4242', en.paymentStatusSuccess.header, en.ok],
  ['4000 0000 0000 9995', en.paymentStatusError.header, en.backForPayment],
  ['4000 0000 0000 0077', en.paymentStatusPending.header, en.ok],
])('shows the result for the card %s', async (number, title, button) => {
  const start = openScreen('PaymentNow', PaymentNow, { navigation: { navigate } })
  const form = { 'Content-Type': 'application/x-www-form-urlencoded' }
  const payment = { method: 'POST', headers: form, body: `number=${number}` }
  await backEnd.app.request(await gatewayPage(), payment)
  start.unmount()

  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  const params = { userId }
  const result = openScreen('PaymentResult', PaymentResult, { params, navigation: { navigate } })
  expect(await screen.findByText(title)).toBeOnTheScreen()
  if (title === en.paymentStatusPending.header) {
    expect(screen.queryByRole('button')).toBeNull()
    await act(() => jest.advanceTimersByTimeAsync(CLOSE_LONG_LOADING))
  }
  fireEvent.press(screen.getByRole('button', { name: button }))
  expect(navigate).toHaveBeenLastCalledWith('Payment')

  usePaymentStore.getState().setHaveUpdate(false)
  result.unmount()
  expect(useTransactionStore.getState().transactionId).toBe('')
  expect(usePaymentStore.getState().haveUpdate).toBe(true)
})

it('shows no result for an unknown payment', async () => {
  const params = { userId }
  openScreen('PaymentResult', PaymentResult, { params, navigation: { navigate } })
  await waitFor(() => expect(navigate.mock.calls).toEqual([['Payment']]))
  expect(listen).not.toHaveBeenCalled()
})
