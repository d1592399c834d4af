import { SELLER_ID } from '../../../core/config'
import { API_ENDPOINTS } from '../../../core/endpoints'
import type { ResponseEnvelope } from '../../../core/http'
import { listIfAny } from '../../../core/lists'
import { isFailure, useReading } from '../../../core/requests'
import { isSameId } from '../../../core/serverValues'
import { base, oms } from '../../../core/services'
import { ask } from '../../../state/operation'
import { searchFavItemsAction } from '../../../state/orders'
import type { Sku } from '../../product/sku'

/** A category of the products that a customer has bought before. */
export interface FavCategory {
  product_category_id: number | string
  product_category_name?: string
  count: number
}

/** A product bought before; its record comes from the catalogue. */
export interface FavItem {
  /** The seller's id of the product. */
  item_id: number | string
  product_category_id?: number | string
  product_category_name?: string
  product_subcategory_id?: number | string
}

interface FavList {
  categories?: FavCategory[] | null
  items?: FavItem[] | null
  total?: number | string
}

/** How many products are missing from the last delivery. */
export interface IncompleteDeliveryCheck {
  data?: { total?: number; received_date?: string } | null
}

interface FavRequest {
  category_id: number | string
  current_page: number | null
  page_size: number
}

const askFavourites = (name: string) => (params: FavRequest) =>
  base.post<ResponseEnvelope<FavList | null>>(API_ENDPOINTS.BASEAPI_ORDERS_SEARCHFAVITEMS, params, {
    name,
  })
export const postReorderCategoryService = askFavourites('postReorderCategoryService')
export const postReorderItemByCategoryService = askFavourites('postReorderItemByCategoryService')

export const getInCompleteData = () =>
  base.get<IncompleteDeliveryCheck>(
    API_ENDPOINTS.BASEAPI_ORDERS_CHECKINCOMPLETE,
    {},
    { name: 'getInCompleteData' },
  )

/** Removes a product from the list of products bought before. */
export const deleteReorderItemService = (itemId: number | string) =>
  base.get<ResponseEnvelope<unknown>>(
    API_ENDPOINTS.BASEAPI_ORDERS_DELETEFAVITEM,
    { itemId: String(itemId) },
    { name: 'deleteReorderItemService' },
  )

/** The parameters that ask for the whole list at once. */
export const allFavourites = { current_page: 1, page_size: 0, filter: 5 }

/**
 * Looks up whether a product is no longer on the list. Needed when its removal seems to have
 * failed: the reply may have been lost, and removing the product again would fail, too.
 */
export async function isOffTheList(itemId: number | string) {
  const reply = await ask(searchFavItemsAction(allFavourites))
  const items = reply?.is_success ? listIfAny(reply.data?.items) : undefined
  return items !== undefined && !items.some(({ item_id }) => isSameId(item_id, itemId))
}

interface SkuLookup {
  sellerSkuIds?: (number | string)[]
  lang?: string
  sellerId?: string
  limit?: number
}

/** Products by their sellers' ids; an empty record when the request has failed. */
export async function getSkusBySellerSkuIds({
  sellerSkuIds = [],
  lang = 'th',
  sellerId = SELLER_ID,
  limit = 100,
}: SkuLookup): Promise<{ data?: { records?: Sku[] | null } }> {
  const reply = await oms.get<{ records?: Sku[] | null }>(
    'product/skus',
    { sellerId, sellerSkuId: sellerSkuIds.join(','), language: lang, limit },
    { name: 'getSkusBySellerSkuIds' },
  )
  return isFailure(reply) ? {} : { data: reply }
}

interface Asker {
  langId?: string
  userId?: string
}

export const usePostReorderCategory = (
  enabled = false,
  { langId, userId, params }: Asker & { params: FavRequest },
) =>
  useReading(
    ['reorder-category', params, userId, langId],
    () => postReorderCategoryService(params),
    {
      enabled,
    },
  )

export const usePostReorderItemByCategory = (
  enabled = false,
  { langId, userId, params }: Asker & { params: FavRequest },
) =>
  useReading(
    ['reorder-item-by-category', params, userId, langId],
    () => postReorderItemByCategoryService(params),
    { enabled },
  )

export const useGetInCompleteData = (enabled = false, { langId, userId }: Asker = {}) =>
  useReading(['incomplete-data', userId, langId], getInCompleteData, { enabled })

/**
 * Removes a product as soon as the hook is enabled. Screens call `deleteReorderItemService`
 * instead, so that one press sends one request.
 */
export const useDeleteReorderItem = (
  enabled = false,
  { userId = '', itemId = '' }: { userId?: string; itemId?: string } = {},
) =>
  useReading(['delete-reorder-item', itemId, userId], () => deleteReorderItemService(itemId), {
    enabled: enabled && itemId !== '' && userId !== '',
  })
