import { enumToArray, type ValueOf } from '../../core/enumerations'
import { upperCase } from '../../core/serverValues'
import { fillText, type Strings } from '../../strings/texts'
import type { PromotionRecord } from './promotions'

export const SkusItemType = {
  TYPE_NORMAL: 'TYPE_NORMAL',
  TYPE_HIGHLIGHT: 'TYPE_HIGHLIGHT',
} as const
export type SkusItemType = ValueOf<typeof SkusItemType>

export const CurrencyCode = { Thb: 'THB' } as const
export type CurrencyCode = ValueOf<typeof CurrencyCode>

export const SellingPriceType = {
  Discount: 'DISCOUNT',
  Private: 'PRIVATE',
  Public: 'PUBLIC',
  Masked: 'MASKED',
} as const
export type SellingPriceType = ValueOf<typeof SellingPriceType>

/** The kinds of a price's discount. Promotions use `DiscountType` of `promotions.ts`. */
export const DiscountType = { Baht: 'BAHT', Percentage: 'PERCENTAGE' } as const
export type DiscountType = ValueOf<typeof DiscountType>

export const SpecialMessageType = { Info: 'INFO', Warning: 'WARNING' } as const
export type SpecialMessageType = ValueOf<typeof SpecialMessageType>

export const VisibilityScope = { B2BOnly: 'B2B_ONLY', Public: 'PUBLIC' } as const
export type VisibilityScope = ValueOf<typeof VisibilityScope>

export const UniversalUnitCode = { TH: 'TH', EN: 'EN' } as const
export type UniversalUnitCode = ValueOf<typeof UniversalUnitCode>

export const UniversalUnitType = {
  targetUnit: 'UNIVERSAL_TARGET_UNIT',
  sourceUnit: 'UNIVERSAL_SOURCE_UNIT',
} as const
export type UniversalUnitType = ValueOf<typeof UniversalUnitType>

/** The price types that a price block accepts. */
export const SellingPriceArrayTypes = enumToArray(SellingPriceType)

export interface SellingPrice {
  /** With VAT. */
  price?: number
  priceExVAT?: number
  /** Before the discount, with VAT. */
  originalPrice?: number
  originalPriceExVAT?: number
  currencyCode?: CurrencyCode
  /** Compared in upper case. */
  type?: SellingPriceType
  discount?: PriceDiscount | null
}

export interface PriceDiscount {
  type?: DiscountType
  amount?: number
}

export interface SkuLabel {
  name?: string
}

export interface SpecialMessage {
  title?: string
  description?: string
  type?: SpecialMessageType
}

/** The weight and the price per weight of a product that is sold by weight. */
export interface UniversalUnit {
  /** The maximum weight of a pack, in the source unit. */
  maxUnitValue?: number
  /** The price of one target unit. */
  pricePerUnit?: number
  languages?: readonly {
    code?: UniversalUnitCode
    type?: UniversalUnitType
    name?: string
  }[]
}

export interface SkuCategory {
  guid?: string
  name?: string
  slug?: string
  parent?: SkuCategory | null
  children?: SkuCategory[]
}

/** A substitute, `sku`, for the product with this `sellerSkuID`. */
export interface SubstituteEntry {
  sellerSkuID?: string | number
  sku?: Sku
}

/**
 * The product record of the order-management services. Any field can be missing; a missing field
 * counts as empty.
 */
export interface Sku {
  guid?: string
  sellerSkuID?: string | number
  name?: string
  description?: string
  /** The pack size as text, such as "Bag 500 g". */
  sellingSize?: string
  /** The code of a `UnitResource`. The app shows the name of that unit. */
  sellingUnit?: string
  images?: { src?: string }[]
  labels?: SkuLabel[]
  /** A product without a price is not sold. */
  sellingPrice?: SellingPrice
  /** Stock left, in selling units; absent when stock is not tracked. */
  remainingAmount?: number | null
  /** Compared in upper case. */
  visibilityScope?: VisibilityScope
  specialMessages?: SpecialMessage[]
  promotion?: PromotionRecord | null
  isSellByWeight?: boolean
  universalUnit?: UniversalUnit | null
  conversionUnit?: string
  /** How many measuring units a selling unit holds. */
  conversionVolume?: number | null
  /** "COLD_CHAIN" for products that are delivered chilled. */
  deliveryTemperature?: string
  languages?: { name?: string | null; description?: string | null; sellingSize?: string | null }[]
  category?: SkuCategory | null
  /** The topmost of the category's parents. */
  rootCategoryGuid?: string
  /** Listed as a substitute of the product before it. */
  isSubstituteSku?: boolean
  hasAvailableSubstitute?: boolean
  quantity?: number
  /** Anything but "LIMIT" lets a customer order more than the remaining amount. */
  quotaLimitStatus?: string | null

  /** Set on the device: no "Related" badge on the card. */
  isHideSubstituteBadge?: boolean
  /** Set on the device: the substitutes for this cart line. */
  substitution?: SubstituteEntry[]
}

/** Such as "Chinese kale Bag 500 g": many products come in several packs. */
export const nameWithPack = ({ name, sellingSize }: Pick<Sku, 'name' | 'sellingSize'>) =>
  [name, sellingSize].filter(Boolean).join(' ')

/** True when a product carries the label, in any letter case. */
export function hasLabel(sku: Sku, name: string) {
  return Boolean(sku.labels?.some((label) => upperCase(label.name) === name))
}

/** A unit, with its name in the requested language. */
export interface UnitResource {
  code: string
  name?: string
  conversions?: UnitConversionRule[]
}

export interface UnitConversionRule {
  /** From this many measuring units upward the rule applies. */
  minVolume: number
  rate: number
  targetUnit?: { name?: string }
}

export function getConversionInfo(unitCode: string | undefined, units?: UnitResource[]) {
  return units?.find((unit) => unit.code === unitCode)
}

interface MeasuredQuantity {
  conversionUnit?: string
  conversionVolume?: number | null
  /** The quantity in selling units. */
  defaultCounting?: number
}

/** A quantity as a measured amount, such as "1.50 kg". An unknown unit leaves the number alone. */
export function unitConversion(
  { conversionUnit = '', conversionVolume, defaultCounting = 0 }: MeasuredQuantity,
  units: UnitResource[] = [],
) {
  const unit = getConversionInfo(conversionUnit, units)
  const volume = defaultCounting * (conversionVolume ?? 1)
  const rule = unit?.conversions?.filter(({ minVolume }) => minVolume <= volume).at(-1)
  const amount = rule ? volume * rule.rate : volume
  const name = rule ? rule.targetUnit?.name : unit?.name
  return name ? `${amount.toFixed(2)} ${name}` : amount.toFixed(2)
}

const LOW_STOCK_BELOW = 10
const QUOTA_LIMIT = 'LIMIT'

interface StockState {
  isOutOfStock: boolean
  isLow: boolean
  /** The quantity has reached the remaining stock and cannot be increased. */
  isAtLimit: boolean
}

/** The state of a product's stock for a customer who has `quantity` of it in the cart. */
export function stockState({ remainingAmount, quotaLimitStatus }: Sku, quantity = 0): StockState {
  if (remainingAmount === undefined || remainingAmount === null) {
    return { isOutOfStock: false, isLow: false, isAtLimit: false }
  }
  // Some services send the amount as text.
  const remaining = Number(remainingAmount)
  const isLimited = remaining > 0 && (quotaLimitStatus ?? QUOTA_LIMIT) === QUOTA_LIMIT
  return {
    isOutOfStock: remaining <= 0,
    isLow: isLimited && remaining < LOW_STOCK_BELOW,
    isAtLimit: isLimited && quantity >= remaining,
  }
}

/** True when the quantity is higher than the remaining stock. */
export const isOverLimit = (sku: Sku, quantity: number) =>
  stockState(sku, quantity).isAtLimit && quantity > Number(sku.remainingAmount)

/** "Only 3 packs left" for a product that runs low, else an empty text. */
export const lowStockMessage = (sku: Sku, units: UnitResource[], strings: Strings) =>
  stockState(sku).isLow ? remainingMessage(sku, units, strings) : ''

/** "Only 3 packs left", for any amount. */
export function remainingMessage(
  { sellingUnit, remainingAmount }: Pick<Sku, 'sellingUnit' | 'remainingAmount'>,
  units: UnitResource[],
  strings: Strings,
) {
  const unit = getConversionInfo(sellingUnit, units)?.name ?? ''
  const value = Number(remainingAmount)
  const message = fillText(strings.remainingAmountMessage, { value, unit })
  return message.replace(/ {2,}/g, ' ').trim()
}
