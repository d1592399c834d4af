import { useQuery } from '@tanstack/react-query'
import { useDeferredValue } from 'react'

import { API_CONFIG } from '../../core/config'
import { answered, isFailure, queryClient, service } from '../../core/requests'
import type { PostSkuList } from './posts'

/** The body of an item's address below the order-management service, or a record with `error`. */
export const getPostSkuListService = <Body extends object = PostSkuList>(path: string) =>
  service<Body>('getPostSkuListService', {
    replaceUrl: true,
    url: `${API_CONFIG.oms_service.url}/${path}`,
  })

/**
 * What a post's item holds besides plain records: products, promotions or brand highlights. A list
 * that is drawn anew asks again.
 */
export function usePostSkuList<Body extends object = PostSkuList>({ url = '' }: { url?: string }) {
  const list = useQuery(
    {
      queryKey: ['post-sku', url],
      queryFn: () => getPostSkuListService<Body>(url),
      enabled: url !== '',
      staleTime: 0,
      gcTime: 0,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
    },
    queryClient,
  )
  // Drawing it must not hold up a scrolling finger.
  const data = useDeferredValue(list.data)
  const isLoading = useDeferredValue(list.isLoading)
  const reply: Partial<Body> | undefined = answered(data)
  return { data: reply, isLoading, isFailed: data !== undefined && isFailure(data) }
}
