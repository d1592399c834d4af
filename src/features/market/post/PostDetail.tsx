import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'

import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { palette } from '../../../components/Shared/tokens'
import { RouteName, type ScreenProps } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { getViewPromotionPayload } from '../../../engagement/payloads'
import { useLanguage } from '../../../state/strings'
import { useCartStore } from '../../cart/cartStore'
import { ProductNotFound } from '../../catalogue/ProductNotFound'
import { SearchCartButtons } from '../../catalogue/SearchCartButtons'
import { sortingOptions, type SortingValue } from '../../catalogue/SortingPriceSelectField'
import { PostType } from '../postTypes'
import { PostDetailBrand } from './parts/PostDetailBrand'
import { PostDetailHighlight } from './parts/PostDetailHighlight'
import { PostDetailImage, PostImageFooter } from './parts/PostDetailImage'
import { PostDetailNormal } from './parts/PostDetailNormal'
import { PostDetailPromotion } from './parts/PostDetailPromotion'
import type { SortingProps } from './parts/PostSorting'
import { isUnknownPost, usePostDetail, type PostDetailData } from './postPage'

/** The page of a post. The key resets it when a post opens another one on the same screen. */
export function PostDetail(props: ScreenProps<'PostDetail'>) {
  return <Post key={props.route.params.postId} {...props} />
}

const sortTexts: Record<SortingValue, string> = {
  RELEVANCE: 'price:relevance',
  PRICE_ASC: 'price:asc',
  PRICE_DESC: 'price:desc',
}

function Post({ navigation, route }: ScreenProps<'PostDetail'>) {
  const { postId } = route.params
  const lang = useLanguage()
  const [sortValue, setSortValue] = useState<SortingValue>(sortingOptions[0].value)
  const request = usePostDetail(Boolean(postId), { postId, lang, sort: sortTexts[sortValue] })
  const [lastPost, setLastPost] = useState(request.data)
  if (request.data && request.data !== lastPost) setLastPost(request.data)
  // While the products load in another order, keep the last post, so that the filters stay as they
  // are.
  const post = request.data ?? (request.isLoading ? lastPost : undefined)

  // The add buttons and the promotion's progress depend on the cart.
  const fetchCart = useEffectEvent(() => void useCartStore.getState().fetchCart(lang))
  useEffect(() => fetchCart(), [])

  useEffect(() => {
    if (!post) return
    FirebaseAnalytics.logViewPromotion(
      getViewPromotionPayload(post, undefined, RouteName.POST_DETAIL),
    )
    MoEngageEventTracker.viewPromotion(post)
  }, [post])

  const title = post?.type === PostType.POST_BRAND ? post.brand?.title : post?.name
  return (
    <ScreenContainer
      disableScrollView
      headerComponent={
        <ScreenHeader
          navigation={navigation}
          centerComponent={{ text: title ?? '' }}
          rightComponent={<SearchCartButtons navigation={navigation} />}
        />
      }
      footerComponent={post?.type === PostType.POST_IMAGE && <PostImageFooter post={post} />}
      style={styles.screen}
    >
      {post && <PostDetailContent post={post} sortValue={sortValue} onChange={setSortValue} />}
      {request.data ? null : request.isLoading ? (
        <ContentLoading style={post && styles.cover} />
      ) : !postId || isUnknownPost(request.error) ? (
        <ProductNotFound />
      ) : (
        <TryAgain onPress={request.revalidate} />
      )}
    </ScreenContainer>
  )
}

function PostDetailContent({ post, ...sorting }: SortingProps & { post: PostDetailData }) {
  switch (post.type) {
    case PostType.POST_IMAGE:
      return <PostDetailImage post={post} />
    case PostType.POST_PROMOTION:
      return <PostDetailPromotion post={post} {...sorting} />
    case PostType.POST_BRAND:
      return <PostDetailBrand post={post} />
    case PostType.POST_HIGHLIGHT_SKU:
      return <PostDetailHighlight post={post} />
    default:
      return <PostDetailNormal post={post} {...sorting} />
  }
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: palette.white },
})
