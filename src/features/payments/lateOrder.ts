import { answered } from '../../core/requests'
import { getPaymentListService } from './cards/cardGateway'
import { invoicesIn } from './dueInvoices'
import { getLatestOrderService } from './orders/orders'
import { ORDER_STATUES } from './paymentConfig'

export type LateOrder = 'open' | 'paid' | 'cancelled'

/**
 * What has become of an order whose time to pay seems to be over: the customer may have paid it in
 * another way, and the clock of the device may be wrong. Nothing when nobody can tell yet.
 */
export async function seeLateOrder(): Promise<LateOrder | undefined> {
  const [account, history] = await Promise.all([getPaymentListService(), getLatestOrderService()])
  const payments = answered(account)?.data?.payments
  const latest = answered(history)?.records?.[0]
  if (!payments || !latest) return undefined

  const isDue = invoicesIn(payments).length > 0
  const isInTime = Number(payments.summary?.po_time_off_millisec) > 0
  if (isDue && (isInTime || payments.isslipuploaded)) return 'open'
  if (latest.status === ORDER_STATUES.cancelled) return 'cancelled'
  return isDue ? undefined : 'paid'
}
