import type { ExpoConfig } from 'expo/config'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

// The Facebook and marketing SDKs crash the app when it has no ids for them, so a build without
// real ids gets made-up ones. A release also replaces the two Firebase files in `config`.
const facebookAppId = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID || '100000000000000'

// Google Play and the App Store take each build number once, and the next one has to be higher.
const buildNumber = process.env.BUILD_NUMBER ?? '1'

/**
 * What an iPhone tells the customer when the app asks for a permission. Apple refuses an app
 * without these texts.
 */
const reasons: Record<string, [english: string, thai: string]> = {
  NSCameraUsageDescription: [
    'Morvella takes photos of the documents that you send us.',
    'Morvella ใช้กล้องถ่ายรูปเอกสารที่คุณส่งให้เรา',
  ],
  NSMicrophoneUsageDescription: [
    'Morvella records the voice messages that you send in the chat.',
    'Morvella ใช้ไมโครโฟนบันทึกข้อความเสียงที่คุณส่งในแชต',
  ],
  NSPhotoLibraryUsageDescription: [
    'Morvella adds the photos that you choose to your documents.',
    'Morvella แนบรูปภาพที่คุณเลือกกับเอกสารของคุณ',
  ],
  NSPhotoLibraryAddUsageDescription: [
    'Morvella saves payment codes to your photos.',
    'Morvella บันทึกคิวอาร์โค้ดชำระเงินไว้ในคลังรูปภาพของคุณ',
  ],
  NSLocationWhenInUseUsageDescription: [
    'Morvella finds your kitchen on the map for deliveries.',
    'Morvella หาตำแหน่งครัวของคุณบนแผนที่เพื่อจัดส่งสินค้า',
  ],
  NSUserTrackingUsageDescription: [
    'This helps us show you offers that fit your kitchen.',
    'ช่วยให้เราแสดงข้อเสนอที่เหมาะกับครัวของคุณ',
  ],
  // The app never asks for motion data. Apple wants this text because expo-location could ask.
  NSMotionUsageDescription: [
    'Morvella does not use your movements.',
    'Morvella ไม่ใช้ข้อมูลการเคลื่อนไหวของคุณ',
  ],
}

const reasonsIn = (language: 0 | 1) =>
  Object.fromEntries(
    Object.entries(reasons).map(([question, texts]) => [question, texts[language]]),
  )

const config: ExpoConfig = {
  name: 'Morvella',
  slug: 'morvella',
  version: '1.0.0',
  scheme: 'morvella',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './assets/images/app-icon.png',
  experiments: { reactCompiler: true },
  locales: { en: { ios: reasonsIn(0) }, th: { ios: reasonsIn(1) } },
  android: {
    package: 'com.morvella.restaurant.app',
    versionCode: Number(buildNumber),
    googleServicesFile: './config/google-services.json',
    adaptiveIcon: {
      foregroundImage: './assets/images/app-icon-foreground.png',
      backgroundColor: '#008065',
    },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS'],
    // Drawing over other apps: only React Native's developer menu needs this.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
  },
  ios: {
    bundleIdentifier: 'com.morvella.app',
    buildNumber,
    googleServicesFile: './config/GoogleService-Info.plist',
    supportsTablet: true,
    infoPlist: { ITSAppUsesNonExemptEncryption: false, ...reasonsIn(0) },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/app-icon.png' },
  plugins: [
    'expo-asset',
    'expo-font',
    'expo-image',
    'expo-localization',
    ['expo-secure-store', { faceIDPermission: false, configureAndroidBackup: false }],
    'expo-document-picker',
    'expo-system-ui',
    [
      'expo-splash-screen',
      { image: './assets/images/splash.png', imageWidth: 64, backgroundColor: '#ffffff' },
    ],
    [
      'expo-build-properties',
      {
        // Firebase needs its pods as static frameworks. Until these link with the prebuilt React
        // Native, React Native is built from source, which our patch of it also needs.
        ios: {
          useFrameworks: 'static',
          buildReactNativeFromSource: true,
          // Without scene support, an app built by Xcode 27 ends at its start.
          enableSceneSupport: true,
        },
      },
    ],
    'expo-image-picker',
    [
      'expo-location',
      {
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
      },
    ],
    ['expo-media-library', { granularPermissions: ['photo', 'video'] }],
    'expo-tracking-transparency',
    ['expo-notifications', { icon: './assets/images/notification-icon.png', color: '#008065' }],
    '@react-native-firebase/app',
    '@react-native-firebase/analytics',
    '@react-native-firebase/messaging',
    [
      'react-native-fbsdk-next',
      {
        appID: facebookAppId,
        clientToken: process.env.FACEBOOK_CLIENT_TOKEN ?? 'local-development-token',
        displayName: 'Morvella',
        scheme: `fb${facebookAppId}`,
        iosUserTrackingPermission: false,
        // Without automatic initialisation, Android sends none of the events that the app reports.
        // The events that the SDK collects by itself stay off.
        isAutoInitEnabled: Boolean(process.env.EXPO_PUBLIC_FACEBOOK_APP_ID),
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
    './plugins/withNewWindow.js',
    './plugins/withoutBackup.js',
    './plugins/withReleaseKey.js',
  ],
}

// Makes release builds upload the source maps, without which crash reports are unreadable. A build
// without the token would fail at that upload.
if (process.env.SENTRY_AUTH_TOKEN) {
  config.plugins?.push([
    '@sentry/react-native/expo',
    { organization: 'morvella', project: 'morvella-app' },
  ])
}

/**
 * Without these settings, a release would show made-up bank accounts, talk to the local back end or
 * leave an outside service silent.
 */
const releaseSettings = [
  ...[
    ...['API_ENDPOINT', 'API_OMS_SERVICE_ENDPOINT', 'API_CRM_SERVICE_ENDPOINT'],
    ...['API_PUBLIC_ENDPOINT', 'API_EXTERNAL_ENDPOINT', 'WEB_ENDPOINT', 'WEBVIEW_ENDPOINT'],
    ...['PDPA_ACCOUNT_DELETION_ENDPOINT', 'BLOG_WEBVIEW', 'CDN_DELIVERY_HOST', 'CDN_CLOUD_NAME'],
    ...['CATEGORY_IMAGE_BASE', 'OMISE_PUBLIC_KEY', 'KBANK_ACCOUNT_NUMBER', 'SCB_ACCOUNT_NUMBER'],
    ...['LINE_ACCOUNT', 'LINE_LINK', 'CLOUDINARY_URL', 'CLOUDINARY_PRESET'],
    ...['GOOGLE_SEARCH_ANDROID_API_KEY', 'FIREBASE_DATABASE_URL', 'FRESHCHAT_APP_ID'],
    ...['FRESHCHAT_APP_KEY', 'MO_ENGAGE_APP_ID', 'SENTRY_DSN', 'FACEBOOK_APP_ID'],
    ...['TH_GENERAL_TOPIC', 'EN_GENERAL_TOPIC'],
    ...(process.env.EXPO_PUBLIC_API_ENDPOINT_VERSION === 'next' ? ['API_ENDPOINT_NEXT'] : []),
  ].map((name) => `EXPO_PUBLIC_${name}`),
  ...['GOOGLE_MAPS_KEY', 'FACEBOOK_CLIENT_TOKEN', 'MOENGAGE_DATA_CENTER'],
]
const firebaseFiles = ['config/google-services.json', 'config/GoogleService-Info.plist']

if (process.env.EXPO_PUBLIC_APP_ENV === 'production') {
  const isMadeUp = (file: string) =>
    readFileSync(join(__dirname, file), 'utf8').includes('morvella-local')
  const missing = [
    ...releaseSettings.filter((name) => !process.env[name]),
    ...firebaseFiles.filter(isMadeUp),
  ]
  if (missing.length > 0) throw new Error(`A release also needs: ${missing.join(', ')}`)
}

export default config
