import { usePressedCall } from '../../../core/calls'
import { API_ENDPOINTS } from '../../../core/endpoints'
import { publicApi } from '../../../core/services'

export const updateOpInMarketingService = () =>
  publicApi.post(API_ENDPOINTS.OMS_CONSENT_OPT_IN, {}, { name: 'updateOpInMarketingService' })

export const updateOptOutMarketingService = () =>
  publicApi.post(API_ENDPOINTS.OMS_CONSENT_OPT_OUT, {}, { name: 'updateOptOutMarketingService' })

export const useOptInMarketing = () => usePressedCall(updateOpInMarketingService)
export const useOptOutMarketing = () => usePressedCall(updateOptOutMarketingService)
