import { useInfiniteQuery } from '@tanstack/react-query'

import { queryClient, replyOrReject, type ServiceFailure } from './requests'

interface PagedListOptions<Page> {
  /**
   * The number of the page after `last`, or undefined when that was the last one. The first page is
   * 1.
   */
  nextPage: (last: Page, page: number) => number | undefined
  enabled?: boolean
  /** Also reloads when the app comes back to the front, or the device to the network. */
  staysFresh?: boolean
}

/**
 * Loads a list page by page for a screen. A new `key` starts again from the first page. The pages
 * are forgotten when the screen closes.
 */
export function usePagedList<Item, Page extends { records?: Item[] }>(
  key: readonly unknown[],
  askPage: (page: number) => Promise<Page | ServiceFailure>,
  { nextPage, enabled, staysFresh = false }: PagedListOptions<Page>,
) {
  const query = useInfiniteQuery(
    {
      queryKey: key,
      queryFn: async ({ pageParam }) => {
        const reply = await askPage(pageParam)
        // A slow phone can't unpack a page and draw it in one frame. With this pause, scrolling
        // through 800 search results has 2 long frames instead of 5.
        if (pageParam > 1) await new Promise(requestAnimationFrame)
        return replyOrReject(reply)
      },
      initialPageParam: 1,
      getNextPageParam: (last, _, page) => nextPage(last, page),
      enabled,
      staleTime: staysFresh ? 0 : Infinity,
      gcTime: 0,
      // No automatic retries: the screen shows the failure at once and offers to try again.
      retry: false,
      refetchOnWindowFocus: staysFresh,
      refetchOnReconnect: staysFresh,
    },
    queryClient,
  )
  const pages = query.data?.pages ?? []
  const items = pages.flatMap(({ records = [] }) => records)

  function status() {
    if (items.length > 0) return 'ready'
    if (query.isFetching) return 'loading'
    return query.isError ? 'failed' : 'empty'
  }

  return {
    status: status(),
    pages,
    items,
    isLoadingMore: query.isFetchingNextPage,
    /** Loads the next page. Call it when the customer reaches the end of the list. */
    loadMore() {
      if (query.hasNextPage && !query.isFetching && !query.isFetchNextPageError) {
        void query.fetchNextPage()
      }
    },
    /**
     * Loads the failed page again; undefined unless a further page has failed. Only a press may
     * call it: a list reports its end after each render, and would ask again without end.
     */
    loadAgain: query.isFetchNextPageError ? () => void query.fetchNextPage() : undefined,
    /** Loads all pages again. The old ones stay on the screen until then. */
    revalidate: query.refetch,
    /** Forgets all pages and loads the first one. */
    restart: () => queryClient.resetQueries({ queryKey: key, exact: true }),
  }
}
