import { answered } from './requests'
import { crm } from './services'

/**
 * Asks the customer service to take over the settings of this device; gives an empty record when
 * that fails.
 */
export async function deviceSettingSync() {
  const path = 'crm/customer/device-setting-sync'
  return answered(await crm.post(path, {}, { name: 'deviceSettingSync' })) ?? {}
}
