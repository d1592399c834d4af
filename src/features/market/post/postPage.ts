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

/** A post with all that its page shows. Which fields are there depends on its type. */
export interface PostDetailData {
  guid?: string
  name?: string
  /** One of `PostType`; those without a page of their own look like a normal post. */
  type?: string
  /** The model that chose the products. */
  modelName?: string
  action?: PageAction | null
  brand?: { title?: string; thumbnail?: string }
  image?: { sizes?: SizedImage[]; action?: PageAction | null }
  /** A code that the customer can collect here. */
  promoCodeGuid?: string
  banners?: PostBanner[]
  skus?: Sku[]
  highlightSkus?: Sku[]
  /** What the products can be narrowed to. */
  categories?: { guid?: string; name?: string }[]
  promotionGUID?: string
  /** The promotion as it stands for a cart without its products. */
  promotion?: PromotionRecord | null
  description?: string
  promotionPost?: { promotions?: PromotionImageRecord[] }
}

interface PostRequest {
  postId?: string
  lang?: string
  /** Without one of these two the server's own order holds. */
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

/** The server has no such post; after any other failure it is worth trying again. */
export const isUnknownPost = (error?: ServiceFailure['error']) => error?.status === 404

export function openPostProduct(post: PostDetailData, sku: Sku) {
  FirebaseAnalytics.logSelectItem(getSelectItemPayload(sku, RouteName.POST_DETAIL, post))
  NavigationService.navigate('ProductDetail', {
    item_id: sku.sellerSkuID,
    item: sku,
    // The open page of a product keeps what it is not told.
    fromPost: undefined,
  })
}

/** What goes in and out of the cart on the page of a post is reported with the post. */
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
