import type { ExpoConfig } from 'expo/config'

// The SDKs end an app that has no ids for them, so a build without any gets made-up ones; a release
// also replaces the two files of Firebase in config.
const facebookAppId = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID || '100000000000000'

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
    // Only the developer menu draws over other apps.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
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
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-updates',
    'expo-document-picker',
    'expo-system-ui',
    [
      'expo-splash-screen',
      { image: './assets/images/splash.png', imageWidth: 64, backgroundColor: '#ffffff' },
    ],
    [
      'expo-build-properties',
      {
        // Firebase needs frameworks, and as such the pods do not fit a prebuilt React Native.
        ios: {
          useFrameworks: 'static',
          buildReactNativeFromSource: true,
          // An app that Xcode 27 has built ends at once without it.
          enableSceneSupport: true,
        },
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'Morvella adds the photos that you choose to your documents.',
        cameraPermission: 'Morvella takes photos of the documents that you send us.',
        microphonePermission: 'Morvella records the voice messages that you send in the chat.',
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Morvella finds your kitchen on the map for deliveries.',
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-media-library',
      {
        savePhotosPermission: 'Morvella saves payment codes to your photos.',
        granularPermissions: ['photo', 'video'],
      },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'This helps us show you offers that fit your kitchen.' },
    ],
    ['expo-notifications', { icon: './assets/images/notification-icon.png', color: '#008065' }],
    '@react-native-firebase/app',
    '@react-native-firebase/analytics',
    '@react-native-firebase/messaging',
    ['@sentry/react-native/expo', { organization: 'morvella', project: 'morvella-app' }],
    [
      'react-native-fbsdk-next',
      {
        appID: facebookAppId,
        clientToken: process.env.FACEBOOK_CLIENT_TOKEN ?? 'local-development-token',
        displayName: 'Morvella',
        scheme: `fb${facebookAppId}`,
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
        appId: process.env.EXPO_PUBLIC_MO_ENGAGE_APP_ID || 'LOCAL_DEVELOPMENT',
        dataCenter: process.env.MOENGAGE_DATA_CENTER ?? '4',
      },
    ],
    './plugins/withFreshchat.js',
    './plugins/withFreshLinks.js',
  ],
}

export default config
