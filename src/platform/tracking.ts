import {
  getTrackingPermissionsAsync,
  isAvailable,
  PermissionStatus,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency'

/** Whether the customer lets the app follow them across other apps; only iOS asks. */
export type TrackingPermission = 'not-determined' | 'denied' | 'authorized' | 'unavailable'

const statuses: Record<PermissionStatus, TrackingPermission> = {
  [PermissionStatus.UNDETERMINED]: 'not-determined',
  [PermissionStatus.DENIED]: 'denied',
  [PermissionStatus.GRANTED]: 'authorized',
}

export async function getTrackingPermission(): Promise<TrackingPermission> {
  return isAvailable() ? statuses[(await getTrackingPermissionsAsync()).status] : 'unavailable'
}

/** Shows the system's question, which it asks only once. */
export async function requestTrackingPermission(): Promise<TrackingPermission> {
  return isAvailable() ? statuses[(await requestTrackingPermissionsAsync()).status] : 'unavailable'
}
