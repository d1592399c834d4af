import { FirebaseAnalytics } from '../../engagement/analytics'
import { MoEngageEventTracker } from '../../engagement/eventTracker'
import {
  getAddToCartPayload,
  getRemoveFromCartPayload,
  type ItemCustomDimensions,
  type ReportedPost,
} from '../../engagement/payloads'
import type { Sku } from '../product/sku'

interface CartChange {
  sku: Sku
  /** Units added; negative when units were removed. */
  difference: number
  /** The post or list that offered the product. */
  post?: ReportedPost
  position?: number
  screenName?: string
  customDimensions?: ItemCustomDimensions
  /** Reports the post to the marketing service, too. */
  isPostForMarketing?: boolean
}

/** Reports that a customer put units of a product into the cart, or took some out. */
export function trackCartChange({
  sku,
  difference,
  post,
  position,
  screenName,
  customDimensions,
  isPostForMarketing = false,
}: CartChange) {
  if (difference === 0) return
  const quantity = Math.abs(difference)
  const changed = { ...sku, quantity }
  const marketingPost = isPostForMarketing ? post : undefined

  if (difference > 0) {
    FirebaseAnalytics.logAddToCart(
      getAddToCartPayload(sku, quantity, post, position, screenName, customDimensions),
    )
    MoEngageEventTracker.addToCart(changed, marketingPost)
  } else {
    FirebaseAnalytics.logRemoveFromCart(
      getRemoveFromCartPayload(sku, quantity, post, position, screenName, customDimensions),
    )
    MoEngageEventTracker.removeFromCart(changed, marketingPost)
  }
}

/**
 * The `eventTracking` of add buttons in a list, so that cart changes are reported together with the
 * list. `describe` returns the list; it gets the name of the model that chose the product.
 */
export function reportedWithList(
  describe: (modelName?: string) => Pick<CartChange, 'post' | 'position' | 'screenName'>,
) {
  const track = (sku: Sku, difference: number, modelName?: string) =>
    trackCartChange({ sku, difference, ...describe(modelName), isPostForMarketing: true })
  return {
    isLogFromTopLevel: true,
    addToCartCallBack: track,
    removeFromCartCallBack: (sku: Sku, units: number, modelName?: string) =>
      track(sku, -units, modelName),
  }
}
