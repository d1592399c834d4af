import { API_ENDPOINTS } from '../../../core/endpoints'
import type { ResponseEnvelope } from '../../../core/http'
import { inPath } from '../../../core/requestAddresses'
import { useReading, useRequest } from '../../../core/requests'
import { base, oms } from '../../../core/services'
import { Alert } from '../../../platform/alert'
import { openUrl } from '../../../platform/links'
import type { OrderHistoryRecord } from './orders'
import { isCancelled, ORDER_STATUES } from './orderStatuses'

/** A document of an order. Its page opens outside the app. */
export interface OrderDocument {
  /** "customerOrder", "purchaseOrder", "invoice", "receipt", "creditNote" or another kind. */
  type: string
  title: string
  url: string
}

type PurchaseOrderReply = ResponseEnvelope<{
  items?: { files?: OrderDocument[] | null } | null
} | null>

interface PurchaseOrderId {
  poId?: number | string | null
}

/** Aborting `signal` ends the request as a failure. */
export const getPoByIdService = ({ poId }: PurchaseOrderId, signal?: AbortSignal) =>
  base.get<PurchaseOrderReply>(
    `${API_ENDPOINTS.BASEAPI_POS_GETPO_DETAIL_BY_ID}/${inPath(poId ?? '')}`,
    {},
    { name: 'getPoByIdService', signal },
  )

/** The purchase order that belongs to an order. Closing the screen cancels the request. */
export const useGetPoById = ({ poId }: PurchaseOrderId) =>
  useReading(['getPo', poId], ({ signal }) => getPoByIdService({ poId }, signal), {
    enabled: Boolean(poId),
  })

/** The documents in a reply; undefined when the reply failed, because then they are unknown. */
export const filesOf = (reply?: PurchaseOrderReply): OrderDocument[] | undefined =>
  reply?.is_success ? (reply.data?.items?.files ?? []) : undefined

/** The documents that the customer can open. The customer order replaces the purchase order. */
export function orderDocuments(
  order: Partial<OrderHistoryRecord>,
  files: readonly OrderDocument[],
  customerOrderTitle: string,
): OrderDocument[] {
  const url = order.customerOrder?.url
  const documents = files.filter((file) => file.url)
  if (!url) return documents
  return [
    ...documents.filter(({ type }) => type !== 'purchaseOrder'),
    { type: 'customerOrder', title: customerOrderTitle, url },
  ]
}

export type PaymentState = 'Successful' | 'Waiting' | 'Cancelled'

/**
 * Whether an order is paid, which its documents show. Undefined when the documents could not be
 * loaded, or when the order has another status.
 */
export function paymentStateOf(
  status: OrderHistoryRecord['status'] | undefined,
  files: readonly OrderDocument[] | undefined,
): PaymentState | undefined {
  if (isCancelled({ status })) return 'Cancelled'
  if (status !== ORDER_STATUES.active || !files) return undefined
  const has = (wanted: string) => files.some(({ type }) => type === wanted)
  return has('invoice') && has('receipt') ? 'Successful' : 'Waiting'
}

export async function openDocumentUrl(url: string) {
  try {
    await openUrl(url)
  } catch {
    const message = `Don't know how to open URI + ${url}`
    Alert.alert('Something wrong', message, [{ text: 'OK' }], { cancelable: false })
  }
}

/** A product that was ordered and did not arrive. */
export interface IncompleteItem {
  item_name: string
  /** The missing quantity. */
  cn: number
  unit_name: string
  pack_size: string
  /** In baht. */
  price_qty: number
}

export interface IncompleteByPoData {
  /** True if the customer may ask for a refund. */
  is_show_refund?: boolean
  incompleteitem?: IncompleteItem[] | null
}

export const useIncompleteByPo = (enabled = true, { poId = '' }: PurchaseOrderId = {}) =>
  useRequest<ResponseEnvelope<IncompleteByPoData | null> | null>(
    enabled && base.toGet(API_ENDPOINTS.BASEAPI_ORDERS_GETINCOMPLETEBYPO, { po_id: poId }),
  )

interface ReceiptsReply {
  is_success: boolean
  receipts: { number: string; link: string }[]
}

/** The receipts of an invoice. */
export const useGetReceipts = (enabled = true, { invId = '', language = 'th' } = {}) =>
  useRequest<ReceiptsReply | null>(
    enabled && oms.toGet('billing/receipts', { 'inv-id': invId, language }),
  )
