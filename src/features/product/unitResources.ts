import { useRequest } from '../../core/requests'
import { oms } from '../../core/services'
import type { UnitResource } from './sku'

interface UnitsReply {
  records?: UnitResource[]
}

/** The units in which products are sold and measured, in the language asked for. */
export function useGetUnitResources(isEnabled = true, { page = 1, limit = 100, lang = 'th' } = {}) {
  const request = useRequest<UnitsReply>(
    isEnabled && oms.toGet('product/resources/units', { page, limit, language: lang }),
  )
  return { ...request, data: request.data?.records }
}
