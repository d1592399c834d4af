import { API_CONFIG } from './config'
import { service } from './requests'

/** Tells the customer service to take over the settings of this device. Nobody waits for it. */
export function deviceSettingSync() {
  return service('deviceSettingSync', {
    replaceUrl: true,
    method: 'POST',
    url: `${API_CONFIG.crm_service.url}/crm/customer/device-setting-sync`,
    params: {},
  })
}
