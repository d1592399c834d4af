import { useRequest } from '../../core/requests'
import { oms } from '../../core/services'

/** A cached GET of the order-management service; `url` is the path after its address. */
export function useOmsServiceGet<Body extends { totalRecord?: number }>(
  enabled = true,
  { url = '' }: { url?: string } = {},
) {
  const request = useRequest<Body>(enabled && oms.toGet(`/${url}`))
  return { ...request, totalRecord: request.data?.totalRecord }
}
