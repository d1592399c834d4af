import { MoEProperties, type MoEGeoLocation } from '../platform/engagement'
import type { UserRecord } from '../state/auths'
import { MoEngageService } from './MoEngageService'
import {
  generateDeepLinkScreen,
  transformNestedToFlatCategory,
  transformToSelectPromotionEvent,
  type ReportedPost,
  type ReportedSku,
} from './payloads'

export { transformToSelectPromotionEvent }
export const transformToSelectContentEvent = transformToSelectPromotionEvent

const CURRENCY = 'THB'

type ReportedCart = {
  skus?: readonly ReportedSku[] | null
  summary?: { total?: number | null } | null
}
type ReportedOrder = {
  guid?: string | null
  summary?: { grandTotal?: number | null; shippingCost?: number | null } | null
  promoCode?: { code?: string | null } | null
  skus?: readonly ReportedSku[] | null
}
type ReportedInvoice = { inv_running_number?: string | null; grand_total?: number | null }
type ReportedPayments = { data?: { payments?: { items?: ReportedInvoice[] } } }
type ReportedCharge = { guid?: string | null; amount?: number | null; createdAt?: string | null }

const mapSkuToItems = (sku: ReportedSku) => ({
  item_id: String(sku.sellerSkuID ?? ''),
  price: sku.sellingPrice?.price,
  quantity: sku.quantity || 1,
  discount: Number(sku.sellingPrice?.originalPrice) - Number(sku.sellingPrice?.price) || 0,
  item_category: undefined,
  item_category2: undefined,
  item_category3: undefined,
  ...transformNestedToFlatCategory(sku.category),
})

type Item = ReturnType<typeof mapSkuToItems>

/**
 * The engagement service takes products as one list for each field, and the same lists again as
 * texts.
 */
export function mapSkuToMoengageItem(skus?: readonly ReportedSku[] | null) {
  const items = (skus ?? []).map(mapSkuToItems)
  const list = <Field extends keyof Item>(field: Field) => items.map((item) => item[field])
  const lists = {
    item_id: list('item_id'),
    discount: list('discount'),
    price: list('price'),
    quantity: list('quantity'),
    item_category: list('item_category'),
    item_category2: list('item_category2'),
    item_category3: list('item_category3'),
  }
  return {
    ...lists,
    tmp_item_id: lists.item_id.join(),
    tmp_price: lists.price.join(),
    tmp_quantity: lists.quantity.join(),
    tmp_discount: lists.discount.join(),
    tmp_item_category: lists.item_category.join(),
    tmp_item_category2: lists.item_category2.join(),
    tmp_item_category3: lists.item_category3.join(),
  }
}

export const transformToLoginEvent = (user: UserRecord) => ({
  user_id: String(user.user_id),
  email: user.email,
})

export const transformToScreenViewEvent = (routeName: string) => ({
  screen_name: routeName,
  deep_link: generateDeepLinkScreen(routeName),
})

export const transformToSearchEvent = (search_term: string, search_type: string) => ({
  search_term,
  search_type,
})

export const transformToSearchViewEvent = (
  search_term: string,
  search_type: string | undefined,
  { totalRecord }: { totalRecord?: number },
) => ({ search_term, search_type, total_search_items: totalRecord })

export const transformToViewPromotionEvent = (post?: ReportedPost | null) => ({
  creative_name: post?.modelName,
  promotion_id: post?.guid,
  promotion_name: post?.name,
  promotion_type: post?.type,
})

export const transformToAddToCartEvent = (sku: ReportedSku, post?: ReportedPost | null) => ({
  ...transformToViewPromotionEvent(post),
  ...mapSkuToMoengageItem([sku]),
})

export const transformToViewCart = (cart: ReportedCart) => ({
  value: cart.summary?.total,
  currency: CURRENCY,
  ...mapSkuToMoengageItem(cart.skus),
})

export const transformToBeginCheckout = transformToViewCart

export const transformToViewItemEvent = (skus: readonly ReportedSku[]) => ({
  value: skus[0]?.sellingPrice?.price,
  ...mapSkuToMoengageItem(skus),
})

export const transformToSelectItemEvent = (post: ReportedPost, sku: ReportedSku) => ({
  ...transformToSelectPromotionEvent(post),
  ...mapSkuToMoengageItem([sku]),
})

export const transformToSelectCategoryEvent = (category: {
  guid?: string | null
  name?: string | null
}) => ({ content_type: 'category', content_id: category.guid, content_name: category.name })

export const transformToCheckoutCompleted = ({ orders }: { orders?: readonly ReportedOrder[] }) =>
  (orders ?? []).map((order) => ({
    value: order.summary?.grandTotal,
    currency: CURRENCY,
    coupon: order.promoCode?.code,
    shipping: order.summary?.shippingCost,
    order_guid: order.guid,
    ...mapSkuToMoengageItem(order.skus),
  }))

export const transformToPurchaseMethodEvent = (reply: ReportedPayments) =>
  (reply.data?.payments?.items ?? []).map((invoice) => ({
    currency: CURRENCY,
    transaction_id: invoice.inv_running_number,
    value: invoice.grand_total,
  }))

export const transformChargeOmiseToPurchased = (charge: ReportedCharge, method: string) => ({
  transaction_id: charge.guid,
  value: charge.amount,
  createdAt: charge.createdAt,
  method,
})

export const transformToSelectPaymentMethodEvent = (method: string) => ({ method })

export const transformToRegistrationEvent = (user: UserRecord) => ({
  ...transformToLoginEvent(user),
  is_end_user: user.is_end_user,
})

/** Turns a record into the SDK's own form. `special` names the fields that are dates or places. */
export function createMoEngageProperties(
  record: object,
  special: { date?: string[]; location?: string[] } = {},
) {
  const properties = new MoEProperties()
  for (const [name, value] of Object.entries(record)) {
    if (special.date?.includes(name)) properties.addDateAttribute(name, value as string)
    else if (special.location?.includes(name))
      properties.addLocationAttribute(name, value as MoEGeoLocation)
    else properties.addAttribute(name, value)
  }
  return properties
}

const track = (name: string, record: object) =>
  MoEngageService.trackEvent(name, createMoEngageProperties(record))

/** An event that is sent once for each record that its transformer makes. */
const sends =
  <Source extends unknown[]>(name: string, transform: (...source: Source) => object | object[]) =>
  (...source: Source) =>
    [transform(...source)].flat().forEach((record) => track(name, record))

/** Tells the engagement service what customers do. Each function takes the app's own records. */
export const MoEngageEventTracker = {
  trackEvent: MoEngageService.trackEvent,
  login: sends('login', transformToLoginEvent),
  screenView: sends('screen_view', transformToScreenViewEvent),
  search: sends('search', transformToSearchEvent),
  viewSearchResult: sends('view_search_result', transformToSearchViewEvent),
  addToCart: sends('add_to_cart', transformToAddToCartEvent),
  removeFromCart: sends('remove_from_cart', transformToAddToCartEvent),
  viewCart: sends('view_cart', transformToViewCart),
  viewItem: sends('view_item', transformToViewItemEvent),
  selectItem: sends('select_item', transformToSelectItemEvent),
  selectCategoryContent: sends('select_content', transformToSelectCategoryEvent),
  selectPromotion: sends('select_promotion', transformToSelectPromotionEvent),
  viewPromotion: sends('view_promotion', transformToViewPromotionEvent),
  beingCheckout: sends('begin_checkout', transformToBeginCheckout),
  checkoutCompleted: sends('checkout_completed', transformToCheckoutCompleted),
  beingPurchase: sends('begin_purchase', transformToPurchaseMethodEvent),
  purchased: sends('purchase', transformChargeOmiseToPurchased),
  selectPaymentMethod: sends('select_payment_method', transformToSelectPaymentMethodEvent),
  registrationCompleted: sends('registration_completed', transformToRegistrationEvent),
}
