import { API_CONFIG } from './config'
import { apiService } from './http'
import { logError } from './log'

/** Asks the customer service to take over the settings of this device. */
export async function deviceSettingSync() {
  try {
    return await apiService({
      replaceUrl: true,
      method: 'POST',
      url: `${API_CONFIG.crm_service.url}/crm/customer/device-setting-sync`,
      params: {},
    })
  } catch (error) {
    logError('deviceSettingSync', error)
    return {}
  }
}
