import { roundUp } from '../../../core/money'
import type { OlderItem, OlderLine } from './olderCart'

// Calculates what an order of the older cart costs. The shopping cart's amounts come from the
// server.

const VAT_RATE = 0.07

interface PromoData {
  /** Anything but "percent" takes off a fixed amount. */
  discount_type?: string
  /** In per cent. */
  discount_rate?: number | string
  /** The amount taken off, or the most that a percentage takes off. */
  item_price?: number | string | null
  is_free_shipping?: boolean
  /** The discount applies to the delivery fee, not to the goods. */
  is_discount_shipping?: boolean
  item_id?: OlderItem['item_id']
  item_order_in_advance?: number
  item_wholesale_min_qty?: number
}

/** The promo code chosen for an order. */
export interface PromoItem {
  is_success?: boolean
  promo_code?: string
  data?: PromoData | null
}

/** The current prices and names of the products in a cart, with the supplier's terms. */
export interface PriceCheck {
  data?: {
    is_suspended?: boolean
    time_slots?: unknown[]
    sup_order_end_time?: string | null
    sup_disable_days?: unknown[]
    can_order_tomorrow?: boolean
    order_th_start_date?: string
    order_th_end_date?: string
    items?: Partial<OlderItem>[] | null
  } | null
}

/** What the delivery of an order below `minimum` costs. */
export interface ShippingTier {
  minimum: number
  shippingcost: number
}

/** What the delivery boxes of an order cost. */
export interface BoxPrice {
  cost?: number
  vat?: number
}

/** Amounts of the goods that VAT is added to, and of all others. */
interface Amounts {
  vat: number
  other: number
}

const sumOf = ({ vat, other }: Amounts) => vat + other

/** Members (`isGrand`) pay `item_price`, other customers `item_original_price`. */
const unitPrice = (item: OlderItem, isGrand?: boolean) =>
  Number(isGrand ? item.item_price : item.item_original_price) || 0

const roundedUnitPrice = (item: OlderItem, isGrand?: boolean) => roundUp(unitPrice(item, isGrand))

function unitPriceWithVat(item: OlderItem, isGrand?: boolean) {
  const price = isGrand ? item.item_price_inc_vat : item.item_original_price_inc_vat
  return Number(price ?? unitPrice(item, isGrand) * (item.item_is_vat ? 1 + VAT_RATE : 1))
}

function amountsOf(
  lines: readonly OlderLine[],
  isGrand: boolean | undefined,
  priceOf: typeof unitPrice,
): Amounts {
  const amounts = { vat: 0, other: 0 }
  for (const { item, quantity } of lines) {
    amounts[item.item_is_vat ? 'vat' : 'other'] += priceOf(item, isGrand) * Number(quantity)
  }
  return amounts
}

/** Splits an amount between the goods with and without VAT, in proportion to their cost. */
function shared(amount: number, goods: Amounts): Amounts {
  const total = sumOf(goods)
  if (total === 0) return { vat: 0, other: 0 }
  return { vat: (amount * goods.vat) / total, other: (amount * goods.other) / total }
}

const rounded = ({ vat, other }: Amounts): Amounts => ({ vat: roundUp(vat), other: roundUp(other) })

/** The discount of a promo on the goods. */
function discountOn(goods: Amounts, promo: PromoData): Amounts {
  const { discount_type, discount_rate, item_price } = promo
  if (discount_type !== 'percent') return shared(Number(item_price) || 0, goods)
  const discount = (sumOf(goods) * (Number(discount_rate) || 0)) / 100
  const isCapped = item_price !== undefined && item_price !== null && item_price !== ''
  return rounded(shared(isCapped ? Math.min(discount, Number(item_price)) : discount, goods))
}

/** The cost of the goods after a discount, never below 0. */
function reduced(goods: Amounts, discount: Amounts): Amounts {
  const left = { vat: goods.vat - discount.vat, other: goods.other - discount.other }
  return sumOf(left) < 0 ? { vat: 0, other: 0 } : left
}

interface Discounted {
  promoItem?: PromoItem | null
  carts?: readonly OlderLine[]
  isGrand?: boolean
}

/** The discount of a promo on a cart. A fixed amount may be higher than the cart's total. */
export function calculateDiscount({ promoItem, carts = [], isGrand }: Discounted) {
  return sumOf(discountOn(amountsOf(carts, isGrand, roundedUnitPrice), promoItem?.data ?? {}))
}

/** The VAT on the goods after a promo, plus the VAT on the delivery. */
export function calAllVat(
  lines: readonly OlderLine[],
  promo?: PromoItem | null,
  shippingVat = 0,
  isGrand?: boolean,
) {
  const goods = amountsOf(lines, isGrand, unitPrice)
  const left = reduced(goods, shared(Number(promo?.data?.item_price) || 0, goods))
  return left.vat * VAT_RATE + (promo?.data?.is_free_shipping ? 0 : shippingVat)
}

const NO_MINIMUM = -1
const minimumOrder = { household: 1500, restaurant: 499 }

/** The supplier's terms, with the field names of an order. */
function termsOf({ data }: PriceCheck) {
  const terms = { isSuspend: false, timeSlots: [], sup_order_end_time: null, sup_disable_days: [] }
  if (!data) return terms
  const { is_suspended, time_slots, items, ...others } = data
  return { ...terms, ...others, isSuspend: is_suspended ?? false, timeSlots: time_slots ?? [] }
}

/** The cost of an order, with all other fields that the older checkout sends. */
export function summaryResOrderInfo(
  reply: PriceCheck | null | undefined,
  lines: readonly OlderLine[],
  isGrand?: boolean,
  promo?: PromoItem | null,
  _registrationDate?: unknown,
  _hasOrdered?: unknown,
  isFreeShippingDate?: boolean,
  isEndUser?: boolean,
  tiers?: readonly ShippingTier[] | null,
  box?: BoxPrice | null,
) {
  const goods = amountsOf(lines, isGrand, unitPrice)
  const goodsWithVat = amountsOf(lines, isGrand, unitPriceWithVat)
  const total = sumOf(goods)
  const totalCartWithVat = goodsWithVat.vat + goods.other
  const boxes = box?.cost && box.vat ? { cost: box.cost, vat: box.vat } : { cost: 0, vat: 0 }

  const tier = isFreeShippingDate
    ? undefined
    : tiers?.find(({ minimum }) => minimum > totalCartWithVat)
  const usualMinimum = isEndUser ? minimumOrder.household : minimumOrder.restaurant
  const minAmount = isFreeShippingDate ? NO_MINIMUM : (tier?.minimum ?? usualMinimum)

  const promoData = promo?.data ?? {}
  const shippingDiscount = promoData.is_discount_shipping ? Number(promoData.item_price) || 0 : 0
  const shipping = Math.max(0, (tier?.shippingcost ?? 0) - shippingDiscount)
  const isCharged = lines.length > 0 && totalCartWithVat + boxes.cost + boxes.vat < minAmount
  const shippingVat = isCharged ? shipping * VAT_RATE : 0

  const amounts =
    promo?.is_success && promo.data && !promoData.is_discount_shipping
      ? withPromo()
      : {
          total,
          shippingCost: shipping,
          sumVat: goods.vat * VAT_RATE + boxes.vat + shippingVat,
          totalBeforeVat: total + boxes.cost + (isCharged ? shipping : 0),
        }

  function withPromo() {
    const rounds = amountsOf(lines, isGrand, roundedUnitPrice)
    const left = reduced(rounds, discountOn(rounds, promoData))
    const isFree = promoData.is_free_shipping
    const shippingCost = isFree ? 0 : shipping
    const leftTotal = roundUp(sumOf(left))
    return {
      total: leftTotal,
      shippingCost,
      sumVat: roundUp(left.vat * VAT_RATE + (isFree ? 0 : shippingVat) + boxes.vat),
      totalBeforeVat: leftTotal + shippingCost + boxes.cost,
    }
  }

  return {
    ...termsOf(reply ?? {}),
    ...amounts,
    noProduct: lines.length,
    totalWithPromo: 0,
    totalWithVat: amounts.sumVat + amounts.totalBeforeVat,
    totalWithVatAndPromo: 0,
    totalCart: total,
    totalCartWithVat,
    minAmount,
    totalOnlyVat: amounts.sumVat,
    totalItem: goods.other,
    totalVatItem: goods.vat,
    totalNotIncludeVat: total,
    totalWithVatNoShipping: sumOf(goodsWithVat),
    boxPrice: box?.cost || 0,
  }
}

export type OrderSummaryInfo = ReturnType<typeof summaryResOrderInfo>
