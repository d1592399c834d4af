import { memo } from 'react'
import { Dimensions, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { buildImageUrlFromCloudinary, validateSkuImage } from '../../../core/imageAddresses'
import { isTablet } from '../../../platform/device'
import { useLanguage } from '../../../state/strings'
import { AddToCartControl } from '../../cart/AddToCartControl'
import { useCartPrice } from '../../cart/cartPrice'
import type { AddToCartProps } from '../../catalogue/ProductCard'
import { getBadgeImageByBrand, getBadgeImageByPromo } from '../../product/badges'
import { PromotionChip, SellByWeightChip } from '../../product/Chips'
import { PriceLabel, priceProperties, type PriceLabelProps } from '../../product/PriceLabel'
import { stockState, type Sku } from '../../product/sku'
import { trayColor } from '../../product/tray'
import {
  productCardSectionTypes,
  ProductCardTitle,
  TouchableVerticalPremiumCard,
} from '../../product/VerticalCards'

interface PictureSize {
  width?: number | '100%'
  height?: number
}

/**
 * The size of a card's picture in a grid as wide as the window: two columns on phones, three on
 * tablets.
 */
function premiumPictureSize(windowWidth: number, isWide: boolean) {
  const columns = isWide ? 3 : 2
  const width = (windowWidth - 24 * columns) / columns
  return { width: Math.floor(width), height: Math.floor(isWide ? width : 1.5 * width) }
}

/** Measured once, because cards that change their size with the window would jump. */
const defaultSize = premiumPictureSize(Dimensions.get('window').width, isTablet())

interface PremiumProductCardProps {
  product: Sku
  onProductCardPress?: (product: Sku) => void
  mediaStyle?: PictureSize
  showAddToCartButton?: boolean
  AddToCartProps?: AddToCartProps
  /** Overrides the props that the card passes to the price block. */
  PriceLabelProps?: PriceLabelProps
  style?: StyleProp<ViewStyle>
}

/** A product with a large picture. The add button is on the picture. */
export const PremiumProductCard = memo(function PremiumProductCard({
  product,
  onProductCardPress,
  mediaStyle,
  showAddToCartButton = true,
  AddToCartProps,
  PriceLabelProps,
  style,
}: PremiumProductCardProps) {
  const language = useLanguage()
  const priced = useCartPrice(product)
  const { promotion, isSellByWeight } = product
  const picture = { ...defaultSize, ...mediaStyle }
  const enlarged = (side: PictureSize['width']) =>
    typeof side === 'number' ? Math.ceil(side * 1.25) : undefined
  const size = { width: enlarged(picture.width), height: enlarged(picture.height) }

  return (
    <TouchableVerticalPremiumCard
      mediaSrc={buildImageUrlFromCloudinary(validateSkuImage(product.images?.[0]?.src), size)}
      mediaStyle={picture}
      tray={trayColor(product.category)}
      brandLogo={getBadgeImageByBrand(product.labels, language)}
      promotionData={getBadgeImageByPromo(product.labels, language, true)}
      isOutOfStock={stockState(product).isOutOfStock}
      onCardPress={() => onProductCardPress?.(product)}
      style={[styles.card, style]}
      renderContent={() => (
        <View style={styles.content}>
          <ProductCardTitle
            title={product.name}
            subtitle={product.sellingSize}
            numberOfLinesSubTitle={productCardSectionTypes.MINI}
            style={styles.title}
          />
          <PriceLabel
            {...priceProperties(priced)}
            pricePerWeightSize="medium"
            style={styles.price}
            {...PriceLabelProps}
          />
          {(isSellByWeight || promotion) && (
            <View style={styles.chips}>
              <PromotionChip promotion={promotion} />
              {Boolean(isSellByWeight) && <SellByWeightChip />}
            </View>
          )}
        </View>
      )}
      renderAction={
        showAddToCartButton
          ? () => (
              <View style={styles.action}>
                <AddToCartControl
                  {...AddToCartProps}
                  isPremium
                  isFullWidth
                  isUnitOnBottom
                  unitCounterSize="small"
                  sku={product}
                  buttonStyle={styles.addButton}
                  style={styles.control}
                />
              </View>
            )
          : undefined
      }
    />
  )
})

const styles = StyleSheet.create({
  card: { backgroundColor: palette.white, borderRadius: radii.md, overflow: 'hidden' },
  content: { gap: spacing[1], paddingVertical: spacing[2] },
  title: { minHeight: 70 },
  price: { minHeight: 28 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[1] },
  // The empty space beside the add button lets presses through to the picture.
  action: { minHeight: 48, padding: spacing[2], pointerEvents: 'box-none' },
  control: { pointerEvents: 'box-none' },
  addButton: { alignSelf: 'flex-end' },
})
