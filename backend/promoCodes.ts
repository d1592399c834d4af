import type { Order } from './orders'
import type { Customer } from './seed/customers'
import type { PromoCode } from './seed/promoCodes'
import { DAY_MS } from './time'
import type { World } from './world'

/** The codes that someone can know of: everybody's, and those that were granted to them alone. */
export const promoCodesFor = ({ promoCodes }: World, customer: Customer | undefined) =>
  promoCodes.filter(({ owner }) => owner === undefined || owner === customer?.record.user_id)

/** The orders that took a code. A cancelled one has given it back. */
const usesOf = ({ orders }: World, { code }: PromoCode): Order[] =>
  orders.filter(({ promoCode, status }) => promoCode?.code === code && status !== 'CANCELLED')

/** How often a code can still be used. */
export const remainingQuantity = (world: World, promoCode: PromoCode) =>
  Math.max(0, promoCode.quantity - usesOf(world, promoCode).length)

/** Whether a customer has had their one use of a code. */
export const hasUsed = (world: World, { record }: Customer, promoCode: PromoCode) =>
  usesOf(world, promoCode).some(({ buyerId }) => buyerId === record.user_id)

type Discount = Pick<PromoCode, 'title' | 'description' | 'discountType' | 'volume'> &
  Partial<Pick<PromoCode, 'minimumTotal'>>

/**
 * Turns what a customer has earned into a code in their wallet, for one order within 30 days. The
 * reason names what was earned, such as "mission-7-order-70012": asked again for the same one, it
 * gives the same code.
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
