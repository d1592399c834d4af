import { answered } from '../../core/requests'
import { Alert } from '../../platform/alert'
import { onCustomerChange } from '../../state/customerChange'
import type { DuePayments } from '../../state/payments'
import { store } from '../../state/store'
import { stringsOf } from '../../state/strings'
import { getPaymentListService } from './cards/cardGateway'
import { invoicesIn } from './dueInvoices'
import { getLatestOrderService, orderTitle, type OrderHistoryRecord } from './orders/orders'
import { ORDER_STATUES } from './orders/orderStatuses'

export type LateOrder = 'open' | 'paid' | 'cancelled'

/** The server needs this long after a deadline or a review to update what is due. */
export const SETTLED_MS = 2000

/** The number of recent orders to check. Customers rarely have more unpaid orders than this. */
const LATEST_ORDERS = 10

/** For each order id: whether the order was cancelled when the app last checked. */
const wasCancelled = new Map<string, boolean>()
onCustomerChange(() => wasCancelled.clear())

interface Orders {
  latest?: OrderHistoryRecord
  /** The names of the orders that were cancelled since the app last checked. */
  cancelled: string[]
}

async function lookAtOrders(): Promise<Orders> {
  const orders = answered(await getLatestOrderService(LATEST_ORDERS))?.records ?? []
  const cancelled: string[] = []
  for (const order of orders) {
    const before = wasCancelled.get(order.guid)
    const isCancelled = order.status === ORDER_STATUES.cancelled
    if (isCancelled && before === false) cancelled.push(orderTitle(order))
    // An older reply may arrive late: an order once cancelled stays cancelled.
    wasCancelled.set(order.guid, isCancelled || before === true)
  }
  return { latest: orders.at(0), cancelled }
}

function tell(cancelled: string[]) {
  if (cancelled.length === 0) return
  Alert.alert(stringsOf(store.getState()).cancelledOrder, cancelled.join('\n'))
}

/**
 * Shows the customer the orders that were cancelled since the last check, each only once. Call it
 * after loading what is due, which may be less than before.
 */
export const tellCancelledOrders = async () => tell((await lookAtOrders()).cancelled)

interface LateOrders {
  /** Missing while the state of the order is unknown. */
  order?: LateOrder
  /** The names of the cancelled orders that the caller still has to show. */
  cancelled: string[]
}

/**
 * Finds out what has become of the orders whose time to pay seems to be over: the customer may have
 * paid in another way, and the clock of the device may be wrong. Unless the result is "cancelled",
 * this function itself shows the customer which orders were cancelled.
 */
export async function seeLateOrder(): Promise<LateOrders> {
  const [account, orders] = await Promise.all([getPaymentListService(), lookAtOrders()])
  const { latest, cancelled } = orders
  const order = latest && endOf(answered(account)?.data?.payments, orders)
  if (order === 'cancelled') return { order, cancelled }
  tell(cancelled)
  return { order, cancelled: [] }
}

function endOf(payments: DuePayments['payments'], { latest, cancelled }: Orders) {
  if (!payments) return undefined
  if (invoicesIn(payments).length > 0) {
    const timeLeft = payments.summary?.po_time_off_millisec
    const isLate = timeLeft !== undefined && !(Number(timeLeft) > 0)
    return isLate && !payments.isslipuploaded ? undefined : 'open'
  }
  const isCancelled = cancelled.length > 0 || latest?.status === ORDER_STATUES.cancelled
  return isCancelled ? 'cancelled' : 'paid'
}
