import type * as phone from './crashReporting'
import { record } from './recorder'

export const startCrashReporting: typeof phone.startCrashReporting = (settings) =>
  record('crashReporting', 'startCrashReporting', settings)

export const setCrashUser: typeof phone.setCrashUser = (user) =>
  record('crashReporting', 'setCrashUser', user)

export const captureException: typeof phone.captureException = (error, type) => {
  record('crashReporting', 'captureException', error, type)
  return ''
}
