// Words that the back office uses in contents and products.

const imageSizeType = { DESKTOP: 'DESKTOP', TABLET: 'TABLET', MOBILE: 'MOBILE' } as const

export const productConfig = {
  visibilityScope: { PUBLIC: 'PUBLIC' },
  postSectionType: { NORMAL: 'NORMAL', SPECIAL: 'SPECIAL', MINI: 'MINI' },
} as const

export const pageActionConfig = {
  TYPE: {
    INTERNAL_LINK: 'INTERNAL_LINK',
    EXTERNAL_LINK: 'EXTERNAL_LINK',
    SCROLL_TO: 'SCROLL_TO',
  },
  TARGET: {
    SECTION: 'SECTION',
    PAGE: 'PAGE',
    POST: 'POST',
    SKU: 'SKU',
    CATEGORY: 'CATEGORY',
    URL: 'URL',
    PREMIUM_BRAND: 'PREMIUM_BRAND',
  },
} as const

export const postConfig = {
  imageSizeType,
  postType: {
    POST_IMAGE: 'POST_IMAGE',
    POST_SPECIAL: 'POST_SPECIAL',
    POST_NORMAL: 'POST_NORMAL',
    POST_MINI: 'POST_MINI',
    POST_CATEGORY: 'POST_CATEGORY',
    POST_BANNER: 'POST_BANNER',
    POST_PREMIUM_BRAND: 'POST_PREMIUM_BRAND',
    POST_SIMILAR: 'POST_SIMILAR',
    RECSYS_CHECKOUT: 'RECSYS_CHECKOUT',
  },
} as const

export const postDetailConfig = {
  bannerSizeType: imageSizeType,
  searchFilterKey: { NAME: 'name' },
} as const

export const postPremiumBrandConfig = { imageSizeType } as const
