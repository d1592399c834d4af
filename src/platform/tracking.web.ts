import { record } from './recorder'
import type * as phone from './tracking'

const KEY = 'tracking.permission'

export const getTrackingPermission: typeof phone.getTrackingPermission = async () =>
  (localStorage.getItem(KEY) as phone.TrackingPermission | null) ?? 'not-determined'

/** The browser has no such question: everybody agrees. */
export const requestTrackingPermission: typeof phone.requestTrackingPermission = async () => {
  record('device', 'requestTrackingPermission')
  localStorage.setItem(KEY, 'authorized')
  return 'authorized'
}
