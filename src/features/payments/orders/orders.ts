import { useInfiniteQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent } from 'react'

import { queryClient, replyOrThrow } from '../../../core/requests'
import { oms } from '../../../core/services'
import { useLanguage } from '../../../state/strings'
import type { ORDER_STATUES } from '../paymentConfig'
import { useRefreshOnFocus } from '../cards/cardGateway'
import { usePaymentStore } from '../paymentStore'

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

const historyKey = (language: string) => ['order-history', language]

export function useGetOrderHistory({ language = 'th', limit = 20, sort = 'createdAt:desc' } = {}) {
  return useInfiniteQuery(
    {
      queryKey: historyKey(language),
      queryFn: async ({ pageParam: page }) => {
        const values = { page, language, limit, sort }
        return replyOrThrow(await oms.get<OrderHistoryPage>('order/orders', values))
      },
      initialPageParam: 1,
      getNextPageParam: (last) =>
        last && last.currentPage < last.totalPage ? last.currentPage + 1 : undefined,
      // A failure offers to try again at once, not after a row of attempts.
      retry: false,
      refetchOnWindowFocus: true,
      staleTime: 0,
      gcTime: 0,
      refetchInterval: false,
    },
    queryClient,
  )
}

const PAGE_SIZE = 10

/**
 * The customer's orders, newest first. They load anew whenever something was ordered or paid, and
 * quietly whenever the customer comes back to them; a new language has pages of its own, and a new
 * customer empties the cache for all screens.
 */
export function useOrderHistory() {
  const language = useLanguage()
  const query = useGetOrderHistory({ language, limit: PAGE_SIZE })
  const haveUpdate = usePaymentStore((state) => state.haveUpdate)
  useRefreshOnFocus(query.refetch)

  async function refresh() {
    await queryClient.resetQueries({ queryKey: historyKey(language), exact: true })
    usePaymentStore.getState().setHaveUpdate(false)
  }
  const refreshAfterUpdate = useEffectEvent(() => void refresh())
  useEffect(() => {
    if (haveUpdate) refreshAfterUpdate()
  }, [haveUpdate])

  const pages = query.data?.pages ?? []
  const orders = pages.flatMap((page) => page?.records ?? [])

  function status() {
    if (orders.length > 0) return 'ready'
    if (query.isFetching) return 'loading'
    return query.isError || pages.includes(null) ? 'failed' : 'empty'
  }

  return {
    status: status(),
    orders,
    isLoadingMore: query.isFetchingNextPage,
    /** For the end of the list. A page that failed is asked for again. */
    loadMore() {
      if (query.hasNextPage && !query.isFetching) void query.fetchNextPage()
    },
    refresh,
  }
}
