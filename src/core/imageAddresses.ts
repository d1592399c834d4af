import { CATEGORY_IMAGE_BASE, CDN_CLOUD_NAME, CDN_DELIVERY_HOST } from './config'
import { inPath } from './requestAddresses'
import { textOf } from './serverValues'

/** Root of all pictures that belong to the app itself. */
export const CDN_SHARED_FOLDER = `${CDN_DELIVERY_HOST}/${CDN_CLOUD_NAME}/image/upload/v1666067385/oms/shared`
export const CLOUDINARY_IMAGE_ICON_PATH = `${CDN_SHARED_FOLDER}/icons`
/** Shown for a product without a picture. */
export const defaultSkuImage = `${CDN_SHARED_FOLDER}/fallback.png`

/** In pixels. The image server is asked for one side only: the width, when there is one. */
export interface ImageSize {
  width?: number
  height?: number
}

/** One picture of a content post in the size for "TABLET", "MOBILE" or "DESKTOP". */
interface SizedImageAddress {
  name: string
  url: string
}

const publicIdPattern = new RegExp(
  '^[^/]+/' +
    '(?:(?:image|video|raw)/)?' +
    '(?:(?:upload|fetch|private|authenticated|sprite|facebook|twitter|youtube|vimeo)/)?' +
    '(?:[a-z]{1,3}_[^/,]+(?:,[a-z]{1,3}_[^/,]+)*/)?' +
    '(?:v\\d+/)?' +
    '([^.]+)',
)

function publicIdOf(address: string) {
  const path = address.slice(address.indexOf(CDN_DELIVERY_HOST) + CDN_DELIVERY_HOST.length + 1)
  const id = publicIdPattern.exec(path)?.[1] ?? address
  try {
    return decodeURIComponent(id)
  } catch {
    // The "%" belongs to the file name and encodes nothing.
    return id
  }
}

/**
 * The address of the picture as a PNG in the size asked for. Addresses of other servers stay as
 * they are.
 */
export function buildImageUrlFromCloudinary(address: string, size?: ImageSize): string
export function buildImageUrlFromCloudinary<T extends string | null | undefined>(
  address: T,
  size?: ImageSize,
): T | string
export function buildImageUrlFromCloudinary(stored?: string | null, size: ImageSize = {}) {
  const address = textOf(stored)
  if (!address?.includes(CDN_DELIVERY_HOST)) return address
  const resize = size.width ? `w_${size.width}` : `h_${size.height || 200}`
  const id = publicIdOf(address).split('/').map(inPath).join('/').replace(/%3A/g, ':')
  return `${CDN_DELIVERY_HOST}/${CDN_CLOUD_NAME}/image/upload/${resize},q_auto:best,f_png/${id}`
}

export function validateSkuImage(address?: string | null) {
  return textOf(address) || defaultSkuImage
}

export function getMaintenanceImage(language = 'th') {
  return `${CDN_SHARED_FOLDER}/under-construction-${language === 'en' ? 'en' : 'th'}.png`
}

export function createImageUrlWithCloudinary(file: string, folder = '', size?: ImageSize) {
  const path = [CDN_SHARED_FOLDER, folder, file].filter(Boolean).join('/')
  return buildImageUrlFromCloudinary(path, size)
}

export function createBadgeImageUrlWithCloudinary(file = '', size?: ImageSize) {
  return createImageUrlWithCloudinary(file, 'badges', size)
}

export function createFlagImageUrlWithCloudinary(file: string, size?: ImageSize) {
  return createImageUrlWithCloudinary(file, 'badges/national-flags', size)
}

export function createDialogImageUrlWithCloudinary(file: string, size?: ImageSize) {
  return createImageUrlWithCloudinary(file, 'alerts', size)
}

export function createFirstDollarUrlWithCloudinary(file: string, size?: ImageSize) {
  return createImageUrlWithCloudinary(file, 't-and-c/first-dollar-campaign', size)
}

export function createCoinUrlWithCloudinary(file: string, languageFolder = 'TH', size?: ImageSize) {
  return createImageUrlWithCloudinary(file, `t-and-c/coin-experiment/${languageFolder}`, size)
}

export function createIconImageUrlWithCloudinary(file: string) {
  return `${CLOUDINARY_IMAGE_ICON_PATH}/${file}`
}

/** The post picture meant for this device, or an empty text. Phones never get a tablet picture. */
export function fetchImage(
  isTablet: boolean,
  images?: readonly SizedImageAddress[] | null,
  size?: ImageSize,
) {
  const order = isTablet ? ['TABLET', 'MOBILE', 'DESKTOP'] : ['MOBILE', 'DESKTOP']
  const wanted = order.map((name) => images?.find((image) => image.name === name)).find(Boolean)
  const hasSize = size && Object.keys(size).length > 0
  return buildImageUrlFromCloudinary(
    wanted?.url ?? '',
    hasSize ? size : { width: 520, height: 200 },
  )
}

const dialog = (file: string, width: number) => createDialogImageUrlWithCloudinary(file, { width })
const firstDollar = (file: string) => createFirstDollarUrlWithCloudinary(file, { width: 960 })
const registration = (file: string) =>
  createImageUrlWithCloudinary(file, 'registration', { width: 200 })

const coinTier = (name: string, width: number) => ({
  th: createCoinUrlWithCloudinary(name.replace('*', 'TH'), 'TH', { width }),
  en: createCoinUrlWithCloudinary(name.replace('*', 'EN'), 'EN', { width }),
})

const mission = (name: string, extension: string, width: number, folder = 'mission-program') => ({
  th: createImageUrlWithCloudinary(`${name}.${extension}`, folder, { width }),
  en: createImageUrlWithCloudinary(`${name}-en.${extension}`, folder, { width }),
})
const cashback = (device: string, width: number) =>
  mission(`calculate-cashback-${device}`, 'png', width, 'mission-program/calculate-cashback')

/** The app's fixed pictures on the image server. */
export const imagesCDN = {
  campaign: {
    firstDollar: {
      mission_banner: firstDollar('mission_banner_new.png'),
      header: firstDollar('mission_header.jpg'),
      missionOne: firstDollar('mission_1.jpg'),
      missionTwo: firstDollar('mission_2_mobile_new.jpg'),
      missionThree: firstDollar('mission_3_new.png'),
    },
  },
  registration: {
    customerType: {
      restaurant: registration('restaurant.png'),
      restaurantRefCode: registration('restaurant-ref-code.png'),
      household: registration('household.png'),
    },
  },
  kyc: {
    type: {
      mockFrontStore: dialog('kyc-mock-front-store.png', 266),
      mockIdCard: dialog('kyc-mock-id-card.png', 360),
      mockCompanyInfo: dialog('kyc-mock-company-info.png', 150),
      mockVat20: dialog('kyc-mock-vat-20.png', 284),
    },
  },
  payment: {
    type: {
      visa: createIconImageUrlWithCloudinary('visa.png'),
      jcb: createIconImageUrlWithCloudinary('jcb.png'),
      mastercard: createIconImageUrlWithCloudinary('mastercard.png'),
    },
    paymentState: {
      success: dialog('payment-success.png', 356),
      fail: dialog('payment-fail.png', 356),
      timeout: dialog('payment-timeout.png', 356),
      duplicate: dialog('payment-duplicate.png', 356),
      pending: dialog('payment-pending.png', 356),
      systemError: dialog('payment-system-error.png', 356),
    },
  },
  coin: {
    optIn: dialog('coin-join.png', 258),
    rewardSuccess: dialog('coin-received.png', 236),
    coinEnded: dialog('coin-ended.png', 236),
    tier: {
      first: coinTier('app_coins_*1.png', 1871),
      second: coinTier('app_coins_*2.png', 1509),
      bronze: coinTier('app_coins_tier1_*.png', 4492),
      silver: coinTier('app_coins_tier2_*.png', 4492),
      gold: coinTier('app_coins_tier3_*.png', 4492),
    },
  },
  cart: { mergeCartAlert: dialog('error-default.png', 200) },
  missionProgram: {
    b2b: {
      mobile: mission('mission-program-mobile', 'jpg', 750),
      tablet: mission('mission-program-mobile', 'jpg', 1488),
    },
    b2c: {
      mobile: mission('mission-program-mobile-b2c', 'jpg', 750),
      tablet: mission('mission-program-mobile-b2c', 'jpg', 1488),
    },
    calculate: { mobile: cashback('mobile', 1029), tablet: cashback('tablet', 1992) },
  },
} as const

/** Pictures of the older product categories, by category id. */
export const categoryImageList = Array.from({ length: 40 }, (_, index) => ({
  id: index + 1,
  img: `${CATEGORY_IMAGE_BASE}/upload/categories/${index + 1}.png`,
}))
