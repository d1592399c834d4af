import { API_CONFIG } from '../../core/config'
import { useRequest } from '../../core/requests'

/** A cached GET of the order-management service; `url` is the path after its address. */
export function useOmsServiceGet<Body extends { totalRecord?: number }>(
  enabled = true,
  { url = '' }: { url?: string } = {},
) {
  const request = useRequest<Body>(
    enabled
      ? { method: 'GET', replaceUrl: true, url: `${API_CONFIG.oms_service.url}/${url}` }
      : null,
  )
  return { ...request, totalRecord: request.data?.totalRecord }
}
