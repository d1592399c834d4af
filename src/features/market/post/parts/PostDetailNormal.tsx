import { type PostDetailData, postCartTracking } from '../postPage'
import { PostBanners } from './PostBanners'
import { PostDetailSkuFilter, useNarrowedSkus } from './PostDetailSkuFilter'
import { PostProductList } from './PostProductList'
import { PostSorting, type SortingProps } from './PostSorting'

const none: never[] = []

/** The page of a normal post: banners, and products that can be searched, filtered and sorted. */
export function PostDetailNormal({ post, ...sorting }: SortingProps & { post: PostDetailData }) {
  const { banners, categories, skus = none } = post
  const { shown, isFiltering, filter } = useNarrowedSkus(skus)
  return (
    <PostProductList
      post={post}
      rows={shown.map((sku) => ({ kind: 'product', sku }))}
      header={
        <>
          <PostBanners banners={banners} />
          {skus.length > 0 && <PostDetailSkuFilter {...filter} categoryItems={categories} />}
          {shown.length > 0 && <PostSorting {...sorting} totalItem={shown.length} />}
        </>
      }
      AddToCartProps={postCartTracking(post)}
      isFiltering={isFiltering}
      isNothingFound={skus.length > 0}
      hasWayUp
    />
  )
}
