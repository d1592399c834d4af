import { NavigationService } from '../../../core/NavigationService'
import { inPath } from '../../../core/requestAddresses'
import { useRequest, type ServiceFailure } from '../../../core/requests'
import { RouteName } from '../../../core/routes'
import { oms } from '../../../core/services'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getSelectItemPayload } from '../../../engagement/payloads'
import { reportedWithList } from '../../cart/cartTracking'
import type { AddToCartProps } from '../../catalogue/ProductCard'
import type { PromotionRecord } from '../../product/promotions'
import type { Sku } from '../../product/sku'
import type { SizedImage } from '../deviceImages'
import type { PromotionImageRecord } from '../home/PromotionImageList'
import type { PageAction } from '../pageActions'
import { PostType } from '../postTypes'

export interface PostBanner {
  guid?: string
  name?: string
  sizes?: SizedImage[]
  action?: PageAction | null
}

/** A post with everything that its page shows. The fields depend on its type. */
export interface PostDetailData {
  guid?: string
  name?: string
  /** One of `PostType`. A type without its own page is drawn like a normal post. */
  type?: string
  /** The recommendation model that has chosen the products. */
  modelName?: string
  action?: PageAction | null
  brand?: { title?: string; thumbnail?: string }
  image?: { sizes?: SizedImage[]; action?: PageAction | null }
  /** The id of a promo code that the customer can collect here. */
  promoCodeGuid?: string
  banners?: PostBanner[]
  skus?: Sku[]
  highlightSkus?: Sku[]
  /** The categories by which the products can be filtered. */
  categories?: { guid?: string; name?: string }[]
  promotionGUID?: string
  /** The promotion as it applies to a cart without any of its products. */
  promotion?: PromotionRecord | null
  description?: string
  promotionPost?: { promotions?: PromotionImageRecord[] }
}

interface PostRequest {
  postId?: string
  lang?: string
  /** `price:asc` or `price:desc`. Any other value leaves the server's own order. */
  sort?: string
}

export const usePostDetail = (
  enabled = true,
  { postId = '', lang = 'th', sort }: PostRequest = {},
) =>
  useRequest<PostDetailData>(
    enabled &&
      oms.toGet(`content/posts/${inPath(postId)}`, {
        language: lang,
        sort: sort === 'price:asc' || sort === 'price:desc' ? sort : undefined,
      }),
  )

/** True when the post does not exist. After any other failure, it makes sense to try again. */
export const isUnknownPost = (error?: ServiceFailure['error']) => error?.status === 404

export function openPostProduct(post: PostDetailData, sku: Sku) {
  FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.POST_DETAIL, post))
  NavigationService.navigate('ProductDetail', {
    item_id: sku.sellerSkuID,
    item: sku,
    // Name this param: a product page that is already open keeps the old value of any missing one.
    fromPost: undefined,
  })
}

/** Reports the post with each change that its page makes to the cart. */
export function postCartTracking(post: PostDetailData): AddToCartProps {
  const screenName =
    post.type === PostType.POST_HIGHLIGHT_SKU ? RouteName.HIGHTLIGHT : RouteName.POST
  return {
    eventTracking: {
      modelName: post.modelName,
      ...reportedWithList((modelName) => ({ post: { ...post, modelName }, screenName })),
    },
  }
}
