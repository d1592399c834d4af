import { useStrings } from '../../../../state/strings'
import { PostType } from '../../postTypes'
import { postCartTracking, type PostDetailData } from '../postPage'
import { PostDetailBannerSlide } from './PostBanners'
import { PostDetailSkuFilter, useNarrowedSkus } from './PostDetailSkuFilter'
import { PostProductList, type PostRow } from './PostProductList'

const none: never[] = []

/** The highlighted products of a post, each with a large picture. */
export function PostDetailHighlight({ post }: { post: PostDetailData }) {
  const strings = useStrings()
  const { banners, categories, highlightSkus = none } = post
  const { shown, isFiltering, filter } = useNarrowedSkus(highlightSkus)
  const products = shown.map((sku): PostRow => ({ kind: 'premium', sku }))
  return (
    <PostProductList
      post={post}
      rows={
        products.length > 0
          ? [{ kind: 'heading', title: strings.premiumBrandProducts }, ...products]
          : none
      }
      header={
        <>
          <PostDetailBannerSlide isWide items={banners} />
          <PostDetailSkuFilter
            {...filter}
            categoryItems={categories}
            postType={PostType.POST_HIGHLIGHT_SKU}
          />
        </>
      }
      AddToCartProps={postCartTracking(post)}
      isFiltering={isFiltering}
      isNothingFound={highlightSkus.length > 0}
    />
  )
}
