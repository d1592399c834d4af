import { dateTime } from '../core/dates'
import type { ValueOf } from '../core/enumerations'
import { LINK_SCHEME } from '../core/linkRouter'
import { inPath } from '../core/requestAddresses'
import { RouteName } from '../core/routes'

// The types `Reported…` have the fields that events read from a category, a product, a post, and an
// item of the older base API.

type ReportedCategory = {
  slug?: string | null
  parent?: ReportedCategory | null
}

type Amount = number | string | null

type ReportedPrice = { price?: Amount; originalPrice?: Amount }

export type ReportedSku = {
  name?: string | null
  sellerSkuID?: string | number | null
  sellingPrice?: ReportedPrice | null
  promotion?: { guid?: string | null; title?: string | null } | null
  category?: ReportedCategory | null
  quantity?: number | null
}

type ReportedOrderSku = ReportedSku & ReportedPrice

export type ReportedPost = {
  guid?: string | null
  name?: string | null
  type?: string | null
  skus?: readonly ReportedSku[] | null
  /** The model name of the section that shows the post, added by the list. */
  modelName?: string
  /** The position of the post, added by the list. */
  sequence?: number | string
}

type ReportedOldItem = {
  item_id?: string | number | null
  item_name?: string | null
  item_name_key?: string | null
  item_price?: Amount
  product_category_name?: string | null
  item_qty?: Amount
}

type Post = ReportedPost | null | undefined

export type ItemCustomDimensions = {
  is_replacing?: boolean
  is_substitute_sku?: boolean
  /** The product that a substitute replaces. */
  main_sku_id?: string | number | null
  source_page?: string
  item_list_name?: string | null
  item_list_id?: string | null
  has_available_substitute?: boolean | string | null
}

export const ISearchTypes = { suggested: 'Suggested', keyword: 'Keyword' } as const
export const ICoinScreenTypes = {
  t_c: 'T&C',
  popover: 'popover',
  coin: 'coin',
  cart: 'cart',
} as const
export const IRegistrationScreenTypes = {
  select_user_type: 'select_user_type',
  reference_code: 'reference_code',
  user_information: 'user_information',
  create_user_account: 'create_user_account',
  phone_number: 'phone_number',
  otp: 'otp',
  pin_location: 'pin_location',
  address: 'address',
} as const
export const DateFormat = { ISOString: 'YYYY-MM-DDTHH:mm:ss[Z]' } as const
export const ScrollAction = { select_alternative_image: 'select_alternative_image' } as const
export const CollapseActionType = { open: 'open', close: 'close' } as const

type SearchType = ValueOf<typeof ISearchTypes>
export type CoinScreenType = ValueOf<typeof ICoinScreenTypes>
export type RegistrationScreenType = ValueOf<typeof IRegistrationScreenTypes>
export type CollapseAction = ValueOf<typeof CollapseActionType>

const CURRENCY = 'THB'

export const DEEP_LINK_SCHEMA = LINK_SCHEME
export const DEEP_LINK_PATH = { POST: 'post/', ITEM: 'item/', NAVIGATION: 'navigation/' } as const

type Present<Fields> = { [Key in keyof Fields]?: NonNullable<Fields[Key]> }

/** A field whose source is absent is left out, never sent empty. */
function present<Fields extends object>(fields: Fields): Present<Fields> {
  return Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined && value !== null),
  ) as Present<Fields>
}

const asText = (value: string | number | null | undefined) =>
  value === undefined || value === null ? undefined : String(value)

const deepLink = (path: string, value: string) => `${DEEP_LINK_SCHEMA}${path}${inPath(value)}`

export const generateDeepLinkPost = (guid?: string | null) =>
  guid ? deepLink(DEEP_LINK_PATH.POST, guid) : undefined

export const generateDeepLinkProductDetail = (id?: string | number | null) =>
  id ? deepLink(DEEP_LINK_PATH.ITEM, String(id)) : undefined

export const generateDeepLinkScreen = (routeName: string) =>
  routeName ? deepLink(DEEP_LINK_PATH.NAVIGATION, routeName) : ''

const sourcePages: Readonly<Record<string, string | undefined>> = {
  PostDetailPromotion: 'Promotion',
  [RouteName.PRODUCT_CATEGORY]: RouteName.CATEGORIES,
  [RouteName.SEARCH_PRODUCT_RESULT]: RouteName.SEARCH,
  [RouteName.POST_DETAIL]: RouteName.POST,
}

export const mapScreenToSourcePage = (routeName: string) => sourcePages[routeName] ?? routeName

/** The three category levels nearest the root, root first. */
export function transformNestedToFlatCategory(category?: ReportedCategory | null) {
  const slugs: (string | null | undefined)[] = []
  for (let level = category; level; level = level.parent) slugs.unshift(level.slug)
  const [item_category, item_category2, item_category3] = slugs
  return present({ item_category, item_category2, item_category3 })
}

/**
 * The time in the time zone of the device. The "Z" at its end is a fixed letter that the reports
 * expect.
 */
export function convertUTCToPlus7(date?: Date | string | number | null) {
  if (date === undefined || date === null || date === '') return undefined
  const time = dateTime(date)
  return time.isValid() ? time.format(DateFormat.ISOString) : undefined
}

export const getDateISOString = (date: Date | string = new Date()) =>
  dateTime(date).format(DateFormat.ISOString)

export function convertCustomDimensionsItemEvent(dimensions: ItemCustomDimensions) {
  const { is_replacing, is_substitute_sku, has_available_substitute, ...copied } = dimensions
  return {
    is_replacing: String(Boolean(is_replacing)),
    is_substitute_sku: String(Boolean(is_substitute_sku)),
    ...present({
      ...copied,
      has_available_substitute:
        typeof has_available_substitute === 'boolean'
          ? String(has_available_substitute)
          : undefined,
    }),
  }
}

const saving = (price?: ReportedPrice | null) =>
  Number(price?.originalPrice ?? 0) - Number(price?.price ?? 0)

export function convertSkuToItemEvent(
  sku: ReportedSku,
  quantity?: number,
  dimensions?: ItemCustomDimensions,
) {
  return {
    ...present({
      item_name: sku.name,
      item_id: asText(sku.sellerSkuID),
      promotion_id: sku.promotion?.guid,
      promotion_name: sku.promotion?.title,
      quantity,
    }),
    price: sku.sellingPrice?.price ?? 0,
    discount: saving(sku.sellingPrice),
    ...transformNestedToFlatCategory(sku.category),
    ...(dimensions && convertCustomDimensionsItemEvent(dimensions)),
  }
}

export function convertSkuToItemCartEvent(sku: ReportedSku) {
  return {
    ...present({
      item_name: sku.name,
      item_id: asText(sku.sellerSkuID),
      quantity: sku.quantity,
    }),
    price: sku.sellingPrice?.price ?? 0,
    discount: saving(sku.sellingPrice),
    ...transformNestedToFlatCategory(sku.category),
  }
}

export const convertCartSkusToItemsEvent = (skus: readonly ReportedSku[]) =>
  skus.map(convertSkuToItemCartEvent)

/** An order line has its price either in `sellingPrice` or on itself. */
export function convertOrderSkuToItemEvent(sku: ReportedOrderSku) {
  const price =
    sku.sellingPrice && Object.keys(sku.sellingPrice).length > 0 ? sku.sellingPrice : sku
  return {
    ...present({
      item_name: sku.name,
      item_id: asText(sku.sellerSkuID),
      price: price.price,
      quantity: sku.quantity,
    }),
    discount: saving(price),
    ...transformNestedToFlatCategory(sku.category),
  }
}

function oldItemEvent(item: ReportedOldItem, quantity?: number, dimensions?: ItemCustomDimensions) {
  return {
    ...present({
      item_name: item.item_name_key || item.item_name,
      item_id: asText(item.item_id),
      price: item.item_price,
      quantity,
      item_category: item.product_category_name,
    }),
    ...(dimensions && convertCustomDimensionsItemEvent(dimensions)),
  }
}

const isPost = (post: Post): post is ReportedPost => Boolean(post && Object.keys(post).length > 0)

/** The post fields that most events carry; none at all for a post without a guid. */
export const getPostPayload = (post: Post) =>
  isPost(post) && post.guid
    ? present({ post_guid: post.guid, post_name: post.name, post_type: post.type })
    : {}

export const getClickPagePostNormalPayload = getPostPayload

const itemList = (post: Post) =>
  isPost(post) ? present({ item_list_name: post.name, item_list_id: post.guid }) : {}

const itemDimensions = (
  post: Post,
  screenName?: string,
  own?: ItemCustomDimensions,
): ItemCustomDimensions => ({
  ...own,
  ...(screenName && { source_page: mapScreenToSourcePage(screenName) }),
  ...itemList(post),
})

export const getNormalActionPayload = (
  sku: ReportedSku,
  quantity?: number,
  dimensions?: ItemCustomDimensions,
) => ({
  currency: CURRENCY,
  ...present({ value: sku.sellingPrice?.price }),
  items: [convertSkuToItemEvent(sku, quantity, dimensions)],
})

/**
 * `position` is not used: lists also pass the position of a post, but these events do not contain
 * it.
 */
export function getAddToCartPayload(
  sku: ReportedSku,
  quantity: number,
  post?: Post,
  position?: number | string,
  screenName = '',
  customDimensions?: ItemCustomDimensions,
) {
  const source_page = mapScreenToSourcePage(screenName)
  return {
    ...getNormalActionPayload(sku, quantity, {
      ...customDimensions,
      source_page,
      ...itemList(post),
    }),
    ...getPostPayload(post),
    source_page,
    screen_name: source_page,
  }
}

export const getRemoveFromCartPayload = getAddToCartPayload

export const getViewItemPayload = (
  sku: ReportedSku,
  post?: Post,
  customDimensions?: ItemCustomDimensions,
) => ({
  ...getNormalActionPayload(sku, undefined, customDimensions),
  ...(isPost(post) &&
    present({ post_name: post.name, post_model: post.modelName, post_type: post.type })),
})

export const getSelectItemPayload = (
  sku: ReportedSku,
  screenName?: string,
  post?: Post,
  position?: number | string,
  modelName?: string,
) => ({
  items: [convertSkuToItemEvent(sku, undefined, itemDimensions(post, screenName))],
  ...getPostPayload(post),
  ...itemList(post),
})

export const getSelectItemFromOldServicePayload = (
  item: ReportedOldItem,
  quantity?: number,
  screenName?: string,
  post?: Post,
) => ({
  items: [oldItemEvent(item, quantity, itemDimensions(post, screenName))],
  ...itemList(post),
})

export const getViewItemListPayload = (list: {
  post?: Post
  skus: readonly ReportedSku[]
  position?: number | string
  modelName?: string
  screenName?: string
  customDimensions?: ItemCustomDimensions
}) => ({
  items: list.skus.map((sku) =>
    convertSkuToItemEvent(
      sku,
      undefined,
      itemDimensions(list.post, list.screenName, list.customDimensions),
    ),
  ),
  ...getPostPayload(list.post),
})

export const getViewCartActionPayload = (skus: readonly ReportedSku[], total: number) => ({
  currency: CURRENCY,
  value: total,
  items: convertCartSkusToItemsEvent(skus),
})

export const getViewCartPayload = getViewCartActionPayload

export const getClickConfirmedCartPayload = (skus: readonly ReportedOrderSku[]) => ({
  items: skus.map(convertOrderSkuToItemEvent),
})

export const getSelectPromotionPayload = (
  post: ReportedPost,
  position?: number | string,
  modelName?: string,
) => ({
  ...present({ promotion_id: post.guid, promotion_name: post.name, creative_name: post.type }),
  ...getPostPayload(post),
})

export const getViewPromotionPayload = (
  post: ReportedPost,
  position?: number | string,
  screenName?: string,
) => ({
  ...present({
    location_id: asText(position),
    promotion_id: post.guid,
    promotion_name: post.name,
  }),
  items: (post.skus ?? []).map((sku) =>
    convertSkuToItemEvent(sku, undefined, itemDimensions(post, screenName)),
  ),
  ...getPostPayload(post),
})

export const getCheckOutPayload = (order: {
  poId?: string | number | null
  totalValue?: number | null
  vat?: number | null
  shippingCost?: number | null
  coupon?: string | null
  items: readonly ReportedOrderSku[]
  deliveryTimeSlot?: { start?: string | null; end?: string | null } | null
  boxType?: string | null
  note?: string | null
  serviceFee?: number | null
}) => ({
  currency: CURRENCY,
  items: order.items.map(convertOrderSkuToItemEvent),
  ...present({
    transaction_id: order.poId,
    value: order.totalValue,
    tax: order.vat,
    shipping: order.shippingCost,
    coupon: order.coupon || undefined,
    delivery_time_slot_start: convertUTCToPlus7(order.deliveryTimeSlot?.start),
    delivery_time_slot_end: convertUTCToPlus7(order.deliveryTimeSlot?.end),
    box_type: order.boxType,
    note: order.note || undefined,
    service_fee: order.serviceFee,
  }),
})

const purchase = <Item>(
  transaction_id: string | number,
  value: number,
  tax: number,
  shipping: number,
  coupon: string | undefined,
  items: Item[],
) => ({
  ...present({ transaction_id, value, tax, shipping, coupon }),
  currency: CURRENCY,
  items,
})

export const getPurchaseOrdersPayload = (
  transactionId: string | number,
  value: number,
  tax: number,
  shipping: number,
  coupon: string | undefined,
  skus: readonly ReportedOrderSku[],
) => purchase(transactionId, value, tax, shipping, coupon, skus.map(convertOrderSkuToItemEvent))

export const getPurchaseOrdersOldServicePayload = (
  transactionId: string | number,
  value: number,
  tax: number,
  shipping: number,
  coupon: string | undefined,
  items: readonly ReportedOldItem[],
) =>
  purchase(
    transactionId,
    value,
    tax,
    shipping,
    coupon,
    items.map((item) => oldItemEvent(item, Number(item.item_qty ?? 0))),
  )

export const getAddToCartOldServicePayload = (
  item: ReportedOldItem,
  quantity: number,
  value: number,
) => ({ currency: CURRENCY, value, items: [oldItemEvent(item, quantity)] })

export const getRemoveFromCartOldServicePayload = getAddToCartOldServicePayload

export const getViewCartOldServicePayload = (items: readonly ReportedOldItem[], total: number) => ({
  currency: CURRENCY,
  value: total,
  items: items.map((item) => oldItemEvent(item, Number(item.item_qty ?? 0))),
})

export const getSelectContentPayload = (
  parent?: ReportedCategory | null,
  child?: ReportedCategory | null,
  post?: Post,
) => ({
  ...present({ item_category: parent?.slug, item_category2: child?.slug }),
  ...getPostPayload(post),
})

export const getPromoCodePayload = (
  post: Post,
  buttonStatus: string,
  promoCodeId?: string | number | null,
  promoCodeName?: string | null,
) =>
  present({
    promo_code_id: promoCodeId,
    promo_code_name: promoCodeName,
    button_status: buttonStatus,
    post_guid: post?.guid,
    post_name: post?.name,
    post_link: generateDeepLinkPost(post?.guid),
  })

type EventLabel = { event_category: string; event_label: string }
type ValuedLabel = EventLabel & { value?: string | number }

export const getClickEventPayload = (event: ValuedLabel, { page }: { page?: string }) =>
  present({ ...event, page })

export const getScrollEventPayload = getClickEventPayload

export const getClickLinkEventPayload = (
  event: ValuedLabel,
  link: { link_from?: string; link_text?: string; link_to?: string },
) => present({ ...event, ...link })

export const getPromotionTriggerPayload = (
  event: EventLabel,
  promotion: {
    custom_dimensions?: object
    promotion_id?: string | null
    promotion_name?: string | null
    items?: readonly object[]
  },
) => present({ ...event, ...promotion })

export const getClickSeeMorePromotionPayload = ({
  event,
  dimensions,
}: {
  event: EventLabel
  dimensions?: object
}) => present({ ...event, custom_dimensions: dimensions })

export const getSearchPayload = (search_type: SearchType, search_term: string) => ({
  search_type,
  search_term,
})

export const getSuggestSearchPayload = (suggestion_search: string) => ({ suggestion_search })

export const getCoinCollectNowPayload = (content: CoinScreenType) => ({ content })

export const getViewPreRegistrationPayload = (content: RegistrationScreenType) => ({ content })

export const getSwipeAlternativePhotoEventPayload = (photo_amount: number) => ({ photo_amount })

/** The fields of an event that reports a post as a promotion. */
export const transformToSelectPromotionEvent = (post: ReportedPost) =>
  present({
    promotion_sequence: post.sequence === undefined ? undefined : Number(post.sequence),
    creative_name: post.modelName,
    promotion_id: post.guid,
    promotion_name: post.name,
    promotion_type: post.type,
  })

export const getSwipePostItemListEventPayload = transformToSelectPromotionEvent

const SIMILAR_ITEMS = 'RECSYS_ITEM'

export const getSwipeSimilarItemsEventPayload = (post: ReportedPost) =>
  present({
    promotion_id: SIMILAR_ITEMS,
    promotion_name: post.name,
    creative_name: post.modelName,
    promotion_type: SIMILAR_ITEMS,
  })

type ItemEvents = { items: readonly object[] }

export type ActionEventPayload = ReturnType<typeof getAddToCartPayload>
export type ViewItemEventPayload = ReturnType<typeof getViewItemPayload> | ActionEventPayload
export type SelectItemEventPayload =
  ReturnType<typeof getSelectItemPayload> | ReturnType<typeof getSelectItemFromOldServicePayload>
export type ItemListEventPayload = ItemEvents & {
  action?: string
  post_guid?: string
  post_name?: string
  post_type?: string
}
export type ViewCartEventPayload = ReturnType<typeof getViewCartPayload>
export type SelectPromotionEventPayload = ReturnType<typeof getSelectPromotionPayload>
export type PromotionEventPayload = ReturnType<typeof getViewPromotionPayload>
export type CheckoutEventPayload = ReturnType<typeof getCheckOutPayload>
export type PurchaseEventPayload = ItemEvents & { currency: string }
export type PromoCodeEventPayload = ReturnType<typeof getPromoCodePayload>
export type ClickEventPayload = ReturnType<typeof getClickEventPayload>
export type ClickLinkEventPayload = ReturnType<typeof getClickLinkEventPayload>
export type PromotionTriggerEventPayload = ReturnType<typeof getPromotionTriggerPayload>
export type SeeMorePromotionEventPayload = ReturnType<typeof getClickSeeMorePromotionPayload>
export type SearchEventPayload = ReturnType<typeof getSearchPayload>
export type PostPromotionEvent = ReturnType<typeof transformToSelectPromotionEvent>
