import { TH_TESSEL_WEBVIEW } from '../core/config'
import { logError } from '../core/log'
import { resetChatUser } from '../platform/chat'
import { endWebSession } from '../platform/webSession'
import type { UserRecord } from '../state/auths'
import { FirebaseAnalytics } from './analytics'
import { CrashReportingUser } from './crashReporting'
import { MoEngageEventTracker } from './eventTracker'
import { MoEngageService } from './MoEngageService'
import { logEventWithParam } from './socialEvents'
import { transformUserAuthToUserAttribute } from './userAttributes'

type Report = (user: UserRecord) => unknown

const socialLogin: Report = (user) =>
  logEventWithParam('Log in', { id: String(user.user_id), email: user.email ?? '' })

const engagementIdentity: Report = (user) => {
  MoEngageService.setAppLogin(String(user.user_id))
  MoEngageService.setUserAttributes(transformUserAuthToUserAttribute(user))
}

const engagementLogin: Report = (user) => MoEngageEventTracker.login(user)
const analyticsSignIn: Report = (user) => FirebaseAnalytics.onSignIn(user)
const crashReportUser: Report = (user) => CrashReportingUser.signIn(user)

/**
 * The reports for each way of signing in, in this order. A switch first signs out the former
 * account.
 */
const roads = {
  login: [socialLogin, engagementIdentity, engagementLogin, analyticsSignIn, crashReportUser],
  restore: [engagementIdentity, analyticsSignIn, crashReportUser],
  accountSwitch: [
    reportSignOut,
    engagementIdentity,
    engagementLogin,
    analyticsSignIn,
    crashReportUser,
  ],
  registration: [engagementIdentity, engagementLogin],
} satisfies Record<string, Report[]>

export type SignInRoad = keyof typeof roads

/** Runs a call without holding up the others. A service that fails must not stop the sign-in. */
async function report(call: () => unknown) {
  try {
    await call()
  } catch (error) {
    logError('session report', error)
  }
}

export function reportSignIn(user: UserRecord, road: SignInRoad) {
  for (const call of roads[road]) report(() => call(user))
}

/** Resolves once the chat has forgotten the customer. A restart has to wait for that. */
export function reportSignOut(): Promise<void> {
  report(FirebaseAnalytics.onSignOut)
  report(MoEngageService.setAppLogout)
  report(CrashReportingUser.logOut)
  return report(resetChatUser)
}

/** Signs the customer out of the pages of the web platform. Never fails. */
export const signOutOfPages = () =>
  endWebSession(TH_TESSEL_WEBVIEW).catch((error) => logError('endWebSession', error))
