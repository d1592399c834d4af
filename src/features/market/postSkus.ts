import { useDeferredValue } from 'react'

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
  const list = useReading(['post-sku', url], () => getPostSkuListService<Body>(url), {
    enabled: url !== '',
  })
  // Deferred, so that drawing the list does not disturb scrolling.
  const data: Partial<Body> | undefined = useDeferredValue(list.data)
  const isLoading = useDeferredValue(list.isLoading)
  return { data, isLoading, isFailed: list.error !== undefined }
}
