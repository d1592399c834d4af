import { AppEventsLogger } from 'react-native-fbsdk-next'

export const socialEventsSdk = AppEventsLogger
