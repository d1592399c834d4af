import { answered } from '../../core/requests'
import { Alert } from '../../platform/alert'
import { onCustomerChange } from '../../state/customerChange'
import { store } from '../../state/store'
import { stringsOf } from '../../state/strings'
import { getPaymentListService, type DuePayments } from './cards/cardGateway'
import { invoicesIn } from './dueInvoices'
import { getLatestOrderService, orderTitle, type OrderHistoryRecord } from './orders/orders'
import { ORDER_STATUES } from './orders/orderStatuses'

export type LateOrder = 'open' | 'paid' | 'cancelled'

/** So long after a deadline or a review the server's account is up to date. */
export const SETTLED_MS = 2000

/** So many can wait for their money at the same time. */
const LATEST_ORDERS = 10

/** Whether an order was cancelled already when the app last looked, by its id. */
const wasCancelled = new Map<string, boolean>()
onCustomerChange(() => wasCancelled.clear())

interface Orders {
  latest?: OrderHistoryRecord
  /** The names of those that were cancelled since the app last looked. */
  cancelled: string[]
}

async function lookAtOrders(): Promise<Orders> {
  const orders = answered(await getLatestOrderService(LATEST_ORDERS))?.records ?? []
  const cancelled: string[] = []
  for (const order of orders) {
    const before = wasCancelled.get(order.guid)
    const isCancelled = order.status === ORDER_STATUES.cancelled
    if (isCancelled && before === false) cancelled.push(orderTitle(order))
    // An older answer may come late.
    wasCancelled.set(order.guid, isCancelled || before === true)
  }
  return { latest: orders.at(0), cancelled }
}

function tell(cancelled: string[]) {
  if (cancelled.length === 0) return
  Alert.alert(stringsOf(store.getState()).cancelledOrder, cancelled.join('\n'))
}

/**
 * For whoever has read what is due: it may be less than before. Names each order that has been
 * cancelled meanwhile, once.
 */
export const tellCancelledOrders = async () => tell((await lookAtOrders()).cancelled)

interface LateOrders {
  /** Missing when nobody can tell yet. */
  order?: LateOrder
  /** The names of those whose end the customer has yet to be told. */
  cancelled: string[]
}

/**
 * What has become of the orders whose time to pay seems to be over: the customer may have paid them
 * in another way, and the clock of the device may be wrong. While another one still waits for its
 * money, the cancelled ones are named here.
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
