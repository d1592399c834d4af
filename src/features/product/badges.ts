import { Dimensions, type ImageRequireSource } from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import {
  createBadgeImageUrlWithCloudinary,
  createFlagImageUrlWithCloudinary,
} from '../../core/imageAddresses'
import { textOf } from '../../core/serverValues'
import type { Language } from '../../state/strings'
import type { SkuLabel } from './sku'

type ByLanguage<Value> = Record<Language, Value>

/** Where a badge sits on the picture. */
export const badgePlaces = {
  'top-right': { top: 0, right: 0 },
  'bottom-left': { bottom: 0, left: 0 },
  'top-left': { top: 0, left: 0 },
  'top-left-second': { top: '12.5%', left: 0 },
  'top-left-shift': { top: 0, left: '13%' },
} as const
export type BadgePosition = keyof typeof badgePlaces

/** The height is in percent of the picture's height. */
export interface BadgeBox {
  height: `${number}%`
  aspectRatio: number
  zIndex: number
  left?: `${number}%`
  borderTopLeftRadius?: number
  borderTopRightRadius?: number
}

/** An address, or one of the app's own pictures. */
export type BadgeLogo = string | ImageRequireSource

export interface BadgeEntry {
  /** The name of the product label that this badge belongs to. */
  id: string
  logo: ByLanguage<BadgeLogo>
  style: ByLanguage<BadgeBox>
  position: BadgePosition
}

/** A badge in one language. */
export interface Badge {
  id: string
  logo: BadgeLogo
  style: BadgeBox
  position: BadgePosition
}

const windowHeight = Dimensions.get('window').height

const sameForBoth = <Value>(value: Value): ByLanguage<Value> => ({ th: value, en: value })

interface BadgeForm {
  files: ByLanguage<string>
  aspectRatio: ByLanguage<number>
  zIndex: number
}

const forms = {
  PROMOTION: {
    files: { th: 'promotion-badge-th.png', en: 'promotion-badge-en.png' },
    aspectRatio: { th: 2.23, en: 4.23 },
    zIndex: 99,
  },
  PROMOTION_FREE_ITEMS: {
    files: { th: 'promotion-freeitem-badge-th.png', en: 'promotion-freeitem-badge-en.png' },
    aspectRatio: { th: 2.67, en: 2.74 },
    zIndex: 99,
  },
  PREMIUM: {
    files: sameForBoth('premium-badge.png'),
    aspectRatio: sameForBoth(3.67),
    zIndex: 98,
  },
  VEGAN_FESTIVAL: {
    files: sameForBoth('vegan-festival.png'),
    aspectRatio: sameForBoth(1.14),
    zIndex: 99,
  },
} satisfies Record<string, BadgeForm>

/**
 * `height` is in percent of the picture. The image file is requested in the same percentage of the
 * window's height.
 */
function badgeEntry(id: keyof typeof forms, height: number, position: BadgePosition): BadgeEntry {
  const { files, aspectRatio, zIndex } = forms[id]
  const size = { height: Math.ceil((height / 100) * windowHeight) }
  const box = (language: Language): BadgeBox => ({
    height: `${height}%`,
    aspectRatio: aspectRatio[language],
    zIndex,
  })
  return {
    id,
    logo: {
      th: createBadgeImageUrlWithCloudinary(files.th, size),
      en: createBadgeImageUrlWithCloudinary(files.en, size),
    },
    style: { th: box('th'), en: box('en') },
    position,
  }
}

/** The badges of full-size cards. */
export const PromotionsList: BadgeEntry[] = [
  badgeEntry('PROMOTION', 20, 'bottom-left'),
  badgeEntry('PROMOTION_FREE_ITEMS', 20, 'bottom-left'),
  badgeEntry('PREMIUM', 18, 'top-left-shift'),
  badgeEntry('VEGAN_FESTIVAL', 18, 'top-left'),
]

/** The badges of small cards. */
export const PremiumList: BadgeEntry[] = [
  badgeEntry('PROMOTION', 13, 'top-left-second'),
  badgeEntry('PROMOTION_FREE_ITEMS', 13, 'top-left-second'),
  badgeEntry('PREMIUM', 7.9, 'top-left-shift'),
  badgeEntry('VEGAN_FESTIVAL', 7.9, 'top-left'),
]

export const SUPPLIERS_DATA = [
  {
    id: 'MULTIPLE_SUPPLIER_VALDEN',
    logo: {
      th: createBadgeImageUrlWithCloudinary('badge-save-price-th.png', { width: 100 }),
      en: createBadgeImageUrlWithCloudinary('badge-save-price-en.png', { width: 100 }),
    },
  },
]

/** The texts that the product page adds for a label. */
interface LabelDescription {
  productCharacteristic?: ByLanguage<string>
  refundPolicy?: ByLanguage<string>
}

export const DESCRIPTION_DATA: { id: string; description: LabelDescription }[] = [
  {
    id: 'MULTIPLE_SUPPLIER_VALDEN',
    description: {
      productCharacteristic: {
        th: 'คุณลักษณะปรับเปลี่ยนตามตลาด',
        en: 'Product characteristic change according to the market',
      },
    },
  },
  {
    id: 'SPOILAGE',
    description: {
      refundPolicy: {
        th: 'รับเคลมสินค้ากรณีเน่าเสียเท่านั้น',
        en: 'Received product claims in case of spoilage only',
      },
    },
  },
]

/** Labels whose badge is at the top left of a picture, in addition to the national flags. */
export const topLeftBadgeList = ['VEGAN_FESTIVAL']

const FLAG_PREFIX = 'NATIONAL_FLAG_'

const isFlag = (name?: string) => Boolean(textOf(name)?.includes(FLAG_PREFIX))

/** True when one of the records names a national flag. */
export function checkTopLeftBadge<Key extends string = 'name'>(
  list: readonly { [K in Key]?: string }[] | undefined,
  key: Key = 'name' as Key,
) {
  return Boolean(list?.some((record) => isFlag(record[key])))
}

function flagEntry(id: string, logo: BadgeLogo, isSmall: boolean): BadgeEntry {
  return {
    id,
    logo: sameForBoth(logo),
    style: sameForBoth({ height: isSmall ? '7.9%' : '18%', aspectRatio: 1.14, zIndex: 99 }),
    position: 'top-left',
  }
}

/** The flag badge for each label, or undefined when the label names no country. */
export function getNationalFlagList(labels: SkuLabel[], isSmall = false) {
  const height = Math.ceil((isSmall ? 0.079 : 0.18) * windowHeight)
  return labels.map(({ name = '' }) => {
    if (!isFlag(name)) return undefined
    const file = `${name.replace(FLAG_PREFIX, '').toLowerCase()}.png`
    return flagEntry(name, createFlagImageUrlWithCloudinary(file, { height }), isSmall)
  })
}

/** Adds to a badge table the top left badges whose pictures are bundled with the app. */
export function getDataBadgeList(table: BadgeEntry[], isSmall = false) {
  const [, ...packaged] = topLeftBadgeList
  return [
    ...table,
    ...packaged.map((name) => flagEntry(name, images.badge.flag[name] ?? '', isSmall)),
  ]
}

const badgeTables = {
  normal: getDataBadgeList(PromotionsList),
  small: getDataBadgeList(PremiumList, true),
}

/** The badges of a product in the order of its labels. */
export function getBadgeImageByPromo(
  labels: SkuLabel[] | undefined,
  language: Language = 'th',
  isSmall = false,
  styleOverride: Partial<BadgeBox> = {},
): Badge[] {
  if (!labels?.length) return []
  const hasFlag = checkTopLeftBadge(labels)
  const hasPremium = labels.some(({ name }) => name === 'PREMIUM')
  const flags = hasFlag ? getNationalFlagList(labels, isSmall) : []
  const table = isSmall ? badgeTables.small : badgeTables.normal

  return labels.flatMap(({ name }, index) => {
    const entry = flags[index] ?? table.find(({ id }) => id === name)
    if (!entry) return []
    // The top left corner goes to a flag, else to the premium badge, else, on small cards, to a
    // promotion.
    const isCornerFree =
      !hasFlag && (name === 'PREMIUM' || (isSmall && isPromotion(name) && !hasPremium))
    return [
      {
        id: entry.id,
        logo: entry.logo[language],
        style: isSmall ? entry.style[language] : { ...entry.style[language], ...styleOverride },
        position: isCornerFree ? 'top-left' : entry.position,
      },
    ]
  })
}

const isPromotion = (name?: string) => name === 'PROMOTION' || name === 'PROMOTION_FREE_ITEMS'

/** The supplier's logo; only the first label counts. */
export function getBadgeImageByBrand(labels: SkuLabel[] | undefined, language: Language = 'th') {
  if (!labels?.length) return ''
  return SUPPLIERS_DATA.find(({ id }) => id === labels[0].name)?.logo[language]
}

/** The descriptions of all labels of a product, merged into one record. */
export function getDetailByBrand(labels: SkuLabel[] | undefined): LabelDescription {
  const descriptions = (labels ?? []).flatMap(({ name }) =>
    DESCRIPTION_DATA.filter(({ id }) => id === name).map(({ description }) => description),
  )
  return Object.assign({}, ...descriptions)
}

/** The card or page that shows a product picture. It is empty for substitutes. */
export type CardMediaPage =
  'TouchableVerticalCard' | 'ProductSlider' | 'CartItem' | 'OrderSummary' | 'BasketItem' | ''

type BadgeKind = 'PROMOTION' | 'PREMIUM' | 'VEGAN_FESTIVAL' | 'FLAG'

function badgeKind(id: string): BadgeKind | undefined {
  if (isFlag(id)) return 'FLAG'
  if (isPromotion(id)) return 'PROMOTION'
  return id === 'PREMIUM' || id === 'VEGAN_FESTIVAL' ? id : undefined
}

const shownBadges: Record<CardMediaPage, BadgeKind[]> = {
  TouchableVerticalCard: ['PROMOTION', 'PREMIUM', 'VEGAN_FESTIVAL', 'FLAG'],
  ProductSlider: [],
  CartItem: ['PREMIUM', 'VEGAN_FESTIVAL', 'FLAG'],
  OrderSummary: ['PREMIUM', 'VEGAN_FESTIVAL', 'FLAG'],
  BasketItem: ['PROMOTION', 'PREMIUM', 'VEGAN_FESTIVAL', 'FLAG'],
  '': ['PROMOTION', 'VEGAN_FESTIVAL', 'FLAG'],
}

interface MediaKind {
  fromPage: CardMediaPage
  /** The add button is drawn on the picture. */
  isPremium: boolean
  isTablet: boolean
}

/** The badges to draw on a picture, with their sizes and positions there. */
export function badgesOnMedia(
  badges: Badge[],
  { fromPage, isPremium, isTablet }: MediaKind,
): Badge[] {
  if (!badges.length || (fromPage === 'TouchableVerticalCard' && !isPremium)) return badges
  const hasFlag = checkTopLeftBadge(badges, 'id')

  if (isPremium) {
    return badges.map((badge) => ({
      ...badge,
      style: {
        ...badge.style,
        ...(isTablet && { height: '11%' }),
        ...(badge.id === 'PREMIUM' && hasFlag && { left: '11%' }),
      },
    }))
  }
  return badges
    .filter(({ id }) => shownBadges[fromPage].some((kind) => kind === badgeKind(id)))
    .map((badge) => {
      if (badge.id !== 'PREMIUM' && badge.id !== 'VEGAN_FESTIVAL') return badge
      const beside = badge.id === 'PREMIUM' && hasFlag
      return { ...badge, style: { ...badge.style, height: '13%', ...(beside && { left: '15%' }) } }
    })
}
