import { MO_ENGAGE_APP_ID } from '../core/config'
import {
  MoEAppStatus,
  MoEProperties,
  engagementSdk as sdk,
  startEngagement,
} from '../platform/engagement'
import type { UserAttribute } from './userAttributes'

/** Starts the engagement SDK and its inbox. */
export const initMoEngage = () => startEngagement(MO_ENGAGE_APP_ID)

type AttributeValue = Parameters<typeof sdk.setUserAttribute>[1]

const attributesOfTheirOwn: Record<string, ((value: string) => void) | undefined> = {
  restaurant_info_phone: (phone) => sdk.setUserContactNumber(phone),
  shop_name: (name) => sdk.setUserName(name),
  email: (email) => sdk.setUserEmailID(email),
}

/** All calls to the marketing-engagement service go through this object. */
export const MoEngageService = {
  enableAdIdTracking: () => sdk.enableAdIdTracking(),
  disableAdIdTracking: () => sdk.disableAdIdTracking(),
  setIsEnable: (isEnabled = true) =>
    isEnabled ? sdk.enableDataTracking() : sdk.disableDataTracking(),
  setFCMToken: (token: string) => sdk.passFcmPushToken(token),
  passFcmPushPayload: (data: object) => sdk.passFcmPushPayload(data),
  setAppInstallStatus: () => sdk.setAppStatus(MoEAppStatus.Install),
  setAppUpdateStatus: () => sdk.setAppStatus(MoEAppStatus.Update),
  setAppLogin: (uniqueId: string) => sdk.identifyUser(uniqueId),
  setAppLogout: () => sdk.logout(),
  setUserEmailID: (email: string) => sdk.setUserEmailID(email),
  setUserContactNumber: (phone: string) => sdk.setUserContactNumber(phone),
  setUserName: (name: string) => sdk.setUserName(name),
  setUserBirthday: (birthday: Date) => sdk.setUserBirthday(birthday.toISOString()),
  setUserAttribute: (name: string, value: AttributeValue) => sdk.setUserAttribute(name, value),

  setUserAttributes({ user_id, ...attributes }: UserAttribute) {
    for (const [name, value] of Object.entries(attributes)) {
      if (value === undefined || value === null) continue
      const setter = attributesOfTheirOwn[name]
      if (setter) setter(String(value))
      else sdk.setUserAttribute(name, value)
    }
  },

  registerForPush: () => sdk.registerForPush(),
  pushPermissionResponseAndroid: (isGranted: boolean) =>
    sdk.pushPermissionResponseAndroid(isGranted),
  requestPushPermissionAndroid: () => sdk.requestPushPermissionAndroid(),
  setupNotificationChannelsAndroid: () => sdk.setupNotificationChannelsAndroid(),

  showInApp() {
    sdk.showInApp()
    sdk.showNudge()
  },

  trackEvent: (name: string, properties: MoEProperties) => sdk.trackEvent(name, properties),
}
