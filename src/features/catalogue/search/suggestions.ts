import { useRequest } from '../../../core/requests'
import { oms } from '../../../core/services'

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
    enabled && oms.toGet('product/suggestions', { keyword, language: langId }),
  )
  return { ...request, data: request.data?.suggestions?.filter(({ name }) => Boolean(name)) }
}
