import { backEndAddress } from '../platform/backEnd'

// Build settings, from the EXPO_PUBLIC_ variables of the build. The bundler replaces each
// `process.env.EXPO_PUBLIC_…` with its value, so write every name out in full. Without any of them,
// the app talks to the local back end.

export const APP_ENV = process.env.EXPO_PUBLIC_APP_ENV || 'local'

export const API_ENDPOINT = process.env.EXPO_PUBLIC_API_ENDPOINT || `${backEndAddress}/`
export const API_ENDPOINT_NEXT = process.env.EXPO_PUBLIC_API_ENDPOINT_NEXT || `${backEndAddress}/`
export const API_ENDPOINT_VERSION = process.env.EXPO_PUBLIC_API_ENDPOINT_VERSION || ''
export const API_PUBLIC_ENDPOINT = process.env.EXPO_PUBLIC_API_PUBLIC_ENDPOINT || backEndAddress
export const API_OMS_SERVICE_ENDPOINT =
  process.env.EXPO_PUBLIC_API_OMS_SERVICE_ENDPOINT || backEndAddress
export const API_CRM_SERVICE_ENDPOINT =
  process.env.EXPO_PUBLIC_API_CRM_SERVICE_ENDPOINT || backEndAddress
export const API_EXTERNAL_ENDPOINT = process.env.EXPO_PUBLIC_API_EXTERNAL_ENDPOINT || backEndAddress

export const WEB_ENDPOINT = process.env.EXPO_PUBLIC_WEB_ENDPOINT || `${backEndAddress}/`
export const WEBVIEW_ENDPOINT = process.env.EXPO_PUBLIC_WEBVIEW_ENDPOINT || `${backEndAddress}/`
export const BLOG_WEBVIEW = process.env.EXPO_PUBLIC_BLOG_WEBVIEW || `${backEndAddress}/blog/`
export const PDPA_ACCOUNT_DELETION_ENDPOINT =
  process.env.EXPO_PUBLIC_PDPA_ACCOUNT_DELETION_ENDPOINT || `${backEndAddress}/pdpa/`

export const CLOUDINARY_URL =
  process.env.EXPO_PUBLIC_CLOUDINARY_URL || `${backEndAddress}/cdn/upload`
export const CLOUDINARY_PRESET = process.env.EXPO_PUBLIC_CLOUDINARY_PRESET || 'local'
/** Scheme and host of the image server, and the app's account there. */
export const CDN_DELIVERY_HOST =
  process.env.EXPO_PUBLIC_CDN_DELIVERY_HOST || `${backEndAddress}/cdn`
export const CDN_CLOUD_NAME = process.env.EXPO_PUBLIC_CDN_CLOUD_NAME || 'morvella'
/** Where the pictures of the older categories lie. */
export const CATEGORY_IMAGE_BASE = process.env.EXPO_PUBLIC_CATEGORY_IMAGE_BASE || backEndAddress

/** Our bank accounts for transfers, and the LINE account that answers questions about them. */
export const KBANK_ACCOUNT_NUMBER = process.env.EXPO_PUBLIC_KBANK_ACCOUNT_NUMBER || '000-1-23456-7'
export const SCB_ACCOUNT_NUMBER = process.env.EXPO_PUBLIC_SCB_ACCOUNT_NUMBER || '000-7-65432-1'
export const LINE_ACCOUNT = process.env.EXPO_PUBLIC_LINE_ACCOUNT || '@morvella-example'
export const LINE_LINK = process.env.EXPO_PUBLIC_LINE_LINK || 'https://line.example/morvella'

export const OMISE_PUBLIC_KEY = process.env.EXPO_PUBLIC_OMISE_PUBLIC_KEY || ''
/** Turns cards into tokens. Without a key the local back end stands in, as it does for the maps. */
export const OMISE_VAULT_ENDPOINT = OMISE_PUBLIC_KEY
  ? 'https://vault.omise.co'
  : `${backEndAddress}/omise`

export const GOOGLE_SEARCH_ANDROID_API_KEY =
  process.env.EXPO_PUBLIC_GOOGLE_SEARCH_ANDROID_API_KEY || ''
const GOOGLE_MAPS_ENDPOINT = GOOGLE_SEARCH_ANDROID_API_KEY
  ? 'https://maps.googleapis.com'
  : backEndAddress

/** Where maps open while no place is known. By default the middle of Bangkok. */
export const DEFAULT_LOCATION = {
  latitude: Number(process.env.EXPO_PUBLIC_DEFAULT_LATITUDE || 13.7455),
  longitude: Number(process.env.EXPO_PUBLIC_DEFAULT_LONGITUDE || 100.5344),
}

/** The address of `DEFAULT_LOCATION`. */
export const DEFAULT_ADDRESS = {
  th: process.env.EXPO_PUBLIC_DEFAULT_ADDRESS_TH || 'แขวงปทุมวัน เขตปทุมวัน กรุงเทพมหานคร 10330',
  en: process.env.EXPO_PUBLIC_DEFAULT_ADDRESS_EN || 'Pathum Wan, Pathum Wan, Bangkok 10330',
}

export const TH_GENERAL_TOPIC = process.env.EXPO_PUBLIC_TH_GENERAL_TOPIC || 'general_th'
export const EN_GENERAL_TOPIC = process.env.EXPO_PUBLIC_EN_GENERAL_TOPIC || 'general_en'

export const FIREBASE_API_KEY = process.env.EXPO_PUBLIC_FIREBASE_API_KEY || 'local'
export const FIREBASE_AUTH_DOMAIN = process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN || ''
export const FIREBASE_DATABASE_URL =
  process.env.EXPO_PUBLIC_FIREBASE_DATABASE_URL || `${backEndAddress}?ns=morvella`
export const FIREBASE_PROJECT_ID = process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID || 'morvella'
export const FIREBASE_STORAGE_BUCKET = process.env.EXPO_PUBLIC_FIREBASE_STORAGE_BUCKET || ''
export const FIREBASE_MESSAGING_SENDER_ID =
  process.env.EXPO_PUBLIC_FIREBASE_MESSAGING_SENDER_ID || ''

export const MO_ENGAGE_APP_ID = process.env.EXPO_PUBLIC_MO_ENGAGE_APP_ID || ''
export const SENTRY_DSN = process.env.EXPO_PUBLIC_SENTRY_DSN || ''
export const FRESHCHAT_APP_ID = process.env.EXPO_PUBLIC_FRESHCHAT_APP_ID || ''
export const FRESHCHAT_APP_KEY = process.env.EXPO_PUBLIC_FRESHCHAT_APP_KEY || ''
export const FRESHCHAT_DOMAIN = process.env.EXPO_PUBLIC_FRESHCHAT_DOMAIN || ''

// Releases set these too, but the app does not use them.
export const API_OMS_BFF_ENDPOINT = process.env.EXPO_PUBLIC_API_OMS_BFF_ENDPOINT || backEndAddress
export const TH_GRAND_TOPIC = process.env.EXPO_PUBLIC_TH_GRAND_TOPIC || 'grand_th'
export const EN_GRAND_TOPIC = process.env.EXPO_PUBLIC_EN_GRAND_TOPIC || 'grand_en'
export const GA_ID = process.env.EXPO_PUBLIC_GA_ID || ''

// Settings that follow from the build settings above.

export const ENVIRONMENT = APP_ENV === 'production' ? 'production' : 'development'

/** Base address of the base API, whose paths follow "baseapi/". */
export const BASE_API = API_ENDPOINT_VERSION === 'next' ? API_ENDPOINT_NEXT : API_ENDPOINT
export const BASE_WEB = WEB_ENDPOINT
export const BASE_API_PUBLIC = API_PUBLIC_ENDPOINT

export const API_CONFIG = {
  oms_service: { url: API_OMS_SERVICE_ENDPOINT },
  crm_service: { url: API_CRM_SERVICE_ENDPOINT },
  public_service: { url: API_PUBLIC_ENDPOINT },
  external_service: { url: API_EXTERNAL_ENDPOINT },
  bff_service: { url: API_OMS_BFF_ENDPOINT },
} as const

/** 2: replies come from the server. */
export const API_MODE: number = 2

export const FORM_MODE = { CREATE: 'CREATE', EDIT: 'EDIT' } as const

/**
 * Milliseconds until the app restarts while `PaymentNow` is open, and until `MarketLegacy` reloads
 * its page.
 */
export const RESTART_TIME = 1_800_000
export const CLOSE_LONG_LOADING = 30_000

export const SELLER_ID = 'KLNAFYWH-3962'
export const DEFAULT_REGISTER_COUNTRY_CODE = 1
export const DEFAULT_REGISTER_PROVINCE_ID = 1

export const GOOGLE_SEARCH_API_KEY = GOOGLE_SEARCH_ANDROID_API_KEY

const googleMaps = (path: string) =>
  `${GOOGLE_MAPS_ENDPOINT}/maps/api/${path}/json?key=${encodeURIComponent(GOOGLE_SEARCH_API_KEY)}`
export const GOOGLE_SEARCH_API_NEAR_BY_SEARCH = googleMaps('place/nearbysearch')
export const GOOGLE_SEARCH_API_TEXT_SEARCH = googleMaps('place/textsearch')
export const GOOGLE_SEARCH_API_AUTOCOMPLETE = googleMaps('place/autocomplete')
export const GOOGLE_SEARCH_API_GEO_CODE = googleMaps('geocode')

export const FIREBASE_CONFIG = {
  apiKey: FIREBASE_API_KEY,
  authDomain: FIREBASE_AUTH_DOMAIN,
  databaseURL: FIREBASE_DATABASE_URL,
  projectId: FIREBASE_PROJECT_ID,
  storageBucket: FIREBASE_STORAGE_BUCKET,
  messagingSenderId: FIREBASE_MESSAGING_SENDER_ID,
}

// Pages of the web platform.

/** Signs the customer in to the web platform. Append the address of the page to open. */
export const TH_TESSEL_WEBVIEW = `${WEBVIEW_ENDPOINT}webview/auth?redirectUrl=`
export const EN_TESSEL_WEBVIEW = `${WEBVIEW_ENDPOINT}en/webview/auth?redirectUrl=`
export const TH_PAYMENT_WEBVIEW = `${WEBVIEW_ENDPOINT}user/payment`
export const EN_PAYMENT_WEBVIEW = `${WEBVIEW_ENDPOINT}en/user/payment`
export const TH_REFUND_WEBVIEW = `${WEBVIEW_ENDPOINT}user/refund`
export const EN_REFUND_WEBVIEW = `${WEBVIEW_ENDPOINT}en/user/refund`
export const TH_UPLOAD_INVOICE_WEBVIEW = `${WEBVIEW_ENDPOINT}user/invoice/amazon/upload`
export const EN_UPLOAD_INVOICE_WEBVIEW = `${WEBVIEW_ENDPOINT}en/user/invoice/amazon/upload`
export const TH_MANAGE_CARD_WEBVIEW = `${WEBVIEW_ENDPOINT}user/credit-card`
export const EN_MANAGE_CARD_WEBVIEW = `${WEBVIEW_ENDPOINT}en/user/credit-card`
export const TH_PERSONAL_INFO_WEBVIEW = `${WEBVIEW_ENDPOINT}user/account-information`
export const EN_PERSONAL_INFO_WEBVIEW = `${WEBVIEW_ENDPOINT}en/user/account-information`
export const TH_TERMS_WEBVIEW = `${WEBVIEW_ENDPOINT}terms-conditions`
export const EN_TERMS_WEBVIEW = `${WEBVIEW_ENDPOINT}en/terms-conditions`
export const TH_PRIVACY_WEBVIEW = `${WEBVIEW_ENDPOINT}privacy-policy`
export const EN_PRIVACY_WEBVIEW = `${WEBVIEW_ENDPOINT}en/privacy-policy`
export const REFUND_POLICY_URI = `${WEBVIEW_ENDPOINT}terms-conditions?section=8`

export const PLAY_STORE_LINK =
  'https://play.google.com/store/apps/details?id=com.morvella.restaurant.app'
export const APP_STORE_LINK = 'https://apps.apple.com/app/morvella/id1029384756'
export const SLIP_TEMPLATE_BROWSE_FILE = `${WEB_ENDPOINT}images/slip-template.png`
export const VERSION_CHECK_URL = `${WEB_ENDPOINT}version.json`
