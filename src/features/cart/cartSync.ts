import type { StoreApi } from 'zustand'

import { isSameId } from '../../core/values'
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
  /** Changes were not saved or not taken, and the customer has just seen them disappear. */
  onChangesLost: (lines: ResetLine[]) => void
}

/** A product whose last change does not hold, and how much of it is in the cart now. */
export type ResetLine = Pick<CartSku, 'name' | 'quantity'>

const FIRST_RETRY_MS = 5_000
const LONGEST_RETRY_MS = 60_000

type Timer = ReturnType<typeof setTimeout>

/** What is under way for one customer. The next one begins with a new session. */
interface Session {
  customerId?: string
  /** Runs until the customer has paused. */
  pause?: Timer
  isPosting: boolean
  /** POSTs that have not ended, also those that were given up. */
  openPosts: number
  /** Guids of products whose changes may have been lost, have arrived late or were not taken. */
  doubtful: Set<string>
  /** The server's cart has come at least once. Changes wait for it, since they step from it. */
  hasFetched: boolean
  /** The lines in the server's last answer to changes, until the next fetch. */
  answered?: CartSku[]
  /** A removal of the checkout failed: it goes on as soon as a fetch has ended. */
  isCheckoutWaiting: boolean
  /** Names the one fetch whose answer counts. */
  fetch?: object
  /** The cart is to be fetched as soon as no POST is under way. */
  isFetchAsked: boolean
  /** The cart is to be fetched as soon as no change waits either. */
  isFetchOwed: boolean
  retry?: Timer
  retryMs: number
  /** Those who wait for a fetch to end. */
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
 * - Changes go out in batches, one POST at a time, and never twice: nobody knows whether a failed
 *   one arrived.
 * - Whenever the two sides may differ and nothing waits to be sent, the server's cart is fetched. It
 *   is right, but for changes that it has not been sent yet.
 * - A fetch that a POST has crossed says nothing and is made again.
 */
export function createCartSync({ cart, server, onChangesLost }: Surroundings) {
  const { getState, setState } = cart
  let session = newSession()
  let language: string | undefined

  const isWaiting = () => getState().batchSkus.size > 0

  /** Whenever a POST has ended or the customer has paused. */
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
      // Its answer may be from before these changes or from after them.
      own.fetch = undefined
      own.isFetchAsked = true
    }
    setState({ batchSkus: new Map(), isCartLoading: true })

    // Nobody knows what has become of these changes, nor of the cart.
    const doubt = () => {
      for (const { guid } of skus) session.doubtful.add(guid)
      session.isFetchOwed = true
      setState({ isInDoubt: true })
    }
    // They may arrive when they have been given up, or when the customer has left and come back.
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
      // Such as of a product that is not sold any more.
      for (const { guid, quantity } of skus) {
        if (quantityIn(temporarySkus, guid) !== quantity) own.doubtful.add(guid)
      }
      own.answered = temporarySkus
      setState(({ localCart }) => ({
        // What an answer leaves out is over, such as the last promotion.
        localCart: { ...emptyCart(), summary: {}, ...reply, skus: localCart.skus, temporarySkus },
      }))
    }
    sendNext()
  }

  /**
   * The quantity that the customer sees in place of a step. Systems send a request again by
   * themselves when its connection breaks, and a step that arrives twice would double the order.
   */
  function asQuantity({ guid }: CartSkuChange): CartSkuChange {
    return { guid, action: 'REPLACE', quantity: quantityIn(getState().localCart.skus, guid) }
  }

  /** It validates the cart as it is now. If it has removed something more, the answer to that counts. */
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
    // Only a real answer carries the time at which it came.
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
      // Null says that the session or this version of the app has ended: asking again is no use.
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

    const resetLines = [...session.doubtful]
      .filter((guid) => quantityIn(localCart.skus, guid) !== quantityIn(skus, guid))
      .map((guid): ResetLine => {
        const line = [...skus, ...localCart.skus].find((each) => isSameId(each.guid, guid))
        return { name: line?.name, quantity: quantityIn(skus, guid) }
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
    /** Sends the waiting changes once the customer has made no other for a moment. */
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

    /** Brings the server's cart; resolves once it is there or could not be had. */
    async fetch(langId = language) {
      if (!session.customerId) return
      language = langId
      await new Promise<void>((resolve) => {
        session.onFetched.push(resolve)
        session.isFetchAsked = true
        fetchIfDue()
      })
    },

    /** Drops all that belongs to the former customer; a guest has no cart. */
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
        // Nobody has seen the next customer's cart yet, so it is not an empty one.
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
 * The answer of a request, or nothing when it failed or took too long. `onLateEnd` tells when one
 * that took too long has ended after all.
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
