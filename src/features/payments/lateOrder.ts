import { answered } from '../../core/requests'
import { rememberCustomer } from '../../core/signedInCustomer'
import { pause } from '../../core/timers'
import { untilInFront } from '../../core/useReturn'
import { Alert } from '../../platform/alert'
import type { DuePayments } from '../../state/payments'
import { store } from '../../state/store'
import { stringsOf } from '../../state/strings'
import { getPaymentListService } from './cards/cardGateway'
import { invoicesIn } from './dueInvoices'
import { useKnownOrders } from './knownOrders'
import {
  getLatestOrderService,
  HISTORY_DELAY_MS,
  orderTitle,
  type OrderHistoryRecord,
} from './orders/orders'
import { isCancelled } from './orders/orderStatuses'
import { isUnderReview } from './paymentStore'

export type LateOrder = 'open' | 'paid' | 'cancelled'

/** The server needs this long after a deadline or a review to update what is due. */
export const SETTLED_MS = 2000

/** The number of recent orders to check. Customers rarely have more unpaid orders than this. */
const LATEST_ORDERS = 10

interface Orders {
  /** The recent orders, newest first. */
  orders: OrderHistoryRecord[]
  /** Those that have been cancelled since the app last checked. */
  cancelled: OrderHistoryRecord[]
}

async function lookAtOrders(): Promise<Orders> {
  const isStillHere = rememberCustomer()
  const orders = answered(await getLatestOrderService(LATEST_ORDERS))?.records ?? []
  // A cancellation counts as told only when the customer can see it.
  await untilInFront()
  if (!isStillHere()) return { orders: [], cancelled: [] }

  const { wasCancelled } = useKnownOrders.getState()
  const cancelled = orders.filter(
    (order) => isCancelled(order) && wasCancelled[order.guid] === false,
  )
  const known = { ...wasCancelled }
  for (const order of orders) {
    // An older reply may arrive late: an order once cancelled stays cancelled.
    known[order.guid] = isCancelled(order) || wasCancelled[order.guid] === true
  }
  const latest = Object.entries(known).slice(-2 * LATEST_ORDERS)
  useKnownOrders.setState({ wasCancelled: Object.fromEntries(latest) })
  return { orders, cancelled }
}

/**
 * Finds the orders of the invoices that are due. Only the total connects them: of several orders
 * with the same one, and where no total fits, it is the newest that is not cancelled.
 */
function dueOrders(payments: DuePayments['payments'], orders: OrderHistoryRecord[]) {
  const left = [...orders.filter((order) => !isCancelled(order)), ...orders.filter(isCancelled)]
  return invoicesIn(payments).flatMap(({ grand_total }) => {
    const place = left.findIndex(({ summary }) => summary?.grandTotal === grand_total)
    return left.splice(Math.max(0, place), 1)
  })
}

const titlesOf = (orders: OrderHistoryRecord[]) => orders.map(orderTitle)

/** Says which orders were cancelled, whatever screen is in front. */
export function showCancelled(names: string[]) {
  if (names.length === 0) return
  const { cancelledOrder, paymentStateTimeout } = stringsOf(store.getState())
  Alert.alert(cancelledOrder, [paymentStateTimeout.description, ...names].join('\n'))
}

/**
 * Shows the customer the orders that were cancelled since the last check, each only once. Call it
 * after loading what is due, which may be less than before.
 */
export async function tellCancelledOrders(payments: DuePayments['payments']) {
  const { orders, cancelled } = await lookAtOrders()
  if (invoicesIn(payments).length > 0) {
    useKnownOrders.setState({ due: dueOrders(payments, orders).map(({ guid }) => guid) })
  }
  showCancelled(titlesOf(cancelled))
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
  const isStillHere = rememberCustomer()
  // In this order: an order that is cancelled between the two replies must not read as paid.
  const account = answered(await getPaymentListService())?.data
  const look = async () => {
    const { orders, cancelled } = await lookAtOrders()
    const order = orders.length > 0 ? endOf(account, orders) : undefined
    if (order === 'cancelled') return { order, cancelled: titlesOf(cancelled) }
    showCancelled(titlesOf(cancelled))
    return { order, cancelled: [] }
  }
  const first = await look()
  if (first.order !== 'paid') return first
  // An order that has just been cancelled may still read as paid.
  await pause(HISTORY_DELAY_MS)
  return isStillHere() ? look() : first
}

function endOf(
  account: DuePayments | null | undefined,
  orders: OrderHistoryRecord[],
): LateOrder | undefined {
  const payments = account?.payments
  if (!payments) return undefined
  if (isUnderReview(account)) return 'open'
  if (invoicesIn(payments).length > 0) {
    const timeLeft = payments.summary?.po_time_off_millisec
    return timeLeft !== undefined && !(Number(timeLeft) > 0) ? undefined : 'open'
  }
  const { due } = useKnownOrders.getState()
  const isDue = ({ guid }: OrderHistoryRecord) => due.includes(guid)
  // The orders may have failed to load while they were due. Then it was most likely the newest.
  const ended = orders.some(isDue) ? orders.filter(isDue) : orders.slice(0, 1)
  return ended.every(isCancelled) ? 'cancelled' : 'paid'
}
