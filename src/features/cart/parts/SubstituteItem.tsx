import { StyleSheet, View } from 'react-native'

import { Button } from '../../../components/Shared/form/Button'
import { fonts, palette, radii, spacing } from '../../../components/Shared/tokens'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getAddToCartPayload } from '../../../engagement/payloads'
import { useStrings } from '../../../state/strings'
import type { Sku } from '../../product/sku'
import { SubstituteProduct } from './SubstituteProduct'

/** "Cart" puts the substitute into the cart at once; "Reorder" first asks for the quantity. */
export type SubstitutePage = 'Cart' | 'Reorder'

interface SubstituteItemProps {
  data: Sku
  /** The seller's id of the product that the substitute replaces. */
  mainId?: Sku['sellerSkuID']
  page: SubstitutePage
  /** The substitute replaces a product that is out of stock. */
  isReplacing?: boolean
  onSelect: () => void
}

export function SubstituteItem({
  data: sku,
  mainId,
  page,
  isReplacing = false,
  onSelect,
}: SubstituteItemProps) {
  const { substitute } = useStrings()

  function select() {
    const dimensions = mainId
      ? { is_substitute_sku: true, is_replacing: isReplacing, main_sku_id: mainId }
      : undefined
    const payload = (quantity: number) =>
      getAddToCartPayload(sku, quantity, undefined, undefined, page, dimensions)
    FirebaseAnalytics.logViewItem(payload(0))
    if (page === 'Cart') FirebaseAnalytics.logAddToCart(payload(1))
    onSelect()
  }

  return (
    <View style={styles.card}>
      <SubstituteProduct sku={sku} isSmall />
      <Button
        label={isReplacing ? substitute.replace : substitute.addToCart}
        labelStyle={styles.label}
        onPress={select}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 224,
    gap: spacing[2],
    padding: spacing[3],
    borderRadius: radii.lg,
    backgroundColor: palette.white,
  },
  button: { minHeight: 44, backgroundColor: palette.primaryBackground },
  label: { fontFamily: fonts.bold, color: palette.primary },
})
