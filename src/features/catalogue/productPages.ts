import { useId } from 'react'

import type { RequestConfig } from '../../core/http'
import { usePagedList } from '../../core/pagedList'
import { isFailure, service } from '../../core/requests'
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
  if (isFailure(reply) || isPage(reply)) return reply
  return { error: { message: `${name} answered without products` } }
}

/**
 * A product list that grows page by page. `pageRequest` describes the request of a page of
 * `PAGE_SIZE` products; without it, nothing is requested. A different request, such as one with
 * another keyword or order, starts again from the first page.
 */
export function useProductPages(name: string, pageRequest?: (page: number) => RequestConfig) {
  // Gives each list its own place in the cache, so that a repeated search loads current products.
  const listId = useId()
  const { pages, ...list } = usePagedList<Sku, SkuSearchPage>(
    ['product-pages', listId, pageRequest?.(1)],
    (page) => getPage(name, pageRequest!(page)),
    {
      // Pages can hold more than `PAGE_SIZE` products, since the server adds substitutes without
      // counting them.
      nextPage: ({ records, totalRecord }, page) =>
        records.length > 0 && page * PAGE_SIZE < totalRecord ? page + 1 : undefined,
      enabled: pageRequest !== undefined,
    },
  )
  /** `total` is undefined until the first page has arrived. */
  return { ...list, total: pages.at(-1)?.totalRecord }
}
