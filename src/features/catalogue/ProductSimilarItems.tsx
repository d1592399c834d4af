import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { SectionTitle } from '../../components/Shared/text/SectionTitle'
import { spacing } from '../../components/Shared/tokens'
import { buildUrlQueryString, inPath } from '../../core/requestAddresses'
import { RouteName } from '../../core/routes'
import { FirebaseAnalytics } from '../../engagement/analytics'
import { getSwipeSimilarItemsEventPayload, getViewItemListPayload } from '../../engagement/payloads'
import { useLanguage } from '../../state/strings'
import { reportedWithList } from '../cart/cartTracking'
import { PostType } from '../market/postTypes'
import type { Sku } from '../product/sku'
import { PostSimilarItemList } from './HorizontalProductCardList'
import { useOmsServiceGet } from './useOmsServiceGet'

/** The recommended products, with the name and guid of the list for analytics. */
export interface SimilarItemsReply {
  name?: string
  guid?: string
  /** The model that chose the products. */
  modelName?: string
  sku?: { records?: Sku[] }
}

interface ProductSimilarItemsProps {
  /** The product that the others are similar to. */
  post?: Sku
  /** The customer has scrolled down to this section. */
  isAlreadySeenRecSection?: boolean
  onItemPress?: (item: Sku, list: SimilarItemsReply) => void
  fromPage?: string
  style?: StyleProp<ViewStyle>
  headerStyle?: StyleProp<ViewStyle>
}

/** Products that are similar to `post`. Draws nothing when there are none. */
export function ProductSimilarItems({
  post = {},
  isAlreadySeenRecSection = false,
  onItemPress,
  fromPage = '',
  style,
  headerStyle,
}: ProductSimilarItemsProps) {
  const language = useLanguage()
  const query = buildUrlQueryString({ language, includePromotion: true })
  const { data, isLoading } = useOmsServiceGet<SimilarItemsReply & { totalRecord?: number }>(
    Boolean(post.guid),
    {
      url: `api/product/skus/${inPath(post.guid ?? '')}/recommendations?${query}`,
    },
  )
  const items = data?.sku?.records
  const isListShown = Boolean(items?.length)
  const list = { ...data, type: PostType.POST_SIMILAR }

  const isViewed = isAlreadySeenRecSection && !isLoading && isListShown
  const reportView = useEffectEvent(() =>
    FirebaseAnalytics.logViewItemList(
      getViewItemListPayload({
        post: list,
        skus: items ?? [],
        modelName: data?.modelName,
        screenName: RouteName.PRODUCT_DETAIL,
      }),
    ),
  )
  useEffect(() => {
    if (isViewed) reportView()
  }, [isViewed])

  if (!isListShown) return null
  return (
    <View style={style}>
      <SectionTitle title={data?.name} titleVariant="title3" style={[styles.title, headerStyle]} />
      <PostSimilarItemList
        items={items}
        onPostPress={(item) => onItemPress?.(item, data ?? {})}
        onSwiped={() =>
          FirebaseAnalytics.logSwipeSimilarItems(getSwipeSimilarItemsEventPayload(list))
        }
        AddToCartProps={{
          fromPage,
          eventTracking: {
            modelName: data?.modelName,
            ...reportedWithList((modelName) => ({
              post: { ...list, modelName },
              screenName: fromPage,
            })),
          },
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { marginHorizontal: spacing[4], marginBottom: spacing[2] },
})
