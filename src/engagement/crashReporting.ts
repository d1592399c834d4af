import { ENVIRONMENT, SENTRY_DSN } from '../core/config'
import {
  captureException,
  setCrashUser,
  startCrashReporting,
  type CrashUser,
} from '../platform/crashReporting'
import type { UserRecord } from '../state/auths'
import { transformUserAuthToUserAttributeGA } from './userAttributes'

export const ErrorType = { FATAL: 'Fatal', HANDLED: 'Handled' } as const

export const initCrashReporting = () =>
  startCrashReporting({ dsn: SENTRY_DSN, environment: ENVIRONMENT })

export const reportCrash = (
  error: unknown,
  type: (typeof ErrorType)[keyof typeof ErrorType] = ErrorType.FATAL,
) => captureException(error, type)

/** Attaches the signed-in customer to crash reports. */
export const CrashReportingUser = {
  signIn(user: UserRecord) {
    const attributes = transformUserAuthToUserAttributeGA(user)
    CrashReportingUser.setUserAttributes({
      id: attributes.user_id,
      username: user.shop_name,
      ...attributes,
    })
  },
  logOut: () => setCrashUser(null),
  setUserAttributes: (user: CrashUser) => setCrashUser(user),
}
