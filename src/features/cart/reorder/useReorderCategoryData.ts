import { isSameId } from '../../../core/serverValues'
import {
  useGetInCompleteData,
  usePostReorderCategory,
  type FavCategory,
  type IncompleteDeliveryCheck,
} from './boughtBefore'

/** A product that the customer has removed from the list. */
export interface ReorderDeleteTarget {
  sellerSkuID?: string | number
  product_category_id?: string | number
  guid?: string
}

interface ReorderCategoryQuestion {
  langId?: string
  userId?: string
  /** The products removed since the last load. */
  deleteList?: readonly ReorderDeleteTarget[]
}

/** A request for the categories only: of the products, it asks for as few as possible. */
const everyCategory = { category_id: 'all', current_page: null, page_size: 1 }
const noDeletions: ReorderDeleteTarget[] = []
const nothing: IncompleteDeliveryCheck = {}

/**
 * The categories of the products that the customer has bought before, and what was missing from the
 * last delivery.
 */
export function useReorderCategoryData({
  langId = '',
  userId = '',
  deleteList = noDeletions,
}: ReorderCategoryQuestion) {
  const isEnabled = langId !== '' && userId !== ''
  const categories = usePostReorderCategory(isEnabled, { langId, userId, params: everyCategory })
  const check = useGetInCompleteData(isEnabled, { langId, userId })

  // During a reload the former reply is ignored.
  const isAnswered = !categories.isLoading && !categories.error && categories.data?.is_success
  const answer = isAnswered ? categories.data : undefined
  const categoryData = answer ? remaining(answer.data?.categories ?? [], deleteList) : []

  return {
    categoryData,
    inCompleteData: check.isLoading ? nothing : (check.data ?? nothing),
    isEmpty: Boolean(answer) && categoryData.length === 0,
    error: isEnabled && !categories.isLoading && !answer,
    isLoading: categories.isLoading || check.isLoading,
    /** When the list was loaded, as ISO text. */
    updated: categories.data?.updated,
    refresh() {
      void categories.revalidate()
      void check.revalidate()
    },
  }
}

/** The categories in their order. Their counts leave out the removed products. */
function remaining(categories: FavCategory[], deleteList: readonly ReorderDeleteTarget[]) {
  const counted = categories
    .filter(Boolean)
    .map((category) => {
      const removed = deleteList.filter(({ product_category_id }) =>
        isSameId(product_category_id, category.product_category_id),
      )
      return { ...category, count: Number(category.count) - removed.length }
    })
    .filter(({ count }) => count > 0)
  return counted.sort((a, b) => Number(a.product_category_id) - Number(b.product_category_id))
}
