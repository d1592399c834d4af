import type { CartSku, CartSkuChange, CartTotals } from '../src/features/cart/cartModel'
import type {
  CartPromotionSummary,
  FreeSku,
  PromotionRecord,
  PromotionReward,
  PromotionStatus,
} from '../src/features/product/promotions'
import { languageOf, type BackEndContext, type Language } from './app'
import { productByGuid, roundToSatang, skuRecord } from './catalogue'
import { pictureAddress } from './images'
import type { Customer } from './seed/customers'
import type { Promotion } from './seed/promotions'
import type { World } from './world'

export interface CartLine {
  guid: string
  /** 1 or more. It may lie above the stock: the checkout refuses that, not the cart. */
  quantity: number
}

export const cartOf = (world: World, { record }: Customer): readonly CartLine[] =>
  world.carts.get(record.user_id) ?? []

/**
 * Applies changes to the cart, one after the other. A changed product that is no longer sold is
 * removed.
 */
export function changeCart(world: World, customer: Customer, changes: CartSkuChange[]) {
  const quantities = new Map(cartOf(world, customer).map(({ guid, quantity }) => [guid, quantity]))
  for (const { action, guid, quantity } of changes) {
    const held = quantities.get(guid) ?? 0
    const wanted = { ADD: held + quantity, REMOVE: held - quantity, REPLACE: quantity }[action]
    if (wanted > 0 && productByGuid(world, guid)) quantities.set(guid, wanted)
    else quantities.delete(guid)
  }
  const lines = [...quantities].map(([guid, quantity]) => ({ guid, quantity }))
  world.carts.set(customer.record.user_id, lines)
}

/**
 * Makes an order of the cart and empties the cart. When `makeOrder` throws, the cart stays as it
 * is.
 */
export function turnCartInto<Order>(
  world: World,
  customer: Customer,
  makeOrder: (lines: readonly CartLine[]) => Order,
): Order {
  const order = makeOrder(cartOf(world, customer))
  world.carts.delete(customer.record.user_id)
  return order
}

type PricedLine = ReturnType<typeof skuRecord> & CartLine

interface Extras {
  /** Off the price of the products, such as by a promo code. */
  discount?: number
  /** Charged besides the delivery, such as for a box. */
  additionalFee?: number
}

export const VAT_RATE = 0.07
export const DELIVERY_FEE = 60
export const FREE_DELIVERY_FROM = 1500

/**
 * What the lines cost the customer who asks, with their promotions and the delivery. All amounts
 * but `total` are before VAT.
 */
export function priceCart(
  c: BackEndContext,
  world: World,
  lines: readonly CartLine[],
  { discount: wantedDiscount = 0, additionalFee = 0 }: Extras = {},
) {
  const products: PricedLine[] = lines.flatMap(({ guid, quantity }) => {
    const product = productByGuid(world, guid)
    return product ? [{ ...skuRecord(c, world, product), guid, quantity }] : []
  })
  const promotions = world.promotions.flatMap((promotion) => {
    const its = products.filter((line) => line.promotion?.guid === promotion.guid)
    return its.length > 0 ? [{ promotion, ...evaluate(promotion, its) }] : []
  })
  const records = promotions.map(({ promotion, status, missing }) =>
    promotionRecord(c, world, promotion, status, missing),
  )

  const items = amountsOf(products)
  const itemTotal = roundToSatang(items.exVat)
  const promotionDiscount = roundToSatang(sum(promotions.map(({ saved }) => saved.exVat)))
  const goods = itemTotal - promotionDiscount
  const discount = Math.min(wantedDiscount, goods)
  const shippingCost = products.length === 0 || goods >= FREE_DELIVERY_FROM ? 0 : DELIVERY_FEE
  const goodsVat = items.vat - sum(promotions.map(({ saved }) => saved.vat))
  const vatTotal = roundToSatang(
    goodsVat * (1 - shareOf(discount, goods)) + (shippingCost + additionalFee) * VAT_RATE,
  )
  const summary: CartTotals = {
    itemTotal,
    promotionDiscount,
    discount,
    shippingCost,
    additionalFee,
    vatTotal,
    totalVat: vatTotal,
    total: roundToSatang(goods - discount + shippingCost + additionalFee + vatTotal),
  }
  if (shippingCost > 0) {
    const missing = Math.ceil(FREE_DELIVERY_FROM - goods).toLocaleString('en')
    summary.shippingCostNote =
      languageOf(c) === 'th' ? `ซื้อเพิ่มอีก ฿${missing} ส่งฟรี` : `Buy ฿${missing} more for free delivery`
  }

  const skus: CartSku[] = products.map((line) => ({
    ...line,
    promotion: records.find(({ guid }) => guid === line.promotion?.guid) ?? null,
  }))
  const freeSkus = promotions.flatMap(({ promotion, status }) =>
    status === 'COMPLETED' ? giftsOf(c, world, promotion) : [],
  )
  return { skus, summary, promotion: promotionSummary(records, freeSkus) }
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** `part` divided by `whole`, from 0 to 1. */
const shareOf = (part: number, whole: number) => (whole > 0 ? Math.min(1, part / whole) : 0)

const amountsOf = (lines: PricedLine[]) => ({
  exVat: sum(lines.map(({ sellingPrice, quantity }) => sellingPrice.priceExVAT * quantity)),
  vat: sum(
    lines.map(
      ({ sellingPrice: { price, priceExVAT }, quantity }) => (price - priceExVAT) * quantity,
    ),
  ),
})

/** A promotion's state for its products in the cart: how many are missing, and what it saves. */
function evaluate({ minimumQuantity, reward, isFull }: Promotion, lines: PricedLine[]) {
  const missing = Math.max(0, minimumQuantity - sum(lines.map(({ quantity }) => quantity)))
  const status: PromotionStatus = isFull ? 'FULL' : missing > 0 ? 'INCOMPLETE' : 'COMPLETED'
  const { exVat, vat } = amountsOf(lines)
  const share = status === 'COMPLETED' ? shareOf(discountOf(reward, exVat), exVat) : 0
  return { status, missing, saved: { exVat: exVat * share, vat: vat * share } }
}

function discountOf(reward: Promotion['reward'], price: number) {
  if (reward.type !== 'DISCOUNT') return 0
  const { type, volume } = reward.discount
  return type === 'PERCENTAGE' ? (price * volume) / 100 : volume
}

function giftsOf(c: BackEndContext, world: World, { guid, reward }: Promotion): FreeSku[] {
  const product = reward.type === 'FREE_SKU' && productByGuid(world, reward.guid)
  if (!product) return []
  const promotion = { guid, status: 'COMPLETED' } as const
  return [{ ...skuRecord(c, world, product), quantity: reward.quantity, promotion }]
}

export function promotionRecord(
  c: BackEndContext,
  world: World,
  { guid, title, description, reward }: Promotion,
  status: PromotionStatus,
  missing: number,
): PromotionRecord {
  const language = languageOf(c)
  const gift = reward.type === 'FREE_SKU' ? productByGuid(world, reward.guid) : undefined
  const giftName = gift?.name[language] ?? ''
  const rewards: PromotionReward[] = [
    reward.type === 'DISCOUNT'
      ? reward
      : {
          type: reward.type,
          skus: [
            { name: giftName, images: [{ src: pictureAddress(c, `products/${gift?.picture}`) }] },
          ],
        },
  ]
  return {
    guid,
    title: title[language],
    description: description[language],
    status,
    action: {
      type: 'INTERNAL_LINK',
      target: { type: 'POST', data: { id: guid, type: 'POST_PROMOTION' } },
    },
    rewards,
    upsellMessage: {
      reward: reward.type === 'DISCOUNT' ? savingText(reward.discount, language) : giftName,
      condition: language === 'th' ? `เมื่อซื้อเพิ่มอีก ${missing} ชิ้น` : `when you buy ${missing} more`,
    },
  }
}

function savingText(
  { type, volume }: { type: 'FIXED' | 'PERCENTAGE'; volume: number },
  language: Language,
) {
  const amount = type === 'FIXED' ? `฿${volume}` : `${volume}%`
  return language === 'th' ? `ลด ${amount}` : `Save ${amount}`
}

/**
 * The status of the whole cart. INCOMPLETE comes first, since the customer can still earn that
 * promotion.
 */
function promotionSummary(
  promotions: PromotionRecord[],
  freeSkus: FreeSku[],
): CartPromotionSummary {
  const count = (status: PromotionStatus) =>
    promotions.filter((promotion) => promotion.status === status).length
  const [incompleteCount, completedCount] = [count('INCOMPLETE'), count('COMPLETED')]
  const status = incompleteCount > 0 ? 'INCOMPLETE' : completedCount > 0 ? 'COMPLETED' : 'FULL'
  return {
    ...(promotions.length > 0 && { status }),
    completedCount,
    incompleteCount,
    promotions,
    freeSkus,
  }
}
