import { useInfiniteQuery } from '@tanstack/react-query'

import { queryClient, replyOrReject, type ServiceFailure } from './requests'

interface PagedListOptions<Page> {
  /** What to ask for after this page; nothing after the last one. The first page is 1. */
  nextPage: (last: Page, page: number) => number | undefined
  enabled?: boolean
  /** Also asks again whenever the app comes back to the front or to the network. */
  staysFresh?: boolean
}

/**
 * Ties a screen to a list that grows page by page. A different `key` starts again from the first
 * page; nothing of it is kept once the screen has closed.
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
        // A slow phone that scrolls cannot unpack a page and draw it in one frame.
        if (pageParam > 1) await new Promise(requestAnimationFrame)
        return replyOrReject(reply)
      },
      initialPageParam: 1,
      getNextPageParam: (last, _, page) => nextPage(last, page),
      enabled,
      staleTime: staysFresh ? 0 : Infinity,
      gcTime: 0,
      // A failure offers to try again at once, not after a row of attempts.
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
    /** For the end of the list. */
    loadMore() {
      if (query.hasNextPage && !query.isFetching && !query.isFetchNextPageError) {
        void query.fetchNextPage()
      }
    },
    /**
     * Only there once a further page has failed. A list reports its end after each drawing, so it must
     * not ask by itself: the customer does.
     */
    loadAgain: query.isFetchNextPageError ? () => void query.fetchNextPage() : undefined,
    /** Brings all pages anew while they stay on the screen. */
    revalidate: query.refetch,
    /** Forgets all pages and asks for the first one. */
    restart: () => queryClient.resetQueries({ queryKey: key, exact: true }),
  }
}
