import { getDeviceInfo } from '../core/device'
import { logError } from '../core/log'
import { deviceOs } from '../platform/device'
import {
  getTrackingPermission,
  requestTrackingPermission,
  type TrackingPermission,
} from '../platform/tracking'

export type TrackingStatus = TrackingPermission

/** From iOS 14.5 on, an app needs the customer's permission to track them across other apps. */
export const isTrackingAsked = () =>
  deviceOs() === 'ios' && parseFloat(getDeviceInfo().systemVersion) >= 14.5

/**
 * Reads the tracking status. If this fails, the status counts as unavailable, so that the app
 * starts.
 */
async function statusOr(label: string, ask: () => Promise<TrackingStatus>) {
  try {
    return await ask()
  } catch (error) {
    logError(label, error)
    return 'unavailable'
  }
}

export const checkPermissionTracking = () =>
  statusOr('checkPermissionTracking', getTrackingPermission)

export const requestPermissionTracking = () =>
  statusOr('requestPermissionTracking', requestTrackingPermission)

export const isDeniedTracking = (status: TrackingStatus) => status === 'denied'

export const isAllowForTracking = async () => !isDeniedTracking(await checkPermissionTracking())
