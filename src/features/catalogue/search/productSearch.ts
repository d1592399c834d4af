import { useRequest } from '../../../core/requests'
import { oms } from '../../../core/services'
import { PAGE_SIZE, useProductPages, type SkuSearchPage } from '../productPages'

interface SearchOptions {
  language?: string
  keyword?: string
  includePromotion?: boolean
}

/** The products that match a keyword, page by page. */
export function useSearchSkus({
  language = 'th',
  keyword = '',
  includeSubstitute = false,
  includePromotion = true,
}: SearchOptions & { includeSubstitute?: boolean }) {
  return useProductPages('useSearchSkus', (page) =>
    oms.toGet('product/skus/search', {
      page,
      limit: PAGE_SIZE,
      language,
      keyword,
      includeSubstitute,
      includePromotion,
    }),
  )
}

/** The sponsored products: suppliers pay to have them shown first. */
export function useSearchSponsorSkus({
  language = 'th',
  keyword = '',
  includePromotion = true,
}: SearchOptions) {
  const request = useRequest<Partial<SkuSearchPage>>(
    oms.toGet('product/skus/sponsors/search', {
      page: 1,
      limit: 20,
      language,
      keyword,
      includePromotion,
    }),
  )
  return { ...request, data: request.data?.records, totalRecord: request.data?.totalRecord }
}
