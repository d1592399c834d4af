import type * as phone from './analytics'
import { record } from './recorder'

const recordAsync = async (call: string, ...args: unknown[]) => record('analytics', call, ...args)

export const getAppInstanceId: typeof phone.getAppInstanceId = async () => 'browser'
export const setCollectionEnabled: typeof phone.setCollectionEnabled = (enabled) =>
  recordAsync('setCollectionEnabled', enabled)
export const setUserId: typeof phone.setUserId = (id) => recordAsync('setUserId', id)
export const setUserProperties: typeof phone.setUserProperties = (properties) =>
  recordAsync('setUserProperties', properties)
export const resetAnalyticsData: typeof phone.resetAnalyticsData = () =>
  recordAsync('resetAnalyticsData')
export const logEvent: typeof phone.logEvent = (name, parameters) =>
  recordAsync('logEvent', name, parameters)
