import { listIfAny } from '../../core/lists'
import { answered, isFailure, type ServiceFailure } from '../../core/requests'
import { withinLimit } from '../../core/timers'
import type { DeliveryAddress } from '../../state/users'
import { shownAddress } from '../address/deliveryAddresses'
import { hasSameLines } from '../cart/cartModel'
import { PromotionStatus } from '../product/promotions'
import { hasFault, orderedIn } from './checkoutFlow'
import type { CartValidationResult } from './checkoutRecords'
import { getDeliveryAddressList, LAST_LOOK_MS, validateShoppingCart } from './checkoutServices'
import type { Notice } from './placeOrder'
import type { Offer } from './useOffer'

type Cart = CartValidationResult | null | undefined

/** The reply, or undefined when there is none in a short time. A failed request is sent once more. */
async function presentReply<Reply extends object>(ask: () => Promise<Reply | ServiceFailure>) {
  const askTwice = async () => {
    const reply = await ask()
    return isFailure(reply) ? ask() : reply
  }
  return answered(await withinLimit(askTwice(), LAST_LOOK_MS))
}

/**
 * Compares an order with what the server has now, right before it is placed. Returns a notice of
 * what has changed. Without a reply, the order goes ahead.
 */
export async function findChange({
  choices,
  validation,
  defaultAddress,
}: Pick<Offer, 'choices' | 'validation' | 'defaultAddress'>): Promise<Notice | undefined> {
  const [cart, list] = await Promise.all([
    presentReply(() => validateShoppingCart(choices)),
    presentReply(() => getDeliveryAddressList(choices)),
  ])
  const addresses = listIfAny(list?.data?.address)
  const newAddress = addresses?.find(({ is_default }) => is_default)
  if (addresses && placeOf(newAddress) !== placeOf(defaultAddress)) {
    return {
      ...hasChanged('addressHasChanged', shownAddress(newAddress?.shipping_address)),
      title: 'shippingAddress',
    }
  }
  const seen = validation.result
  if (!cart || !isTaken(seen, cart)) return undefined
  if (hasNewTotal(seen, cart)) return hasChanged('totalHasChanged')
  const gone = goneGifts(seen, cart)
  return gone.length > 0 ? hasChanged('freeProductIsGone', gone.join('\n')) : undefined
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
