import { browserStorage } from './browserStorage'
import { record } from './recorder'
import type * as phone from './tracking'

const KEY = 'tracking.permission'

export const getTrackingPermission: typeof phone.getTrackingPermission = async () =>
  (browserStorage.getItem(KEY) as phone.TrackingPermission | null) ?? 'not-determined'

/** Browsers have no such question, so the answer is always yes. */
export const requestTrackingPermission: typeof phone.requestTrackingPermission = async () => {
  record('device', 'requestTrackingPermission')
  browserStorage.setItem(KEY, 'authorized')
  return 'authorized'
}
