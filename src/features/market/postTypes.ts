/** The kinds of posts; each value equals its name. */
export const PostType = {
  POST_IMAGE: 'POST_IMAGE',
  POST_SPECIAL: 'POST_SPECIAL',
  POST_NORMAL: 'POST_NORMAL',
  POST_MINI: 'POST_MINI',
  POST_CATEGORY: 'POST_CATEGORY',
  POST_BANNER: 'POST_BANNER',
  POST_PREMIUM_BRAND: 'POST_PREMIUM_BRAND',
  POST_SIMILAR: 'POST_SIMILAR',
  POST_PROMOTION: 'POST_PROMOTION',
  POST_PROMOTIONS: 'POST_PROMOTIONS',
  POST_HIGHLIGHT_SKU: 'POST_HIGHLIGHT_SKU',
  POST_BRAND: 'POST_BRAND',
  POST_BRAND_HIGHLIGHT: 'POST_BRAND_HIGHLIGHT',
  POST_HOT_DEAL: 'POST_HOT_DEAL',
  PRE_SEARCH: 'PRE_SEARCH',
  /** The products that the cart recommends. */
  RECSYS_CHECKOUT: 'RECSYS_CHECKOUT',
} as const
export type PostType = (typeof PostType)[keyof typeof PostType]

/** The pre-search sections of the search box. */
export const PreSearchType = {
  UP_SELL: 'UPSELL',
  CROSS_SELL_BY_CATE: 'CROSS_SELL_BY_CATE',
  CROSS_SELL_BY_ITEM: 'CROSS_SELL_BY_ITEM',
} as const
export type PreSearchType = (typeof PreSearchType)[keyof typeof PreSearchType]
