import { omsAddress, useRequest } from '../../../core/requests'

/** A keyword that the server knows products for. */
export interface ProductSuggestion {
  name: string
}

/** What a customer may be about to type. */
export function useProductSuggestions(
  enabled = true,
  { keyword = '', langId = 'th' }: { keyword?: string; langId?: string } = {},
) {
  const request = useRequest<{ suggestions?: ProductSuggestion[] }>(
    enabled
      ? {
          method: 'GET',
          replaceUrl: true,
          url: omsAddress('product/suggestions', { keyword, language: langId }),
        }
      : null,
  )
  return { ...request, data: request.data?.suggestions }
}
