import { API_CONFIG } from '../../core/config'
import { buildUrlQueryString, useRequest } from '../../core/requests'
import { PAGE_SIZE, useProductPages, type SkuSearchPage } from './productPages'

const searchAddress = `${API_CONFIG.oms_service.url}/api/product/skus`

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
  return useProductPages('useSearchSkus', (page) => {
    const query = buildUrlQueryString({
      page,
      limit: PAGE_SIZE,
      language,
      keyword,
      includeSubstitute,
      includePromotion,
    })
    return { method: 'GET', replaceUrl: true, url: `${searchAddress}/search?${query}` }
  })
}

/** The few products that suppliers pay to have shown first. */
export function useSearchSponsorSkus({
  language = 'th',
  keyword = '',
  includePromotion = true,
}: SearchOptions) {
  const query = buildUrlQueryString({ page: 1, limit: 20, language, keyword, includePromotion })
  const request = useRequest<Partial<SkuSearchPage>>({
    method: 'GET',
    replaceUrl: true,
    url: `${searchAddress}/sponsors/search?${query}`,
  })
  return { ...request, data: request.data?.records, totalRecord: request.data?.totalRecord }
}
