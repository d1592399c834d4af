import type { StoreApi } from 'zustand'

import { isSameId } from '../../core/serverValues'
import {
  mergeSubstitutesWithSkus,
  type getSubstituteSkusBySellerSkuIds,
} from '../product/substitutes'
import {
  ANSWER_WAIT_MS,
  emptyCart,
  hasSameLines,
  hasSamePrices,
  quantityIn,
  withChanges,
  type CartSku,
  type CartSkuChange,
  type ShoppingCart,
} from './cartModel'
import type { CartState } from './cartStore'
import type { getShoppingCart, postShoppingCart } from './shoppingCart'

export interface CartServer {
  getShoppingCart: typeof getShoppingCart
  postShoppingCart: typeof postShoppingCart
  getSubstituteSkusBySellerSkuIds: typeof getSubstituteSkusBySellerSkuIds
}

interface Surroundings {
  cart: Pick<StoreApi<CartState>, 'getState' | 'setState'>
  server: CartServer
  /**
   * Called when the cart on the screen has just dropped changes that were lost or refused, or
   * products that the server's cart has no more.
   */
  onChangesLost: (lines: ResetLine[]) => void
}

/** A product whose quantity was set back to that in the server's cart. */
export type ResetLine = Pick<CartSku, 'name' | 'sellingSize' | 'quantity'>

const FIRST_RETRY_MS = 5_000
const LONGEST_RETRY_MS = 60_000

type Timer = ReturnType<typeof setTimeout>

/** The state of the sync for one customer. Another customer gets a new session. */
interface Session {
  customerId?: string
  /** Runs while the customer keeps changing the cart; the changes are sent when it ends. */
  pause?: Timer
  isPosting: boolean
  /** The number of POSTs without a reply, including those that took too long. */
  openPosts: number
  /** Guids of products whose changes may have been lost, have arrived late or were refused. */
  doubtful: Set<string>
  /**
   * The server's cart was fetched at least once. Changes wait for that: "one more" needs a quantity
   * to add to.
   */
  hasFetched: boolean
  /** The lines in the server's last reply to a POST, until the next fetch. */
  answered?: CartSku[]
  /** A removal in the checkout failed. The checkout may go on after the next fetch. */
  isCheckoutWaiting: boolean
  /** The latest fetch; replies to earlier ones are dropped. */
  fetch?: object
  /** The cart is to be fetched as soon as no POST is under way. */
  isFetchAsked: boolean
  /** The cart is to be fetched as soon as no POST is under way and no change waits. */
  isFetchOwed: boolean
  retry?: Timer
  retryMs: number
  /** Called when a fetch has ended. */
  onFetched: (() => void)[]
}

const newSession = (customerId?: string): Session => ({
  customerId,
  isPosting: false,
  openPosts: 0,
  doubtful: new Set(),
  hasFetched: false,
  isCheckoutWaiting: false,
  isFetchAsked: false,
  isFetchOwed: false,
  retryMs: FIRST_RETRY_MS,
  onFetched: [],
})

/**
 * Keeps the cart on the device and the customer's cart on the server the same.
 *
 * - Changes are sent in batches, one POST at a time. A failed POST is never repeated, since it may
 *   have reached the server.
 * - When the two carts may differ and no change waits, the server's cart is fetched. It replaces
 *   the cart on the device; changes made in the meantime are applied to it.
 * - When a POST starts during a fetch, the reply to that fetch is dropped and the cart is fetched
 *   again.
 */
export function createCartSync({ cart, server, onChangesLost }: Surroundings) {
  const { getState, setState } = cart
  let session = newSession()
  let language: string | undefined

  const isWaiting = () => getState().batchSkus.size > 0

  /**
   * Sends the waiting changes. Called after each POST, each fetch and each pause of the customer.
   */
  function sendNext() {
    if (session.isPosting) return
    if (!isWaiting()) setState({ isCartLoading: false })
    else if (!session.pause) {
      if (session.hasFetched) void post()
      else if (!session.fetch && !session.retry) session.isFetchAsked = true
    }
    fetchIfDue()
  }

  async function post() {
    const own = session
    const { batchSkus, isRequestDeleteItemFromCheckOut: isFromCheckout } = getState()
    const skus = [...batchSkus.values()].map(asQuantity)
    own.isPosting = true
    if (own.fetch) {
      // The reply to that fetch may show the cart before or after these changes.
      own.fetch = undefined
      own.isFetchAsked = true
    }
    setState({ batchSkus: new Map(), isCartLoading: true })

    // Marks these changes as possibly lost, and the cart as unknown until the next fetch.
    const doubt = () => {
      for (const { guid } of skus) session.doubtful.add(guid)
      session.isFetchOwed = true
      setState({ isInDoubt: true })
    }
    // The changes may reach the server after the timeout, or after the customer has signed out and
    // in again.
    const onLateEnd = () => {
      if (own.customerId !== session.customerId) return
      doubt()
      fetchIfDue()
    }
    const request = server.postShoppingCart({ skus, langId: language })
    own.openPosts += 1
    const close = () => (own.openPosts -= 1)
    request.then(close, close)
    const reply = await endOf(request, onLateEnd)
    if (own !== session) return onLateEnd()

    own.isPosting = false
    if (!reply) doubt()
    if (isFromCheckout) {
      if (reply) letCheckoutGoOn()
      else own.isCheckoutWaiting = true
    }
    if (reply?.skus) {
      const temporarySkus = reply.skus
      // The server refuses some changes, for example when a product is no longer sold.
      for (const { guid, quantity } of skus) {
        if (quantityIn(temporarySkus, guid) !== quantity) own.doubtful.add(guid)
      }
      own.answered = temporarySkus
      setState(({ localCart }) => ({
        // `emptyCart` clears what the reply leaves out, such as a promotion that no longer applies.
        localCart: { ...emptyCart(), summary: {}, ...reply, skus: localCart.skus, temporarySkus },
      }))
    }
    sendNext()
  }

  /**
   * Sends the quantity on the screen instead of "add one". Operating systems repeat a request by
   * themselves when its connection breaks, and "add one" would then count twice.
   */
  function asQuantity({ guid }: CartSkuChange): CartSkuChange {
    return { guid, action: 'REPLACE', quantity: quantityIn(getState().localCart.skus, guid) }
  }

  /**
   * Lets the checkout validate the cart again. If another removal waits to be sent, the checkout
   * waits for its reply.
   */
  function letCheckoutGoOn() {
    if (isWaiting()) return
    session.isCheckoutWaiting = false
    setState({ shouldReValidateOnCheckout: true, isRequestDeleteItemFromCheckOut: false })
  }

  function fetchIfDue() {
    const { isPosting, isFetchAsked, isFetchOwed, answered } = session
    if (isPosting) return
    const { skus } = getState().localCart
    const isCartKnown = !answered || (hasSameLines(answered, skus) && hasSamePrices(answered, skus))
    if (isFetchAsked || (!isWaiting() && (isFetchOwed || !isCartKnown))) void fetch()
  }

  async function fetch() {
    const own = session
    const attempt = {}
    own.fetch = attempt
    own.isFetchAsked = false
    own.isFetchOwed = false
    own.answered = undefined
    clearTimeout(own.retry)
    own.retry = undefined

    const reply = await endOf(server.getShoppingCart({ langId: language }))
    // `updated` is missing when the request has failed.
    const lines = reply?.updated ? (reply.skus ?? []) : undefined
    const substitutes =
      lines && own.fetch === attempt
        ? await endOf(
            server.getSubstituteSkusBySellerSkuIds({
              lang: language,
              sellerSkuIds: lines.map(({ sellerSkuID }) => Number(sellerSkuID)),
            }),
          )
        : undefined
    if (own.fetch !== attempt) return

    own.fetch = undefined
    if (lines) {
      own.retryMs = FIRST_RETRY_MS
      const skus = mergeSubstitutesWithSkus(lines, substitutes?.groupSubstituteSkus)
      showFetched({ ...emptyCart(), summary: {}, ...reply, skus, temporarySkus: [] })
    } else {
      setState({ isInitial: true, isFetchFailed: true })
      // Null means that the session or this version of the app has ended: a retry would not help.
      if (reply !== null) retryLater()
    }
    if (own.isCheckoutWaiting) letCheckoutGoOn()
    for (const resolve of own.onFetched.splice(0)) resolve()
    if (own.hasFetched && isWaiting()) sendNext()
  }

  function showFetched(fetched: ShoppingCart) {
    session.hasFetched = true
    const { localCart, batchSkus } = getState()
    const skus = withChanges(fetched.skus, batchSkus, localCart.skus)
    setState({
      localCart: { ...fetched, skus },
      isInitial: true,
      isFetchFailed: false,
      isInDoubt: false,
    })

    const isGone = ({ guid }: CartSku) => quantityIn(skus, guid) === 0
    // A cart that has lost all its lines was ordered, or emptied on another device.
    const gone = localCart.skus.every(isGone) ? [] : localCart.skus.filter(isGone)
    const resetLines = [...new Set([...session.doubtful, ...gone.map(({ guid }) => String(guid))])]
      .filter((guid) => quantityIn(localCart.skus, guid) !== quantityIn(skus, guid))
      .map((guid): ResetLine => {
        const line = [...skus, ...localCart.skus].find((each) => isSameId(each.guid, guid))
        return {
          name: line?.name,
          sellingSize: line?.sellingSize,
          quantity: quantityIn(skus, guid),
        }
      })
    if (session.openPosts === 0) session.doubtful.clear()
    if (resetLines.length > 0) onChangesLost(resetLines)
  }

  function retryLater() {
    session.retry = setTimeout(() => {
      session.retry = undefined
      session.isFetchAsked = true
      fetchIfDue()
    }, session.retryMs)
    session.retryMs = Math.min(session.retryMs * 2, LONGEST_RETRY_MS)
  }

  function endPause() {
    clearTimeout(session.pause)
    session.pause = undefined
    sendNext()
  }

  return {
    /** Sends the waiting changes once the customer has made no other for `debounceTime`. */
    sendSoon() {
      if (!session.customerId) return
      clearTimeout(session.pause)
      session.pause = setTimeout(endPause, getState().debounceTime)
    },

    /** Sends the waiting changes now, or right after the POST that is under way. */
    sendNow(langId = language) {
      if (!session.customerId || !isWaiting()) return
      language = langId
      endPause()
    },

    /** Fetches the server's cart. Resolves after success and failure alike. */
    async fetch(langId = language) {
      if (!session.customerId) return
      language = langId
      await new Promise<void>((resolve) => {
        session.onFetched.push(resolve)
        session.isFetchAsked = true
        fetchIfDue()
      })
    },

    /**
     * Starts the sync for another customer and drops everything of the former one. A guest has no
     * cart.
     */
    serve(customerId: number | string | undefined) {
      const former = session
      const id = customerId ? String(customerId) : undefined
      if (id === former.customerId) return

      session = newSession(id)
      clearTimeout(former.pause)
      clearTimeout(former.retry)
      former.fetch = undefined
      setState({
        localCart: emptyCart(),
        batchSkus: new Map(),
        isCartLoading: false,
        // The next customer's cart is not fetched yet, so it must not be shown as empty.
        isInitial: false,
        isFetchFailed: false,
        isInDoubt: false,
        isRequestDeleteItemFromCheckOut: false,
        shouldReValidateOnCheckout: false,
      })
      for (const resolve of former.onFetched) resolve()
    },
  }
}

/**
 * The reply to a request, or undefined when it failed or took too long. `onLateEnd` is called when
 * a request ends after that limit.
 */
function endOf<Answer>(request: Promise<Answer>, onLateEnd?: () => void) {
  return new Promise<Answer | undefined>((resolve) => {
    let isLate = false
    const limit = setTimeout(() => {
      isLate = true
      resolve(undefined)
    }, ANSWER_WAIT_MS)
    const end = (answer?: Answer) => {
      clearTimeout(limit)
      if (isLate) onLateEnd?.()
      else resolve(answer)
    }
    request.then(end, () => end())
  })
}
