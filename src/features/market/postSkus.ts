import { useReading } from '../../core/requests'
import { oms } from '../../core/services'
import type { PostSkuList } from './posts'

/** Loads the products of a post's item. `path` is relative to the order-management service. */
export const getPostSkuListService = <Body extends object = PostSkuList>(path: string) =>
  oms.get<Body>(`/${path}`, {}, { name: 'getPostSkuListService' })

/**
 * The products, promotions or brand highlights of a post's item. A list that is mounted again loads
 * them again.
 */
export function usePostSkuList<Body extends object = PostSkuList>({ url = '' }: { url?: string }) {
  const { data, isLoading, error } = useReading(
    ['post-sku', url],
    () => getPostSkuListService<Body>(url),
    { enabled: url !== '' },
  )
  return { data: data as Partial<Body> | undefined, isLoading, isFailed: error !== undefined }
}
