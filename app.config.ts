import type { ExpoConfig } from 'expo/config'

const facebook = { appId: process.env.FACEBOOK_APP_ID ?? '100000000000000' }

const config: ExpoConfig = {
  name: 'Morvella',
  slug: 'morvella',
  version: '1.0.0',
  scheme: 'morvella',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './assets/images/app-icon.png',
  experiments: { reactCompiler: true },
  android: {
    package: 'com.morvella.restaurant.app',
    googleServicesFile: './config/google-services.json',
    adaptiveIcon: {
      foregroundImage: './assets/images/app-icon-foreground.png',
      backgroundColor: '#008065',
    },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS'],
  },
  ios: {
    bundleIdentifier: 'com.morvella.app',
    googleServicesFile: './config/GoogleService-Info.plist',
    supportsTablet: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/app-icon.png' },
  plugins: [
    'expo-asset',
    'expo-font',
    'expo-image',
    'expo-localization',
    'expo-secure-store',
    'expo-updates',
    'expo-document-picker',
    ['expo-build-properties', { ios: { useFrameworks: 'static' } }],
    [
      'expo-image-picker',
      {
        photosPermission: 'Morvella adds the photos that you choose to your documents.',
        cameraPermission: 'Morvella takes photos of the documents that you send us.',
        microphonePermission: false,
      },
    ],
    [
      'expo-location',
      { locationWhenInUsePermission: 'Morvella finds your kitchen on the map for deliveries.' },
    ],
    [
      'expo-media-library',
      { savePhotosPermission: 'Morvella saves payment codes to your photos.' },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'This helps us show you offers that fit your kitchen.' },
    ],
    'expo-notifications',
    '@react-native-firebase/app',
    '@react-native-firebase/analytics',
    '@react-native-firebase/messaging',
    ['@sentry/react-native/expo', { organization: 'morvella', project: 'morvella-app' }],
    [
      'react-native-fbsdk-next',
      {
        appID: facebook.appId,
        clientToken: process.env.FACEBOOK_CLIENT_TOKEN ?? 'local-development-token',
        displayName: 'Morvella',
        scheme: `fb${facebook.appId}`,
        iosUserTrackingPermission: false,
      },
    ],
    [
      'react-native-maps',
      {
        androidGoogleMapsApiKey: process.env.GOOGLE_MAPS_KEY ?? 'local-development-key',
        iosGoogleMapsApiKey: process.env.GOOGLE_MAPS_KEY ?? 'local-development-key',
      },
    ],
    [
      './plugins/withMoEngage.js',
      {
        appId: process.env.MOENGAGE_APP_ID ?? 'LOCAL_DEVELOPMENT',
        dataCenter: process.env.MOENGAGE_DATA_CENTER ?? '4',
      },
    ],
  ],
}

export default config
