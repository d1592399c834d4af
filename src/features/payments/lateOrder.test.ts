import { waitFor } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { ordersOf, type Order } from '../../../backend/orders'
import { endPayment } from '../../../backend/payments'
import { sendSlip } from '../../../backend/testing'
import { answered } from '../../core/requests'
import { Alert } from '../../platform/alert'
import { persistStorage } from '../../platform/keyValueStore'
import { signInAs, startApp } from '../../testing'
import { getPaymentListService } from './cards/cardGateway'
import { useKnownOrders } from './knownOrders'
import { seeLateOrder, tellCancelledOrders, type LateOrder } from './lateOrder'
import * as orderList from './orders/orders'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})

const STORED = 'known-orders-storage'

/** The app loses its memory, but not what it keeps on the device. */
async function restart() {
  const kept = String(persistStorage.getItem(STORED))
  useKnownOrders.setState(useKnownOrders.getInitialState(), true)
  persistStorage.setItem(STORED, kept)
  await useKnownOrders.persist.rehydrate()
}

/** A household with two unpaid orders that cost the same. */
async function begin() {
  const { world } = startApp()
  useKnownOrders.setState(useKnownOrders.getInitialState(), true)
  await signInAs('household')
  const [, customer] = world.customers
  const [newest, older] = ordersOf(world, customer)
  const unpaid = { status: 'ACTIVE', paidAt: undefined, summary: older.summary } as const
  for (const [place, order] of [newest, older].entries()) {
    const createdAt = new Date(Date.now() - place * 60_000).toISOString()
    Object.assign(order, { ...unpaid, createdAt })
  }
  return { world, newest, older, sendSlip: () => sendSlip(world, customer) }
}

/** The app loads what is due, as each payment screen does. */
async function look() {
  const account = answered(await getPaymentListService())
  await tellCancelledOrders(account?.data?.payments)
}

interface End {
  /** What happens after the app has seen what is due. */
  then: () => unknown
  order: LateOrder
  cancelled?: Order[]
}

const pay = (order: Order) => void (order.paidAt = new Date().toISOString())
const cancel = (order: Order, status: Order['status'] = 'CANCELLED') => void (order.status = status)

it.each<[string, (story: Awaited<ReturnType<typeof begin>>) => End]>([
  [
    'the newest was cancelled before, the other one is paid',
    ({ newest, older }) => {
      cancel(newest)
      return { then: () => pay(older), order: 'paid' }
    },
  ],
  [
    'one is cancelled, the other one is void',
    ({ newest, older }) => ({
      then: () => [cancel(newest), cancel(older, 'VOID')],
      order: 'cancelled',
      cancelled: [newest, older],
    }),
  ],
  [
    'one is cancelled, the other one is paid',
    ({ newest, older }) => ({
      then: () => [cancel(newest), pay(older)],
      order: 'paid',
      cancelled: [newest],
    }),
  ],
  [
    'the slip for one is refused too late, the other one is paid',
    ({ world, newest, older, sendSlip }) => {
      cancel(newest)
      const slip = sendSlip()
      newest.status = 'ACTIVE'
      const refuse = () => [endPayment(world, slip, 'failed'), cancel(older)]
      return { then: () => [refuse(), pay(newest)], order: 'paid', cancelled: [older] }
    },
  ],
  ['a slip is sent for both', ({ sendSlip }) => ({ then: sendSlip, order: 'open' })],
  [
    'the newest is cancelled while the other one is still due, which is then paid',
    ({ newest, older }) => ({
      then: async () => {
        cancel(newest)
        await look()
        pay(older)
      },
      order: 'paid',
      cancelled: [newest],
    }),
  ],
  [
    'one is paid, the other one is due while the orders cannot be loaded, and then cancelled',
    ({ newest, older }) => {
      newest.summary = { ...newest.summary, grandTotal: 1 }
      pay(newest)
      return {
        then: async () => {
          pay(older)
          newest.paidAt = undefined
          const failing = jest.spyOn(orderList, 'getLatestOrderService')
          failing.mockResolvedValue({ error: { message: 'Network request failed' } })
          await look()
          failing.mockRestore()
          cancel(newest)
        },
        order: 'cancelled',
        cancelled: [newest],
      }
    },
  ],
])('knows what becomes of two orders, also after a restart: %s', async (_, tell) => {
  const { then, order, cancelled = [] } = tell(await begin())
  await look()
  await restart()
  alert.mockClear()
  await then()

  const end = await seeLateOrder()
  expect(end.order).toBe(order)
  const said = [...end.cancelled, ...alert.mock.calls.map(([, words]) => words)].join('\n')
  const titles = cancelled.map(({ customerOrder }) => `Order: ${customerOrder?.documentNo}`)
  expect(said.match(/^Order: .+/gm) ?? []).toEqual(titles)
})

it('does not take a cancelled order for paid while the list of orders is behind', async () => {
  const { newest, older } = await begin()
  await look()
  const former = await orderList.getLatestOrderService()
  for (const order of [newest, older]) cancel(order)
  const list = jest.spyOn(orderList, 'getLatestOrderService')
  list.mockResolvedValueOnce(structuredClone(former))
  list.mockResolvedValueOnce({ error: { message: 'Network request failed' } })
  expect((await seeLateOrder()).order).toBeUndefined()
  list.mockResolvedValueOnce(structuredClone(former))
  expect(await seeLateOrder()).toMatchObject({ order: 'cancelled', cancelled: { length: 2 } })
})

it('still tells of a cancelled order when the phone has closed the app behind that of the bank', async () => {
  const { newest } = await begin()
  await look()
  cancel(newest)
  alert.mockClear()
  const returns = jest.spyOn(AppState, 'addEventListener').mockClear()
  AppState.currentState = 'background'
  void look()
  await waitFor(() => expect(returns).toHaveBeenCalled())
  await restart()
  AppState.currentState = 'active'

  await look()
  expect(alert).toHaveBeenCalledTimes(1)
})

it('keeps what it knows for one customer only', async () => {
  await begin()
  await tellCancelledOrders({})
  expect(persistStorage.getItem(STORED)).toContain('order-')
  await signInAs('restaurant')
  expect(persistStorage.getItem(STORED)).not.toContain('order-')
})
