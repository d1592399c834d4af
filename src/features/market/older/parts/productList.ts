import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { create } from 'zustand'

import { listOf } from '../../../../core/lists'
import {
  resetSearchAction,
  resetSearchCampaignProductAction,
  searchAction,
  searchCampaignProductAction,
  type MarketSearchPayload,
} from '../../../../state/marketPlace'
import { ask } from '../../../../state/operation'
import type { ProductPage } from '../../../../state/productItem'
import { store, useAppSelector } from '../../../../state/store'
import { useLanguage } from '../../../../state/strings'

/** The search terms of a list, without the page number. */
export type ListQuery = Omit<MarketSearchPayload, 'current_page'>

interface LastRequest<Body> {
  body?: Body
  status: 'loading' | 'ready' | 'failed'
}

/**
 * A search that loads its products page by page. All screens share one model in the store, to which
 * each page is added. So the last request is also remembered once for all screens.
 */
function pagedSearch<Body extends MarketSearchPayload>(
  clear: (body: Body) => void,
  send: (body: Body) => Promise<{ is_success?: boolean } | undefined>,
) {
  const useLast = create<LastRequest<Body>>(() => ({ status: 'loading' }))

  async function load(body: Body) {
    useLast.setState({ body, status: 'loading' })
    const reply = await send(body)
    if (useLast.getState().body !== body) return
    useLast.setState({ status: reply?.is_success ? 'ready' : 'failed' })
  }

  return {
    useLast,
    /** Empties the list and loads the first page. */
    start(body: Body) {
      clear(body)
      void load(body)
    },
    /** Loads the next page, or repeats the one that failed. */
    loadMore() {
      const { body, status } = useLast.getState()
      if (!body || status === 'loading') return
      const step = status === 'failed' ? 0 : 1
      void load({ ...body, current_page: body.current_page + step })
    },
  }
}

export const marketSearch = pagedSearch(
  () => store.dispatch(resetSearchAction({})),
  (body: MarketSearchPayload) => ask(searchAction(body)),
)

export const campaignSearch = pagedSearch(
  ({ campaign_id }) =>
    store.dispatch(resetSearchCampaignProductAction({ campaignId: campaign_id })),
  (body: MarketSearchPayload & { campaign_id: number | string }) =>
    ask(searchCampaignProductAction(body)),
)

const isSameList = (body: MarketSearchPayload | undefined, query: ListQuery) =>
  JSON.stringify({ ...body, current_page: 1 }) === JSON.stringify({ ...query, current_page: 1 })

/**
 * Loads the first page when the screen opens and whenever the query, the customer or the language
 * changes. `isOwn` is true if the last request came from this screen. If another screen has
 * replaced the products in the meantime, they are loaded again when the customer returns.
 */
export function useProductList<Body extends MarketSearchPayload>(
  { start, useLast }: Pick<ReturnType<typeof pagedSearch<Body>>, 'start' | 'useLast'>,
  query: Omit<Body, 'current_page'> | undefined,
  isOwn = (body?: MarketSearchPayload) => query !== undefined && isSameList(body, query),
) {
  const customer = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const language = useLanguage()
  const isFocused = useIsFocused()
  const key = JSON.stringify(query)

  function begin() {
    if (query) start({ ...query, current_page: 1 } as Body)
  }
  const open = useEffectEvent(begin)
  useEffect(() => open(), [key, customer, language])

  const comeBack = useEffectEvent(() => {
    if (!isOwn(useLast.getState().body)) begin()
  })
  useEffect(() => {
    if (isFocused) comeBack()
  }, [isFocused])

  return { status: useLast((last) => last.status), tryAgain: begin }
}

/** The products and their number from a reply, of which any part may be missing. */
export const productsOf = (page: ProductPage | null | undefined) => ({
  items: listOf(page?.items),
  total: typeof page?.total === 'number' ? page.total : undefined,
})
