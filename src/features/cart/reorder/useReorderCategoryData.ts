import { isSameId } from '../../../core/values'
import {
  useGetInCompleteData,
  usePostReorderCategory,
  type FavCategory,
  type IncompleteDeliveryCheck,
} from './boughtBefore'

/** A product that the customer has taken off the list. */
export interface ReorderDeleteTarget {
  sellerSkuID?: string | number
  product_category_id?: string | number
  guid?: string
}

interface ReorderCategoryQuestion {
  langId?: string
  userId?: string
  /** What was removed since the last load. */
  deleteList?: readonly ReorderDeleteTarget[]
}

/** Only its categories are of use. */
const everyCategory = { category_id: 'all', current_page: null, page_size: 1 }
const noDeletions: ReorderDeleteTarget[] = []
const nothing: IncompleteDeliveryCheck = {}

/** The categories of what the customer has bought before, and whether the last delivery was whole. */
export function useReorderCategoryData({
  langId = '',
  userId = '',
  deleteList = noDeletions,
}: ReorderCategoryQuestion) {
  const isEnabled = langId !== '' && userId !== ''
  const categories = usePostReorderCategory(isEnabled, { langId, userId, params: everyCategory })
  const check = useGetInCompleteData(isEnabled, { langId, userId })

  // While a reload is under way, the former reply says nothing.
  const isAnswered = !categories.isLoading && !categories.error && categories.data?.is_success
  const answer = isAnswered ? categories.data : undefined
  const categoryData = answer ? remaining(answer.data?.categories ?? [], deleteList) : []

  return {
    categoryData,
    inCompleteData: check.isLoading ? nothing : (check.data ?? nothing),
    isEmpty: Boolean(answer) && categoryData.length === 0,
    error: isEnabled && !categories.isLoading && !answer,
    isLoading: categories.isLoading || check.isLoading,
    /** When the list came, as ISO text. */
    updated: categories.data?.updated,
    refresh() {
      void categories.revalidate()
      void check.revalidate()
    },
  }
}

/** The categories in their order, with what was removed taken off their counts. */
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
