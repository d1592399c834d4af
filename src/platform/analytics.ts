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

// The longest texts that Firebase accepts. It drops longer ones, and says so only in the phone's
// own log.
const LONGEST_VALUE = 100
const LONGEST_PROPERTY = 36

const cut = (text: string, length: number) => [...text].slice(0, length).join('')

/** Cuts the texts in event parameters to the length that Firebase accepts, also inside of lists. */
function accepted<Value>(value: Value): Value
function accepted(value: unknown): unknown {
  if (typeof value === 'string') return cut(value, LONGEST_VALUE)
  if (Array.isArray(value)) return value.map(accepted)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, accepted(part)]))
}

export const getAppInstanceId = () => appInstanceId(getAnalytics())
export const setCollectionEnabled = (enabled: boolean) =>
  setAnalyticsCollectionEnabled(getAnalytics(), enabled)
export const setUserId = (id: string | null) => userId(getAnalytics(), id)
export const setUserProperties = (properties: UserProperties) =>
  userProperties(
    getAnalytics(),
    Object.fromEntries(
      Object.entries(properties).map(([name, value]) => [
        name,
        value && cut(value, LONGEST_PROPERTY),
      ]),
    ),
  )
export const resetAnalyticsData = () => reset(getAnalytics())
export const logEvent = (name: string, parameters: EventParameters) =>
  log(getAnalytics(), name, accepted(parameters))
