import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useLanguage } from '../../../../state/strings'
import type { OrderedSku } from '../orders'
import { OrderItemRow } from './OrderItemRow'

interface OrderProductListProps {
  style?: StyleProp<ViewStyle>
  skus?: OrderedSku[]
}

export function OrderProductList({ style, skus = [] }: OrderProductListProps) {
  if (skus.length === 0) return null
  return (
    <View style={[styles.list, style]}>
      {skus.map((sku, index) => (
        <OrderProductRow key={`list-order-history-item-${index}`} sequence={index + 1} item={sku} />
      ))}
    </View>
  )
}

interface OrderProductRowProps {
  style?: StyleProp<ViewStyle>
  sequence?: number
  item: OrderedSku
}

function OrderProductRow({ style, sequence = 1, item }: OrderProductRowProps) {
  const language = useLanguage()
  return (
    <OrderItemRow
      style={style}
      sequence={sequence}
      name={item.nameLanguage?.[language]}
      quantity={item.quantity}
      unit={item.sellingUnitNameLanguage?.[language]}
      size={item.sellingSizeLanguage?.[language]}
      price={item.price}
    />
  )
}

const styles = StyleSheet.create({
  list: {
    gap: spacing[3],
    padding: spacing[4],
    borderRadius: radii.xl,
    backgroundColor: palette.white,
  },
})
