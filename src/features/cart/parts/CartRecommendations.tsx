import { StyleSheet, View } from 'react-native'

import { SectionTitle } from '../../../components/Shared/text/SectionTitle'
import { palette, spacing } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getSwipeSimilarItemsEventPayload } from '../../../engagement/payloads'
import { PostSimilarItemList } from '../../catalogue/HorizontalProductCardList'
import { PostType } from '../../market/postTypes'
import type { Sku } from '../../product/sku'
import type { CartRecommendation } from '../cartQueries'
import { reportedWithList } from '../cartTracking'

interface CartRecommendationsProps {
  post: CartRecommendation
  onItemPress: (sku: Sku) => void
}

/** Recommended products that go with the cart. */
export function CartRecommendations({ post, onItemPress }: CartRecommendationsProps) {
  return (
    <View style={styles.section}>
      <SectionTitle title={post.name} titleVariant="title3" style={styles.title} />
      <PostSimilarItemList
        items={post.sku?.records}
        onPostPress={onItemPress}
        onSwiped={() =>
          FirebaseAnalytics.logSwipeSimilarItems(getSwipeSimilarItemsEventPayload(post))
        }
        AddToCartProps={{
          eventTracking: {
            modelName: post.modelName,
            ...reportedWithList((modelName) => ({
              post: { ...post, modelName, type: PostType.RECSYS_CHECKOUT },
              screenName: RouteName.CART,
            })),
          },
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  section: {
    gap: spacing[3],
    paddingVertical: spacing[4],
    backgroundColor: palette.background,
  },
  title: { paddingHorizontal: spacing[4] },
})
