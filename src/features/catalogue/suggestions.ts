import { API_CONFIG } from '../../core/config'
import { buildUrlQueryString, useRequest } from '../../core/requests'

/** A keyword that the server knows products for. */
export interface ProductSuggestion {
  name: string
}

/** What a customer may be about to type. */
export function useProductSuggestions(
  enabled = true,
  { keyword = '', langId = 'th' }: { keyword?: string; langId?: string } = {},
) {
  const query = buildUrlQueryString({ keyword, language: langId })
  const request = useRequest<{ suggestions?: ProductSuggestion[] }>(
    enabled
      ? {
          method: 'GET',
          replaceUrl: true,
          url: `${API_CONFIG.oms_service.url}/api/product/suggestions?${query}`,
        }
      : null,
  )
  return { ...request, data: request.data?.suggestions }
}
