import { AppEventsLogger } from 'react-native-fbsdk-next'

import { silentSdk } from './silentSdk'

export const socialEventsSdk = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID
  ? AppEventsLogger
  : silentSdk<typeof AppEventsLogger>('Reporting to Facebook')
