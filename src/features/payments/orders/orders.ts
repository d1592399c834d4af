import { useEffect, useEffectEvent } from 'react'

import { usePagedList } from '../../../core/pagedList'
import { oms } from '../../../core/services'
import { useReturn } from '../../../core/useReturn'
import { useLanguage } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import type { ORDER_STATUES } from './orderStatuses'

/** A text in each language of the app. */
type LanguageTexts = Partial<Record<'th' | 'en', string>>

export interface OrderedSku {
  nameLanguage: LanguageTexts
  sellingUnitNameLanguage: LanguageTexts
  sellingSizeLanguage: LanguageTexts
  quantity: number
  /** In baht. */
  price: number
}

/** An order of the customer. Its times are in UTC. */
export interface OrderHistoryRecord {
  guid: string
  status: (typeof ORDER_STATUES)[keyof typeof ORDER_STATUES]
  /** The customer order. Its `documentNo` is the order number that the customer sees. */
  customerOrder?: { documentNo?: string | null; url?: string | null } | null
  /** The order's number in the base API. */
  legacyPOID?: number | string | null
  createdAt: string
  skus: OrderedSku[]
  summary: { grandTotal: number }
  buyer: { shippingAddress: string }
  deliveryTimeSlot?: { start: string; end: string } | null
  deliveryStatus?: string | null
  deliveredAt?: string | null
  buyerRemark?: string | null
}

export interface OrderHistoryPage {
  records?: OrderHistoryRecord[]
  /** Starts at 1. */
  currentPage: number
  totalPage: number
}

/**
 * The title of an order: the number of its customer order or, until there is one, its number in the
 * base API.
 */
export function orderTitle({ customerOrder, legacyPOID }: Partial<OrderHistoryRecord>) {
  if (customerOrder?.documentNo) return `Order: ${customerOrder.documentNo}`
  return legacyPOID ? `Order: PO-${legacyPOID}` : 'Order'
}

/** The customer's orders, page by page. Each language has its own cached pages. */
export const useGetOrderHistory = ({
  language = 'th',
  limit = 20,
  sort = 'createdAt:desc',
  enabled = true,
} = {}) =>
  usePagedList<OrderHistoryRecord, OrderHistoryPage>(
    ['order-history', language],
    (page) => oms.get('order/orders', { page, language, limit, sort }),
    {
      nextPage: ({ currentPage, totalPage }) =>
        currentPage < totalPage ? currentPage + 1 : undefined,
      staysFresh: true,
      enabled,
    },
  )

/** The list of orders may be behind by this much. */
export const HISTORY_DELAY_MS = 3000

export const getLatestOrderService = (limit = 1) =>
  oms.get<OrderHistoryPage>(
    'order/orders',
    { page: 1, limit, sort: 'createdAt:desc' },
    { name: 'getLatestOrderService' },
  )

const PAGE_SIZE = 10

/**
 * The order as the order history has it now: it may have been cancelled since this screen opened.
 */
export function usePresentOrder(opened: Partial<OrderHistoryRecord>) {
  const language = useLanguage()
  const { items } = useGetOrderHistory({ language, limit: PAGE_SIZE, enabled: false })
  return items.find(({ guid }) => guid === opened.guid) ?? opened
}

/**
 * The customer's orders, newest first. The list starts again after an order or a payment, and
 * updates in the background when the customer returns to it.
 */
export function useOrderHistory() {
  const language = useLanguage()
  const { restart, revalidate, ...history } = useGetOrderHistory({ language, limit: PAGE_SIZE })
  const haveUpdate = usePaymentStore((state) => state.haveUpdate)
  useReturn(revalidate)

  async function refresh() {
    await restart()
    usePaymentStore.getState().setHaveUpdate(false)
  }
  const refreshAfterUpdate = useEffectEvent(() => void refresh())
  useEffect(() => {
    if (haveUpdate) refreshAfterUpdate()
  }, [haveUpdate])

  return { ...history, refresh }
}
