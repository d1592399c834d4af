import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { LINE_ACCOUNT } from '../../core/config'
import { dateTime } from '../../core/dates'
import { Alert } from '../../platform/alert'
import { resetAuthAction } from '../../state/auths'
import { setLoadedApi } from '../../state/loadedApi'
import type { DuePayments } from '../../state/payments'
import { store } from '../../state/store'
import { updateStrings } from '../../state/strings'
import { en } from '../../strings/texts'
import { seeLateOrder } from './lateOrder'
import { PaymentCountdownBanner } from './PaymentCountdownBanner'
import { usePaymentStore } from './paymentStore'

jest.mock('./lateOrder')

const stack = { dispatch: jest.fn(), getState: () => ({ routeNames: ['Main'] }) }
const tab = { dispatch: jest.fn(), getState: () => ({ routeNames: ['Payment'] }) }
const navigation = {
  ...tab,
  getParent: () => stack,
  isFocused: () => true,
} as unknown as Parameters<typeof PaymentCountdownBanner>[0]['navigation']
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

const inSeconds = (seconds: number) =>
  dateTime().add(seconds, 'second').format('YYYY-MM-DD HH:mm:ss')
const payBy = (po_time_off?: string, more: Partial<DuePayments> = {}) =>
  usePaymentStore.getState().setPayments({
    data: { payments: { summary: { po_time_off } }, ...more },
  })
const isIdle = (idle: boolean) => act(() => void store.dispatch(setLoadedApi(idle)))
const open = () =>
  render(
    <Provider store={store}>
      <PaymentCountdownBanner navigation={navigation} />
    </Provider>,
  )
const shown = () => screen.queryAllByText(/^\d\d$/).map(({ props }) => props.children)

function setCreditTerm(credit_term: number) {
  const { authModel } = store.getState().auths
  const data = { ...authModel.data, credit_term }
  store.dispatch(resetAuthAction({ is_success: true, messages: [], data }))
}

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-06-03T09:59:59.100') })
  alert.mockClear()
  stack.dispatch.mockClear()
  store.dispatch(updateStrings('en'))
  setCreditTerm(0)
  isIdle(true)
})
afterEach(() => jest.useRealTimers())

it.each([
  ['there is no deadline', () => payBy()],
  ['the deadline has passed', () => payBy(inSeconds(-5))],
  [
    'a transfer slip is under review',
    () => payBy(inSeconds(90), { pending_slip: { has_pending_slip: true } }),
  ],
  ['the customer pays later', () => (payBy(inSeconds(90)), setCreditTerm(30))],
])('shows nothing when %s', (_, setUp) => {
  setUp()
  open()
  expect(screen.toJSON()).toBeNull()
})

it('counts down for what is due beside a slip under review', () => {
  const items = [{ id: 2, inv_running_number: 'INV2', grand_total: 9 }]
  const summary = { po_time_off: inSeconds(90) }
  const data = { payments: { items, summary }, pending_slip: { has_pending_slip: true } }
  usePaymentStore.getState().setPayments({ data })
  open()
  expect(shown()).toEqual(['00', '00', '01', '30'])
})

it('counts down to the deadline, also while the app loads, and ends the payment once', () => {
  const endPayment = jest.fn()
  usePaymentStore.getState().setOnPaymentTimeout(endPayment)
  payBy(inSeconds(90))
  open()
  expect(shown()).toEqual(['00', '00', '01', '30'])
  isIdle(false)
  act(() => jest.advanceTimersByTime(50_000))
  expect(shown()).toEqual([])
  isIdle(true)
  expect(shown()).toEqual(['00', '00', '00', '40'])
  fireEvent.press(screen.getByRole('timer'))
  expect(alert).toHaveBeenLastCalledWith('', '40')
  act(() => payBy(inSeconds(60)))
  expect(shown()).toEqual(['00', '00', '01', '00'])

  // The deadline passes while the spinner is shown.
  isIdle(false)
  act(() => jest.advanceTimersByTime(70_000))
  expect(endPayment).not.toHaveBeenCalled()
  for (const idle of [true, false, true]) isIdle(idle)
  expect(endPayment).toHaveBeenCalledTimes(1)
})

async function letTimeRunOut() {
  payBy(inSeconds(5))
  open()
  await act(() => jest.advanceTimersByTimeAsync(5000))
  await act(() => jest.advanceTimersByTimeAsync(5000))
}

it.each([
  ['cancelled', `${en.cancelOrderTimeOut}\n${en.askAboutTransfer}LINE: ${LINE_ACCOUNT}`],
  ['paid', en.paymentStatusSuccess.header],
  [undefined, en.paymentStatePending.description],
] as const)('shows that the order is %s, and returns to the tabs', async (order, text) => {
  jest.mocked(seeLateOrder).mockResolvedValue({ order, cancelled: [] })
  await letTimeRunOut()
  expect(alert.mock.calls).toEqual([['', text]])
  expect(stack.dispatch.mock.calls).toMatchObject([[{ payload: { routes: [{ name: 'Main' }] } }]])
})

it('counts down correctly on a phone whose clock is wrong', () => {
  const summary = { po_time_off: '2024-06-03 07:00:00', po_time_off_millisec: 90_000 }
  const updated = new Date().toISOString()
  usePaymentStore.getState().setPayments({ data: { payments: { summary } }, updated })
  open()
  expect(shown()).toEqual(['00', '00', '01', '30'])
})

it('keeps the screen open when the order can still be paid', async () => {
  jest.mocked(seeLateOrder).mockResolvedValue({ order: 'open', cancelled: [] })
  await letTimeRunOut()
  expect(alert).not.toHaveBeenCalled()
  expect(stack.dispatch).not.toHaveBeenCalled()
})

it('ignores fractions of a second', () => {
  payBy('2024-06-03T10:00:00.900')
  open()
  expect(shown()).toEqual(['00', '00', '00', '01'])
})
