import { useState } from 'react'
import { FlatList, Image, StyleSheet, View, type ViewToken } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { upperCase } from '../../../core/serverValues'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getAddToCartPayload } from '../../../engagement/payloads'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { afterAlcoholNotice } from '../../product/disclaimer'
import { buyerOf, isProductNotSelling } from '../../product/selling'
import { SellingPriceType, stockState, type Sku, type SubstituteEntry } from '../../product/sku'
import { ProductModal } from './ProductModal'
import { SubstituteItem, type SubstitutePage } from './SubstituteItem'

interface SubstituteBoxProps {
  data?: SubstituteEntry[]
  /** The product itself is out of stock. */
  isReplacing?: boolean
  /**
   * Puts a substitute into the cart. Without this handler, a dialog opens and asks for the
   * quantity.
   */
  onPress?: (substitute: Sku) => void
}

/** The substitutes for a product, shown below its row. */
export function SubstituteBox({ data = [], isReplacing = false, onPress }: SubstituteBoxProps) {
  const { privateUser, isEndUser } = buyerOf(useAppSelector(({ auths }) => auths.authModel.data))
  const [chosen, setChosen] = useState<Sku>()

  const isOffered = ({ sku }: SubstituteEntry) =>
    sku &&
    !isProductNotSelling({ sku, privateUser, isEndUser }) &&
    (!privateUser || upperCase(sku.sellingPrice?.type) === SellingPriceType.Private)
  const entries = data.filter(isOffered)
  if (entries.length === 0) return null

  const page: SubstitutePage = onPress ? 'Cart' : 'Reorder'
  const mainId = data[0]?.sellerSkuID
  return (
    <View style={styles.box}>
      <SubstituteHeader />
      <FlatList
        // FlatList does not allow `onViewableItemsChanged` to change, so another page gets a new
        // list.
        key={page}
        horizontal
        keyboardShouldPersistTaps="handled"
        data={entries}
        keyExtractor={({ sku }, index) => sku?.guid ?? String(index)}
        renderItem={({ item: { sku = {} } }) => (
          <SubstituteItem
            data={sku}
            mainId={mainId}
            page={page}
            isReplacing={isReplacing}
            onSelect={() =>
              afterAlcoholNotice(sku, isEndUser, () => (onPress ? onPress(sku) : setChosen(sku)))
            }
          />
        )}
        showsHorizontalScrollIndicator={false}
        viewabilityConfig={viewability}
        onViewableItemsChanged={reportViews[page]}
        contentContainerStyle={styles.strip}
      />
      {chosen && (
        <ProductModal
          id={chosen.sellerSkuID}
          mainId={mainId}
          onClose={() => setChosen(undefined)}
        />
      )}
    </View>
  )
}

function SubstituteHeader() {
  const { substitute } = useStrings()
  return (
    <View style={styles.header}>
      <Image source={images.icon.thumbsUp} accessible={false} style={styles.thumb} />
      <Typography variant="h4" accessibilityRole="header" style={styles.title}>
        {substitute.title}
      </Typography>
      <View style={styles.pointer} />
      <Typography variant="body1" style={styles.badge}>
        {substitute.subtitle}
      </Typography>
    </View>
  )
}

const viewability = { itemVisiblePercentThreshold: 50, waitForInteraction: true }

const viewReporter =
  (page: SubstitutePage) =>
  ({ viewableItems }: { viewableItems: ViewToken<SubstituteEntry>[] }) => {
    for (const { sku, sellerSkuID } of viewableItems.map(({ item }) => item)) {
      if (!sku || stockState(sku).isOutOfStock) continue
      const dimensions = { is_substitute_sku: true, main_sku_id: sellerSkuID }
      FirebaseAnalytics.logViewItem(
        getAddToCartPayload(sku, 0, undefined, undefined, page, dimensions),
      )
    }
  }
const reportViews = { Cart: viewReporter('Cart'), Reorder: viewReporter('Reorder') }

const styles = StyleSheet.create({
  box: {
    gap: spacing[2],
    paddingVertical: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.aquaSqueeze,
  },
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing[3] },
  thumb: { width: 24, height: 24, marginRight: spacing[2], resizeMode: 'contain' },
  title: { color: palette.gray[800], marginRight: spacing[2] },
  pointer: {
    borderTopWidth: 5,
    borderBottomWidth: 5,
    borderRightWidth: 6,
    borderColor: palette.whiteZero,
    borderRightColor: palette.primary,
  },
  badge: {
    paddingHorizontal: spacing[2],
    borderRadius: radii.sm,
    backgroundColor: palette.primary,
    color: palette.white,
    overflow: 'hidden',
  },
  strip: { gap: spacing[2], paddingHorizontal: spacing[3] },
})
