import type { Language, Texts } from './app'
import type { Order } from './orders'
import type { Customer } from './seed/customers'
import type { PromoCode } from './seed/promoCodes'
import { DAY_MS } from './time'
import type { World } from './world'

/** The codes that a customer may see: those for everybody, and those granted to this customer. */
export const promoCodesFor = ({ promoCodes }: World, customer: Customer | undefined) =>
  promoCodes.filter(({ owner }) => owner === undefined || owner === customer?.record.user_id)

/** The orders that used a code. A cancelled order gives the code back, so it doesn't count. */
const usesOf = ({ orders }: World, { code }: PromoCode): Order[] =>
  orders.filter(({ promoCode, status }) => promoCode?.code === code && status !== 'CANCELLED')

/** How often a code can still be used. */
export const remainingQuantity = (world: World, promoCode: PromoCode) =>
  Math.max(0, promoCode.quantity - usesOf(world, promoCode).length)

/** Whether a customer has used a code. Each customer can use it once. */
export const hasUsed = (world: World, { record }: Customer, promoCode: PromoCode) =>
  usesOf(world, promoCode).some(({ buyerId }) => buyerId === record.user_id)

const isOver = (world: World, { endDate }: PromoCode) => Date.parse(endDate) < world.now()

/** The present status of a code: "EXPIRED", "FULLY_REDEEMED" or the status that was set for it. */
export function statusOf(world: World, promoCode: PromoCode) {
  if (isOver(world, promoCode)) return 'EXPIRED'
  return remainingQuantity(world, promoCode) > 0 ? promoCode.status : 'FULLY_REDEEMED'
}

/** Puts a code into a customer's wallet; false when it cannot be collected, or not any more. */
export function collectPromoCode(world: World, customer: Customer, code: string): boolean {
  const { user_id } = customer.record
  const promoCode = promoCodesFor(world, customer).find((each) => each.code === code)
  if (!promoCode || statusOf(world, promoCode) !== 'ACTIVE') return false
  if (hasUsed(world, customer, promoCode)) return false
  if (!promoCode.wallets.includes(user_id)) promoCode.wallets.push(user_id)
  return true
}

/** The rules that a code breaks, each with the reason in the customer's language. */
export function promoCodeErrors(
  world: World,
  promoCode: PromoCode | undefined,
  customer: Customer,
  /** What the products cost, before VAT. */
  goodsTotal: number,
  language: Language,
) {
  if (!promoCode) {
    return [{ type: 'FIND_NOT_FOUND', reason: { th: 'ไม่พบโค้ดนี้', en: 'No such code' }[language] }]
  }
  const { minimumTotal = 0, status, startDate, endDate } = promoCode
  const now = world.now()
  const isUsed = hasUsed(world, customer, promoCode)
  const minimum = minimumTotal.toLocaleString('en')
  const rules: [type: string, isBroken: boolean, reason: Texts][] = [
    ['STATUS', status !== 'ACTIVE', { th: 'โค้ดถูกปิดใช้งาน', en: 'The code is not in use' }],
    [
      'EXPIRATION',
      now < Date.parse(startDate) || now > Date.parse(endDate),
      { th: 'โค้ดหมดอายุแล้ว', en: 'The code has expired' },
    ],
    ['BUYER_QUANTITY_LIMIT', isUsed, { th: 'คุณใช้โค้ดนี้ไปแล้ว', en: 'You have used this code' }],
    [
      'GLOBAL_QUANTITY_LIMIT',
      !isUsed && remainingQuantity(world, promoCode) <= 0,
      { th: 'สิทธิ์เต็มแล้ว', en: 'The code is used up' },
    ],
    [
      'BUYER_TYPE',
      promoCode.for !== undefined &&
        (promoCode.for === 'HOUSEHOLD') !== customer.record.is_end_user,
      { th: 'โค้ดนี้สำหรับลูกค้าประเภทอื่น', en: 'The code is for other customers' },
    ],
    [
      'MINIMUM_TOTAL',
      goodsTotal < minimumTotal,
      { th: `ซื้อครบ ฿${minimum} ก่อน`, en: `Only from ฿${minimum}` },
    ],
  ]
  return rules.flatMap(([type, isBroken, reason]) =>
    isBroken ? [{ type, reason: reason[language] }] : [],
  )
}

type Discount = Pick<PromoCode, 'title' | 'description' | 'discountType' | 'volume'> &
  Partial<Pick<PromoCode, 'minimumTotal'>>

/**
 * Puts a new code into a customer's wallet, for one order within 30 days. `reason` names what the
 * customer has earned, such as "mission-7-1": a second call with the same reason returns the same
 * code.
 */
export function grantPromoCode(
  world: World,
  { record }: Customer,
  reason: string,
  /** How the code begins, in capitals. */
  prefix: string,
  discount: Discount,
): PromoCode {
  const guid = `promo-code-${record.user_id}-${reason}`
  const granted = world.promoCodes.find((each) => each.guid === guid)
  if (granted) return granted

  const now = world.now()
  const promoCode: PromoCode = {
    ...discount,
    guid,
    code: `${prefix}${1001 + world.promoCodes.length}`,
    status: 'ACTIVE',
    startDate: new Date(now).toISOString(),
    endDate: new Date(now + 30 * DAY_MS).toISOString(),
    quantity: 1,
    owner: record.user_id,
    wallets: [record.user_id],
  }
  world.promoCodes.push(promoCode)
  return promoCode
}
