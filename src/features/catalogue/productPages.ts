import { useInfiniteQuery } from '@tanstack/react-query'

import type { RequestConfig } from '../../core/http'
import { queryClient, service } from '../../core/requests'
import type { Sku } from '../product/sku'

/** One page of a search or of a category. */
export interface SkuSearchPage {
  records: Sku[]
  /** Matching products in all pages. */
  totalRecord: number
}

export const PAGE_SIZE = 50

const isPage = (reply: object): reply is SkuSearchPage =>
  'records' in reply &&
  Array.isArray(reply.records) &&
  'totalRecord' in reply &&
  typeof reply.totalRecord === 'number'

async function getPage(name: string, request: RequestConfig) {
  const reply = await service<SkuSearchPage>(name, request)
  if (!isPage(reply)) throw new Error(`${name} answered without products`)
  return reply
}

/**
 * A product list that grows page by page. `pageRequest` describes the request of a page of
 * `PAGE_SIZE` products; while there is none, nothing is asked. A different request, such as one
 * with another keyword or order, starts again from the first page.
 */
export function useProductPages(name: string, pageRequest?: (page: number) => RequestConfig) {
  const queryKey = ['product-pages', name, pageRequest?.(1)]
  const query = useInfiniteQuery(
    {
      queryKey,
      queryFn: ({ pageParam }) => getPage(name, pageRequest!(pageParam)),
      initialPageParam: 1,
      // Pages can hold more products than asked for, since substitutes come along uncounted.
      getNextPageParam: ({ records, totalRecord }, _, page) =>
        records.length > 0 && page * PAGE_SIZE < totalRecord ? page + 1 : undefined,
      enabled: pageRequest !== undefined,
      staleTime: Infinity,
      gcTime: 0,
      retry: false,
      refetchOnReconnect: false,
      refetchOnWindowFocus: false,
    },
    queryClient,
  )

  const pages = query.data?.pages
  const items = pages?.flatMap(({ records }) => records) ?? []

  function status() {
    if (items.length > 0) return 'ready'
    if (query.isFetching) return 'loading'
    return query.isError ? 'failed' : 'empty'
  }

  return {
    status: status(),
    items,
    /** Unknown until the first page is there. */
    total: pages?.at(-1)?.totalRecord,
    isLoadingMore: query.isFetchingNextPage,
    /** For the end of the list. A page that failed is asked for again. */
    loadMore() {
      if (query.hasNextPage && !query.isFetching) void query.fetchNextPage()
    },
    /** Forgets all pages and asks for the first one. */
    restart: () => queryClient.resetQueries({ queryKey, exact: true }),
  }
}
