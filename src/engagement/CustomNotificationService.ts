import { database, isNodeKey } from '../core/database'
import { getDeviceInfo } from '../core/device'
import { logError } from '../core/log'
import { store } from '../state/store'
import { readPushToken } from './push/pushToken'

/**
 * Updates the record of this device for the back office, with the language and the push token by
 * which it can be reached.
 */
async function merge(kind: 'registers' | 'carts', record: object) {
  const { uniqueID } = getDeviceInfo()
  if (!isNodeKey(uniqueID)) return
  try {
    await database.update(`custom_notifications/${kind}/${uniqueID}`, {
      ...record,
      lang_id: store.getState().settings.langId ?? 'th',
      fcm_token: await readPushToken(),
      date: Date.now(),
    })
  } catch (error) {
    logError('CustomNotificationService', error)
  }
}

/** Lets the back office remind people of a registration or a cart that they have left. */
export const CustomNotificationService = {
  navigateRegisterEvent: (record: object) => merge('registers', record),
  addToCartEvent: (record: object) => merge('carts', record),
}
