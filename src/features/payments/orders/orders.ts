import { useEffect, useEffectEvent } from 'react'

import { usePagedList } from '../../../core/pagedList'
import { oms } from '../../../core/services'
import { useReturn } from '../../../core/useReturn'
import { useLanguage } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import type { ORDER_STATUES } from './orderStatuses'

/** Texts by the language of the app. */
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
  /** The document that carries the number which the customer knows. */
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
  /** From 1 on. */
  currentPage: number
  totalPage: number
}

/** Names the order by the number of its document, and until there is one by that of the base API. */
export function orderTitle({ customerOrder, legacyPOID }: Partial<OrderHistoryRecord>) {
  if (customerOrder?.documentNo) return `Order: ${customerOrder.documentNo}`
  return legacyPOID ? `Order: PO-${legacyPOID}` : 'Order'
}

/** The customer's orders, page by page. A new language has pages of its own. */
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

export const getLatestOrderService = (limit = 1) =>
  oms.get<OrderHistoryPage>(
    'order/orders',
    { page: 1, limit, sort: 'createdAt:desc' },
    { name: 'getLatestOrderService' },
  )

const PAGE_SIZE = 10

/** An order as the history below knows it by now: it may have been cancelled since it was opened. */
export function usePresentOrder(opened: Partial<OrderHistoryRecord>) {
  const language = useLanguage()
  const { items } = useGetOrderHistory({ language, limit: PAGE_SIZE, enabled: false })
  return items.find(({ guid }) => guid === opened.guid) ?? opened
}

/**
 * The customer's orders, newest first. They load anew whenever something was ordered or paid, and
 * quietly whenever the customer comes back to them.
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
