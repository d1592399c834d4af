import { API_CONFIG } from '../core/config'
import { useRequest } from '../core/requests'
import type { UnitResource } from '../features/catalogue/sku'

interface UnitsReply {
  records?: UnitResource[]
}

/** The units in which products are sold and measured, in the language asked for. */
export function useGetUnitResources(isEnabled = true, { page = 1, limit = 100, lang = 'th' } = {}) {
  const request = useRequest<UnitsReply>(
    isEnabled && {
      replaceUrl: true,
      method: 'GET',
      url: `${API_CONFIG.oms_service.url}/api/product/resources/units?page=${page}&limit=${limit}&language=${lang}`,
    },
  )
  return { ...request, data: request.data?.records }
}
