import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { listOf } from '../../../core/lists'
import { logError } from '../../../core/log'
import { isFailure } from '../../../core/requests'
import { isSameId } from '../../../core/serverValues'
import type { Sku } from '../../product/sku'
import {
  getSubstituteSkusBySellerSkuIds,
  mergeSubstitutesWithSkus,
} from '../../product/substitutes'
import {
  getSkusBySellerSkuIds,
  postReorderItemByCategoryService,
  type FavCategory,
  type FavItem,
} from './boughtBefore'
import type { ReorderDeleteTarget } from './useReorderCategoryData'

/** A product that the customer has bought before, with its place on the list. */
export interface BasketSku
  extends Sku, Pick<FavItem, 'product_category_id' | 'product_category_name'> {
  guid: string
  product_subcategory_id?: number | string
}

/** The page to ask for next. */
interface Place {
  /** The index of the category. */
  index: number
  page: number
}

const PAGE_SIZE = 50

/** The products of one page, or undefined when loading has failed. */
async function readPage(...place: Parameters<typeof findProducts>) {
  try {
    return await findProducts(...place)
  } catch (error) {
    // A reply in an unexpected form counts as a failure.
    logError('readPage', error)
  }
}

async function findProducts(category: FavCategory, page: number, langId: string) {
  const reply = await postReorderItemByCategoryService({
    category_id: category.product_category_id,
    current_page: page,
    page_size: PAGE_SIZE,
  })
  if (isFailure(reply) || !reply.is_success) return undefined
  const items = listOf(reply.data?.items)
  if (items.length === 0) return { skus: [], isLast: true }

  const request = { sellerSkuIds: items.map(({ item_id }) => item_id).sort(), lang: langId }
  const [{ data }, { groupSubstituteSkus }] = await Promise.all([
    getSkusBySellerSkuIds(request),
    getSubstituteSkusBySellerSkuIds(request),
  ])
  if (!data) return undefined
  return {
    skus: mergeSubstitutesWithSkus(joined(listOf(data.records), items), groupSubstituteSkus),
    isLast: page * PAGE_SIZE >= (Number(reply.data?.total) || 0),
  }
}

/**
 * The products that are still sold, with their categories. `items` without a record are left out.
 */
const joined = (records: readonly Sku[], items: readonly FavItem[]) =>
  records.flatMap((record): BasketSku[] => {
    const item = items.find(({ item_id }) => isSameId(item_id, record.sellerSkuID))
    const { guid } = record
    if (!item || !guid) return []
    const { product_category_id, product_category_name, product_subcategory_id } = item
    return [{ ...record, guid, product_category_id, product_category_name, product_subcategory_id }]
  })

interface Found {
  /** By their guids, in the order in which they came. */
  skus: ReadonlyMap<string, BasketSku>
  isFetching: boolean
  /** Set when a page failed to load; continues from that page. */
  tryAgain?: () => void
}
/**
 * The state before the first page. Loading starts as soon as the categories are there, so
 * `isFetching` is already true.
 */
const notBegun: Found = { skus: new Map(), isFetching: true }

interface ReorderItemsQuestion {
  categoryData: FavCategory[]
  langId?: string
  userId?: string
  deleteList?: readonly ReorderDeleteTarget[]
}

/**
 * All products that the customer has bought before. The list grows page by page, category by
 * category.
 */
export function useReorderItems({
  categoryData,
  langId = '',
  userId = '',
  deleteList = [],
}: ReorderItemsQuestion) {
  const [found, setFound] = useState(notBegun)
  const walk = useRef<AbortController>(undefined)
  const hasCategories = categoryData.length > 0

  const removals = useRef(0)
  useEffect(() => {
    removals.current = deleteList.length
  }, [deleteList.length])

  /** Loads the pages one by one, starting at `start`. After an abort, late replies are dropped. */
  async function follow(categories: FavCategory[], start: Place, signal: AbortSignal) {
    let { index, page } = start
    let knownRemovals = removals.current
    const isStart = index === 0 && page === 1
    setFound(({ skus }) => ({ skus: isStart ? notBegun.skus : skus, isFetching: true }))
    for (let category = categories[index]; category; category = categories[index]) {
      const read = await readPage(category, page, langId)
      if (signal.aborted) return
      if (!read) {
        const place = { index, page }
        const tryAgain = () => void follow(categories, place, signal)
        setFound(({ skus }) => ({ skus, isFetching: false, tryAgain }))
        return
      }
      const entries = read.skus.map((sku) => [sku.guid, sku] as const)
      setFound(({ skus }) => ({ skus: new Map([...skus, ...entries]), isFetching: true }))
      // A removed product moves the products after it up, perhaps to a page that is already loaded:
      // read the category again from its first page.
      const hasMoved = removals.current !== knownRemovals
      knownRemovals = removals.current
      if (read.isLast && !hasMoved) index += 1
      page = read.isLast || hasMoved ? 1 : page + 1
    }
    setFound(({ skus }) => ({ skus, isFetching: false }))
  }

  const start = useEffectEvent((signal: AbortSignal) => {
    void follow(categoryData, { index: 0, page: 1 }, signal)
  })

  useEffect(() => {
    if (!hasCategories) return
    const controller = new AbortController()
    walk.current = controller
    start(controller.signal)
    return () => controller.abort()
  }, [hasCategories, langId, userId])

  const { skus, tryAgain } = hasCategories ? found : notBegun
  const isFetching = hasCategories && found.isFetching
  const removed = new Set(deleteList.map(({ guid }) => guid))
  return {
    favData: [...skus.values()].filter(({ guid }) => !removed.has(guid)),
    isFetching,
    isLoading: isFetching,
    /** A page failed to load; `tryAgain` continues from it. */
    error: Boolean(tryAgain),
    tryAgain,
    /** Drops everything; loading starts again with the next categories. */
    refresh() {
      walk.current?.abort()
      setFound(notBegun)
    },
  }
}
