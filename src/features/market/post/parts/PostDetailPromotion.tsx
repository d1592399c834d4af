import { StyleSheet, View } from 'react-native'

import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../../components/Shared/tokens'
import { isEmptyObject } from '../../../../core/serverValues'
import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { useStrings } from '../../../../state/strings'
import { useCartStore } from '../../../cart/cartStore'
import { PromotionItem } from '../../../cart/PromotionItem'
import { PromotionStatus } from '../../../product/promotions'
import { PromotionImageList, type PromotionImageRecord } from '../../home/PromotionImageList'
import { openPageAction } from '../../pageActions'
import { PostType } from '../../postTypes'
import type { PostDetailData } from '../postPage'
import { PostProductList } from './PostProductList'
import { PostSorting, type SortingProps } from './PostSorting'

/** The page of a promotion: its progress with the present cart, and its products. */
export function PostDetailPromotion({ post, ...sorting }: SortingProps & { post: PostDetailData }) {
  const strings = useStrings()
  const { skus = [], promotionGUID, description, promotionPost } = post
  const inCart = useCartStore(({ localCart }) =>
    localCart.promotion.promotions?.find(({ guid }) => guid === promotionGUID),
  )
  const promotion = inCart ?? post.promotion
  const others = promotionPost?.promotions ?? []
  const isFull = promotion?.status === PromotionStatus.FULL
  const progress = promotion && !isEmptyObject(promotion) && (
    <PromotionItem hideArrow promotion={promotion} />
  )

  return (
    <View style={styles.page}>
      {!isFull && progress}
      <PostProductList
        post={post}
        rows={skus.map((sku) => ({ kind: 'product', sku }))}
        header={
          <>
            {isFull && progress}
            {skus.length > 0 && <PostSorting {...sorting} totalItem={skus.length} />}
          </>
        }
        footer={
          <>
            <ProductDescription message={description} />
            {others.length > 0 && (
              <>
                <Typography variant="h5" accessibilityRole="header" style={styles.heading}>
                  {strings.otherPromotions}
                </Typography>
                <PromotionImageList promotions={others} onItemPress={openPromotion} />
              </>
            )}
          </>
        }
        AddToCartProps={cartProps}
        hasWayUp
        keepsToasts
      />
    </View>
  )
}

/** The add buttons report their own events here, and the promotion toast shows the progress. */
const cartProps = { fromPage: 'PostDetailPromotion' }

function openPromotion({ promotion, action }: PromotionImageRecord) {
  FirebaseAnalytics.logSelectPromotionBanner({
    post_guid: promotion?.guid,
    post_name: promotion?.title,
    post_type: PostType.POST_PROMOTIONS,
  })
  openPageAction(action ?? undefined)
}

function ProductDescription({ message }: { message?: string }) {
  return (
    Boolean(message) && (
      <Typography variant="caption" style={styles.description}>
        {message}
      </Typography>
    )
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  description: { margin: spacing[4], color: palette.gray[500] },
  heading: { margin: spacing[4], marginBottom: spacing[3], color: palette.gray[800] },
})
