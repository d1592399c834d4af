import { StyleSheet, View } from 'react-native'

import { spacing } from '../../../components/Shared/tokens'
import { priceProperties, useIsPriceHidden } from '../../product/PriceLabel'
import { ProductPicture } from '../../product/ProductPicture'
import type { Sku } from '../../product/sku'
import { CardContentWithLabel } from '../../product/VerticalCards'
import { useCartPrice } from '../cartPrice'

/**
 * Picture, name and price of a substitute: small on a card, larger in the dialog that asks for the
 * quantity.
 */
export function SubstituteProduct({
  sku: listed,
  isSmall = false,
}: {
  sku: Sku
  isSmall?: boolean
}) {
  const sku = useCartPrice(listed)
  const isPriceHidden = useIsPriceHidden()
  return (
    <View style={styles.product}>
      <ProductPicture sku={sku} {...(isSmall && { width: 40, fromPage: 'CartItem' })} />
      <View style={styles.texts}>
        <CardContentWithLabel
          title={sku.name}
          subtitle={sku.sellingSize}
          hidePriceLabel={isPriceHidden}
          PriceLabelProps={{
            ...priceProperties(sku),
            sellingUnit: sku.sellingUnit,
            promotion: isSmall ? sku.promotion : undefined,
            priceHighLight: true,
            isShowPriceByWeight: false,
          }}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  product: { flexGrow: 1, flexDirection: 'row', gap: spacing[2] },
  texts: { flex: 1 },
})
