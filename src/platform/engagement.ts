import MoEngage, { MoEAppStatus, MoEGeoLocation, MoEProperties } from 'react-native-moengage'
import MoEngageInbox from 'react-native-moengage-inbox'

import { silentSdk } from './silentSdk'

export { MoEAppStatus, MoEGeoLocation, MoEProperties }

export const engagementSdk = process.env.EXPO_PUBLIC_MO_ENGAGE_APP_ID
  ? MoEngage
  : silentSdk<typeof MoEngage>('Marketing engagement')

export function startEngagement(appId: string) {
  engagementSdk.initialize(appId)
  MoEngageInbox.initialize(appId)
}
