import { StyleSheet, View } from 'react-native'

import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { isTablet } from '../../../platform/device'
import { useStrings } from '../../../state/strings'
import { useConversionParamsStore } from '../../product/conversionParams'
import { getConversionInfo, remainingMessage } from '../../product/sku'
import type { ShortProduct } from '../checkoutRecords'
import { RefusalSheet } from './RefusalSheet'

interface OutOfStockModalProps {
  data?: ShortProduct[]
  isVisible?: boolean
  onNavigateToScreen: () => void
  onClosePress: () => void
}

/**
 * Lists products with less stock than the customer ordered, and offers to change them in the cart.
 */
export function OutOfStockModal({
  data = [],
  isVisible = false,
  onNavigateToScreen,
  onClosePress,
}: OutOfStockModalProps) {
  const strings = useStrings()
  return (
    <RefusalSheet
      isVisible={isVisible}
      picture={images.information.unavailableToDeliver}
      title={strings.unavailable_product_to_deliver}
      text={strings.pleaseEditTheQuantityOfProduct}
      wayOut={strings.reviewCart}
      onNavigateToScreen={onNavigateToScreen}
      onClosePress={onClosePress}
      style={isTablet() ? styles.tablet : styles.phone}
      buttonStyle={isTablet() && styles.tabletButton}
    >
      {data.map((product, index) => (
        <ShortProductRow key={index} product={product} />
      ))}
    </RefusalSheet>
  )
}

function ShortProductRow({ product }: { product: ShortProduct }) {
  const strings = useStrings()
  const units = useConversionParamsStore((state) => state.conversionParams)
  const { name, sellingSize, sellingUnitName, quantity, remainingAmount } = product
  const unit = getConversionInfo(sellingUnitName, units)?.name ?? ''
  const remaining = Number(remainingAmount)
  const stock =
    remaining <= 0
      ? strings.out_of_stock
      : remaining > 0
        ? remainingMessage({ sellingUnit: sellingUnitName, remainingAmount }, units, strings)
        : ''
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <Typography variant="body2">{name}</Typography>
        <Typography variant="body1" style={styles.size}>
          {sellingSize}
        </Typography>
      </View>
      <View style={styles.right}>
        {Boolean(sellingUnitName) && units.length > 0 && (
          <Typography variant="h4" align="right">{`${quantity} ${unit}`}</Typography>
        )}
        {stock !== '' && (
          <Typography variant="body1" align="right" style={styles.stock}>
            {stock}
          </Typography>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  phone: { maxHeight: '90%' },
  tablet: { width: 500, maxHeight: 566 },
  tabletButton: { width: 300 },
  row: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    padding: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[100],
  },
  left: { flex: 1 },
  size: { color: palette.gray[500] },
  right: { width: '36%', alignItems: 'flex-end' },
  stock: { color: palette.danger },
})
