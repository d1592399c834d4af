import { memo, type ComponentProps } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, radii, spacing } from '../../components/Shared/tokens'
import type { ReportedPost } from '../../engagement/payloads'
import { useLanguage } from '../../state/strings'
import { AddToCartControl } from '../cart/AddToCartControl'
import { useCartPrice } from '../cart/cartPrice'
import { PromotionChip, SellByWeightChip } from '../product/Chips'
import { PriceLabel, priceProperties, type PriceLabelProps } from '../product/PriceLabel'
import { productMedia } from '../product/ProductPicture'
import type { Sku } from '../product/sku'
import { ProductCardTitle, TouchableVerticalCard } from '../product/VerticalCards'

export type AddToCartProps = Partial<ComponentProps<typeof AddToCartControl>>

export interface ProductCardProps {
  product: Sku
  onProductCardPress?: (product: Sku) => void
  showAddToCartButton?: boolean
  AddToCartProps?: AddToCartProps
  /** Replaces single properties that the card gives to its price label. */
  PriceLabelProps?: PriceLabelProps
  /** The content post or list that the card belongs to. */
  fromPost?: ReportedPost
  style?: StyleProp<ViewStyle>
  testID?: string
}

const PICTURE_WIDTH = 120

/** The tile of a product in grids and rows. It is drawn again only when one of its properties changes. */
export const ProductCard = memo(function ProductCard({
  product,
  onProductCardPress,
  showAddToCartButton = true,
  AddToCartProps,
  PriceLabelProps,
  fromPost,
  style,
  testID,
}: ProductCardProps) {
  const language = useLanguage()
  const priced = useCartPrice(product)
  const { promotion, isSellByWeight } = product

  return (
    <TouchableVerticalCard
      {...productMedia(product, PICTURE_WIDTH, language)}
      mediaStyle={styles.picture}
      isSubstituteSku={product.isSubstituteSku}
      isHideSubstituteBadge={product.isHideSubstituteBadge}
      onCardPress={() => onProductCardPress?.(product)}
      style={[styles.card, style]}
      testID={testID}
      renderContent={() => (
        <View style={styles.content}>
          <ProductCardTitle
            title={product.name}
            subtitle={product.sellingSize}
            numberOfLinesSubTitle={1}
            style={styles.title}
          />
          <PriceLabel {...priceProperties(priced)} style={styles.price} {...PriceLabelProps} />
          {promotion && <PromotionChip promotion={promotion} />}
          {Boolean(isSellByWeight) && <SellByWeightChip />}
        </View>
      )}
      renderAction={
        showAddToCartButton
          ? () => (
              <AddToCartControl
                {...AddToCartProps}
                isFullWidth
                isUnitOnBottom
                sku={product}
                fromPost={fromPost}
                style={styles.action}
              />
            )
          : undefined
      }
    />
  )
})

const styles = StyleSheet.create({
  card: {
    backgroundColor: palette.white,
    borderColor: palette.separatedItem,
    borderWidth: 1,
    borderRadius: radii.md,
  },
  picture: { width: PICTURE_WIDTH, height: PICTURE_WIDTH },
  content: { gap: spacing[1], padding: spacing[3], paddingTop: spacing[2] },
  title: { minHeight: 70 },
  price: { minHeight: 28 },
  // Room for the quantity counter with all its texts, so that nothing moves when it replaces the
  // add button.
  action: {
    minHeight: 94,
    justifyContent: 'flex-end',
    paddingHorizontal: spacing[3],
    paddingBottom: spacing[3],
  },
})
