import { API_CONFIG } from '../../core/config'
import { buildUrlQueryString, useRequest } from '../../core/requests'
import { PAGE_SIZE, useProductPages } from './productPages'
import type { SkuCategory } from './sku'
import type { SortingValue } from './SortingPriceSelectField'

const productAddress = `${API_CONFIG.oms_service.url}/api/product`

interface CategoryOptions {
  slug?: string
  language?: string
  maxChildrenLevel?: number
}

/** The name of a category and what it is divided into. */
export function useCategoryBySlug({
  slug = '',
  language = 'th',
  maxChildrenLevel = 1,
}: CategoryOptions) {
  const query = buildUrlQueryString({ language, maxChildrenLevel })
  const request = useRequest<SkuCategory>(
    slug !== '' && {
      method: 'GET',
      replaceUrl: true,
      url: `${productAddress}/categories/${encodeURIComponent(slug)}?${query}`,
    },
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
  const requestPage = (page: number) => {
    const query = buildUrlQueryString({
      categoryChildren: true,
      categorySlug,
      language,
      limit: PAGE_SIZE,
      page,
      sort: sortParameters[sort],
      includePromotion: true,
    })
    return { method: 'GET', replaceUrl: true, url: `${productAddress}/skus?${query}` } as const
  }
  return useProductPages('useSkusByCategory', categorySlug === '' ? undefined : requestPage)
}
