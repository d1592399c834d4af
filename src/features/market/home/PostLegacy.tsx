import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  palette,
  radii,
  shadows,
  spacing,
  typographyTokens,
} from '../../../components/Shared/tokens'
import { NavigationService } from '../../../core/NavigationService'
import { inPath } from '../../../core/requestAddresses'
import { useLanguage, useStrings } from '../../../state/strings'
import type { Sku } from '../../product/sku'
import { usePostSkuList } from '../postSkus'
import { PostHotDealList } from './parts/HotDealList'
import { PostHotDealHeader } from './parts/PostHotDealHeader'

/** The id of the post with the products that we recommend to everyone. */
const RECOMMENDED = '10374c43-5dba-4a9c-a703-c49c81509700'

/** The products of one post in a row, with a button that opens the post. */
export function PostLegacy({ guid = RECOMMENDED }: { guid?: string }) {
  const strings = useStrings()
  const language = useLanguage()
  const url = `api/content/posts/${inPath(guid)}/skus?language=${language}`
  // The product row below uses the same list. Both share one request.
  const { isFailed } = usePostSkuList({ url })
  if (isFailed) return null

  function openProduct(sku: Sku) {
    const { sellerSkuID } = sku
    if (sellerSkuID) {
      NavigationService.navigate('ProductDetail', { item_id: sellerSkuID, item: sku })
    }
  }

  return (
    <View style={styles.card}>
      <PostLegacyHeader
        title={strings.postRecommenedSectionTitle}
        buttonTitle={strings.seeAll}
        onArrowPress={() => NavigationService.navigate('PostDetail', { postId: guid })}
        style={styles.header}
        styleTitle={styles.title}
      />
      <PostHotDealList url={url} numColumns={1} hiddenScrollBar onItemPress={openProduct} />
    </View>
  )
}

type HeaderProps = Omit<ComponentProps<typeof PostHotDealHeader>, 'showRightIcon'>

export function PostLegacyHeader({ buttonTitle = 'ดูทั้งหมด', styleButton, ...header }: HeaderProps) {
  return (
    <PostHotDealHeader
      {...header}
      showRightIcon
      buttonTitle={buttonTitle}
      styleButton={[styles.button, styleButton]}
    />
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.xl, backgroundColor: palette.white, ...shadows[5] },
  header: {
    padding: spacing[3],
    borderTopLeftRadius: radii.lg,
    borderTopRightRadius: radii.lg,
  },
  title: { fontSize: typographyTokens.fontSizes.md },
  button: { paddingLeft: spacing[2], borderRadius: radii.xl, backgroundColor: palette.white },
})
