import { useRequest } from '../../../core/requests'
import { oms } from '../../../core/services'

/** A keyword that has matching products on the server. */
export interface ProductSuggestion {
  name: string
}

/** Keywords that complete what the customer has typed. */
export function useProductSuggestions(
  enabled = true,
  { keyword = '', langId = 'th' }: { keyword?: string; langId?: string } = {},
) {
  const request = useRequest<{ suggestions?: ProductSuggestion[] }>(
    enabled && oms.toGet('product/suggestions', { keyword, language: langId }),
  )
  return { ...request, data: request.data?.suggestions?.filter(({ name }) => Boolean(name)) }
}
