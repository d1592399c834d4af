import {
  getAnalytics,
  getAppInstanceId as appInstanceId,
  logEvent as log,
  resetAnalyticsData as reset,
  setAnalyticsCollectionEnabled,
  setUserId as userId,
  setUserProperties as userProperties,
} from '@react-native-firebase/analytics'

export type EventParameters = { [name: string]: unknown }
export type UserProperties = { [name: string]: string | null }

export const getAppInstanceId = () => appInstanceId(getAnalytics())
export const setCollectionEnabled = (enabled: boolean) =>
  setAnalyticsCollectionEnabled(getAnalytics(), enabled)
export const setUserId = (id: string | null) => userId(getAnalytics(), id)
export const setUserProperties = (properties: UserProperties) =>
  userProperties(getAnalytics(), properties)
export const resetAnalyticsData = () => reset(getAnalytics())
export const logEvent = (name: string, parameters: EventParameters) =>
  log(getAnalytics(), name, parameters)
