import { listOf } from '../../core/lists'
import { answered, type ServiceFailure } from '../../core/requests'
import { startPatience, withinLimit } from '../../core/timers'
import type { DeliveryAddress } from '../../state/users'
import { shownAddress } from '../address/deliveryAddresses'
import { hasSameLines } from '../cart/cartModel'
import { PromotionStatus } from '../product/promotions'
import { hasFault, isEmptyGroup, orderedIn } from './checkoutFlow'
import type { CartValidationResult } from './checkoutRecords'
import { getDeliveryAddressList, validateShoppingCart } from './checkoutServices'
import type { Notice } from './placeOrder'
import type { Offer } from './useOffer'

type Cart = CartValidationResult | null | undefined

/** After this time the first request counts as lost. Enough for a very slow connection. */
const FIRST_REQUEST_MS = 10_000

/** The reply, or undefined after two failures. */
async function askTwice<Reply extends object>(ask: () => Promise<Reply | ServiceFailure>) {
  const inTime = startPatience()
  const reply = answered(await withinLimit(ask(), FIRST_REQUEST_MS))
  return reply ?? answered(await inTime(ask()))
}

/**
 * Compares an order with what the server has now, right before it is placed. Returns a notice of
 * what has changed, or when this is unknown: nobody orders what the screen does not show.
 */
export async function findChange({
  choices,
  validation,
  defaultAddress,
}: Pick<Offer, 'choices' | 'validation' | 'defaultAddress'>): Promise<Notice | undefined> {
  const [cart, list] = await Promise.all([
    askTwice(() => validateShoppingCart(choices)),
    askTwice(() => getDeliveryAddressList(choices)),
  ])
  // Another device may have ordered this cart: the refusal of a second order leads to the first.
  if (cart && isEmptyGroup(cart.normalSkus) && isEmptyGroup(cart.coldChainSkus)) return undefined
  if (!cart || !list?.is_success) {
    return { kind: 'notice', title: 'connectionFail', description: 'orderNotSent', button: 'ok' }
  }
  const seen = validation.result
  const isComparable = isTaken(seen, cart)
  const total = isComparable && hasNewTotal(seen, cart) ? (['totalHasChanged'] as const) : []
  const gone = isComparable ? goneGifts(seen, cart) : []
  const newAddress = listOf(list.data?.address).find(({ is_default }) => is_default)
  if (placeOf(newAddress) !== placeOf(defaultAddress)) {
    const address = shownAddress(newAddress?.shipping_address)
    return { ...hasChanged([...total, 'addressHasChanged'], address), title: 'shippingAddress' }
  }
  if (gone.length > 0) return hasChanged([...total, 'freeProductIsGone'], gone.join('\n'))
  return total.length > 0 ? hasChanged(total) : undefined
}

const hasChanged = (description: Notice['description'], details?: string): Notice => ({
  kind: 'notice',
  title: 'merge_cart_modal_title',
  description,
  details,
  button: 'ok',
  then: 'askAgain',
})

/** What the checkout shows of an address. */
const placeOf = ({ shipping_address, lat, lng }: Partial<DeliveryAddress> = {}) =>
  [shipping_address, lat, lng].join('\n')

/**
 * True when the server takes the order as it is. Otherwise its refusal tells the customer what is
 * wrong.
 */
function isTaken(seen: Cart, now: Cart) {
  const earned = orderedIn(seen).promotions.map(({ guid }) => guid)
  const isUsedUp = now?.promotion?.promotions?.some(
    ({ guid, status }) => status === PromotionStatus.FULL && earned.includes(guid),
  )
  return !hasFault(now) && !isUsedUp && hasSameLines(orderedIn(seen).skus, orderedIn(now).skus)
}

function hasNewTotal(seen: Cart, now: Cart) {
  const [before, after] = [seen, now].map((cart) => Number(cart?.summary?.total))
  return Math.abs(before - after) > 0
}

const giftsIn = (cart: Cart) =>
  [cart?.normalSkus, cart?.coldChainSkus]
    .flatMap((group) => group?.promotion?.freeSkus ?? [])
    .filter(({ promotion }) => promotion?.status !== PromotionStatus.FULL)

/** The names of the free products of which there are fewer now. */
function goneGifts(seen: Cart, now: Cart) {
  const count = (cart: Cart, wanted?: string) =>
    giftsIn(cart)
      .filter(({ guid }) => guid === wanted)
      .reduce((sum, { quantity = 1 }) => sum + Number(quantity), 0)
  const gone = giftsIn(seen).filter(({ guid }) => count(now, guid) < count(seen, guid))
  return [...new Set(gone.map(({ name }) => name))]
}
