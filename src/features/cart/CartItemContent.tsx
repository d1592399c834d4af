import type { ReactNode } from 'react'
import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { images } from '../../components/Shared/pictures/images'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { PriceLabel, type PriceLabelProps } from '../product/PriceLabel'
import type { Sku } from '../product/sku'

interface CartItemContentProps {
  title?: string
  subtitle?: string
  /** Marks a product that takes part in a promotion. */
  isPromotion?: boolean
  hidePriceLabel?: boolean
  /** Puts the price behind the subtitle, on the same line. */
  isPriceInSameLine?: boolean
  PriceLabelProps?: PriceLabelProps
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The price as a row shows it: without savings and without the price by weight. */
export const rowPrice = ({ sellingPrice, sellingUnit }: Sku): PriceLabelProps => ({
  price: sellingPrice?.price,
  priceExVAT: sellingPrice?.priceExVAT,
  originalPrice: sellingPrice?.originalPrice,
  originalPriceExVAT: sellingPrice?.originalPriceExVAT,
  currencyCode: sellingPrice?.currencyCode,
  priceType: sellingPrice?.type,
  priceHighLight: true,
  sellingUnit,
})

/** Name, pack size and price of a product, in the cart and in similar lists. */
export function CartItemContent({
  title = '',
  subtitle = '',
  isPromotion = false,
  hidePriceLabel = false,
  isPriceInSameLine = false,
  PriceLabelProps: priceProps,
  children,
  style,
}: CartItemContentProps) {
  const price = !hidePriceLabel && (
    <PriceLabel
      size="small"
      disableGutterOriginalPrice
      priceStyle={styles.price}
      inVatLabelStyle={styles.vat}
      {...priceProps}
    />
  )
  const size = (
    <Typography variant="strong" style={styles.subtitle}>
      {subtitle}
    </Typography>
  )
  return (
    <View style={style}>
      {title !== '' && (
        <View style={styles.titleRow}>
          {isPromotion && (
            <Image
              source={images.icon.promoPercentageBadge}
              accessible={false}
              style={styles.badge}
            />
          )}
          <Typography variant="h4" numberOfLines={3} style={styles.title}>
            {title}
          </Typography>
        </View>
      )}
      {isPriceInSameLine ? (
        <View style={styles.line}>
          {size}
          {price && <Typography style={styles.subtitle}>•</Typography>}
          {price}
        </View>
      ) : (
        subtitle !== '' && (
          <>
            {size}
            {price}
          </>
        )
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', gap: spacing[1] },
  badge: { width: 16, height: 10, marginTop: spacing[1.5], resizeMode: 'contain' },
  title: { flexShrink: 1, color: palette.gray[800] },
  subtitle: { fontSize: 12, color: palette.gray[500] },
  // The old price stands beside the new one, and the price with VAT below.
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing[1.5] },
  vat: { width: '100%' },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing[1] },
})
