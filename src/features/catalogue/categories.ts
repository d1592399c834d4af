import { inPath } from '../../core/requestAddresses'
import { useRequest } from '../../core/requests'
import { oms } from '../../core/services'
import type { SkuCategory } from '../product/sku'
import { PAGE_SIZE, useProductPages } from './productPages'
import type { SortingValue } from './SortingPriceSelectField'

interface CategoryOptions {
  slug?: string
  language?: string
  maxChildrenLevel?: number
}

/** The name of a category and its subcategories. */
export function useCategoryBySlug({
  slug = '',
  language = 'th',
  maxChildrenLevel = 1,
}: CategoryOptions) {
  const request = useRequest<SkuCategory>(
    slug !== '' && oms.toGet(`product/categories/${inPath(slug)}`, { language, maxChildrenLevel }),
  )
  return { ...request, name: request.data?.name, data: request.data?.children }
}

const sortParameters: Record<SortingValue, string> = {
  RELEVANCE: 'seqNo:asc',
  PRICE_ASC: 'price:asc',
  PRICE_DESC: 'price:desc',
}

interface CategoryProductsOptions {
  categorySlug?: string
  language?: string
  sort?: SortingValue
}

/** The products of a category and of all categories below it, page by page. */
export function useSkusByCategory({
  categorySlug = '',
  language = 'th',
  sort = 'RELEVANCE',
}: CategoryProductsOptions) {
  const requestPage = (page: number) =>
    oms.toGet('product/skus', {
      categoryChildren: true,
      categorySlug,
      language,
      limit: PAGE_SIZE,
      page,
      sort: sortParameters[sort],
      includePromotion: true,
    })
  return useProductPages('useSkusByCategory', categorySlug === '' ? undefined : requestPage)
}
