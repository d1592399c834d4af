import MoEngage, { MoEAppStatus, MoEGeoLocation, MoEProperties } from 'react-native-moengage'
import MoEngageInbox from 'react-native-moengage-inbox'

export { MoEAppStatus, MoEGeoLocation, MoEProperties }

export const engagementSdk = MoEngage

export function startEngagement(appId: string) {
  MoEngage.initialize(appId)
  MoEngageInbox.initialize(appId)
}
