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
import { isUnderReview } from './paymentStore'

export type LateOrder = 'open' | 'paid' | 'cancelled'

/** The server needs this long after a deadline or a review to update what is due. */
export const SETTLED_MS = 2000

/** Longer than the app waits for a reply. */
const LAST_MOMENTS_MS = 35_000

/** The number of recent orders to check. Customers rarely have more unpaid orders than this. */
const LATEST_ORDERS = 10

/** For each order id: whether the order was cancelled when the app last checked. */
const wasCancelled = new Map<string, boolean>()
/** When something was due for the last time: how many invoices, and the orders cancelled by then. */
let lastDue: { invoices: number; cancelled: Set<string> } | undefined
onCustomerChange(() => {
  wasCancelled.clear()
  lastDue = undefined
})

const cancellations: string[] = [ORDER_STATUES.cancelled, ORDER_STATUES.void]
const isCancelled = ({ status }: OrderHistoryRecord) => cancellations.includes(status)

interface Orders {
  orders: OrderHistoryRecord[]
  /** The names of the orders that were cancelled since the app last checked. */
  cancelled: string[]
}

async function lookAtOrders(): Promise<Orders> {
  const orders = answered(await getLatestOrderService(LATEST_ORDERS))?.records ?? []
  const cancelled: string[] = []
  for (const order of orders) {
    const before = wasCancelled.get(order.guid)
    if (isCancelled(order) && before === false) cancelled.push(orderTitle(order))
    // An older reply may arrive late: an order once cancelled stays cancelled.
    wasCancelled.set(order.guid, isCancelled(order) || before === true)
  }
  return { orders, cancelled }
}

function tell(cancelled: string[]) {
  if (cancelled.length === 0) return
  Alert.alert(stringsOf(store.getState()).cancelledOrder, cancelled.join('\n'))
}

/**
 * Shows the customer the orders that were cancelled since the last check, each only once. Call it
 * after loading what is due, which may be less than before.
 */
export async function tellCancelledOrders(payments: DuePayments['payments']) {
  const invoices = invoicesIn(payments).length
  const timeLeft = payments?.summary?.po_time_off_millisec ?? Infinity
  const { orders, cancelled } = await lookAtOrders()
  // In its last moments, an order that was due may be cancelled before the orders are loaded.
  if (invoices > 0 && orders.length > 0 && Number(timeLeft) > LAST_MOMENTS_MS) {
    lastDue = { invoices, cancelled: new Set(orders.filter(isCancelled).map(({ guid }) => guid)) }
  }
  tell(cancelled)
}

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
  const { cancelled } = orders
  const order = orders.orders.length > 0 ? endOf(answered(account)?.data, orders) : undefined
  if (order === 'cancelled') return { order, cancelled }
  tell(cancelled)
  return { order, cancelled: [] }
}

function endOf(due: DuePayments | null | undefined, { orders }: Orders) {
  const payments = due?.payments
  if (!payments) return undefined
  if (isUnderReview(due)) return 'open'
  if (invoicesIn(payments).length > 0) {
    const timeLeft = payments.summary?.po_time_off_millisec
    const isLate = timeLeft !== undefined && !(Number(timeLeft) > 0)
    return isLate ? undefined : 'open'
  }
  // Only if all that was due has been cancelled since, nothing was paid.
  const since = orders.filter((order) => isCancelled(order) && !lastDue?.cancelled.has(order.guid))
  const areAllCancelled = lastDue ? since.length >= lastDue.invoices : isCancelled(orders[0])
  return areAllCancelled ? 'cancelled' : 'paid'
}
