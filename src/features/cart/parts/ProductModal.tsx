import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { ModalBottom } from '../../../components/Shared/dialogs/ModalBottom'
import { Button } from '../../../components/Shared/form/Button'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { getAddToCartPayload } from '../../../engagement/payloads'
import { useLanguage, useStrings } from '../../../state/strings'
import { useConversionParamsStore } from '../../product/conversionParams'
import { useIsPriceHidden } from '../../product/PriceLabel'
import { isOverLimit, type Sku } from '../../product/sku'
import { useGetSkuBySellerSkuId } from '../../product/substitutes'
import { CartItemUnitLabels } from '../CartItemUnitLabels'
import { quantityIn } from '../cartModel'
import { useCartPrice } from '../cartPrice'
import { useCartStore } from '../cartStore'
import { changeCartLine } from '../changeCartLine'
import { StepperButton } from './StepperButton'
import { SubstituteProduct } from './SubstituteProduct'

interface ProductModalProps {
  /** The seller's id of the substitute. */
  id?: Sku['sellerSkuID']
  /** The seller's id of the product that the substitute replaces. */
  mainId?: Sku['sellerSkuID']
  onClose: () => void
}

/** Asks how many units of a substitute to put into the cart. */
export function ProductModal({ id, mainId, onClose }: ProductModalProps) {
  const { substitute } = useStrings()
  const isFocused = useIsFocused()
  const lang = useLanguage()
  const isCartLoading = useCartStore((state) => state.isCartLoading)
  const { data: sku, isLoading: isLookedUp } = useGetSkuBySellerSkuId(isFocused, {
    sellerSkuId: id,
    lang,
  })
  const held = useCartStore(({ localCart }) => quantityIn(localCart.skus, sku?.guid))
  const [chosen, setChosen] = useState<{ quantity: number; held: number }>()
  const quantity = chosen?.held === held ? chosen.quantity : held || 1

  const isLoading = isCartLoading || isLookedUp
  const close = useEffectEvent(onClose)
  useEffect(() => {
    if (isFocused && !isLoading && !sku) close()
  }, [isFocused, isLoading, sku])

  function choose(product: Sku, next: number) {
    const dimensions = mainId ? { is_substitute_sku: true, main_sku_id: mainId } : undefined
    const payload = (units: number) =>
      getAddToCartPayload(product, units, undefined, undefined, RouteName.REORDER, dimensions)
    if (next > quantity) FirebaseAnalytics.logAddToCart(payload(next - quantity))
    if (next < quantity) FirebaseAnalytics.logRemoveFromCart(payload(quantity - next))
    setChosen({ quantity: next, held })
  }

  return (
    <ModalBottom aria-label={substitute.title} visible onClose={onClose} style={styles.panel}>
      {isLoading || !sku ? (
        <ContentLoading />
      ) : (
        <>
          <SubstituteProduct sku={sku} />
          <View style={styles.line} />
          <ProductQuantity sku={sku} quantity={quantity} onChange={(next) => choose(sku, next)} />
          <Button
            label={substitute.addToCart}
            isMain
            onPress={() => {
              changeCartLine(sku, { action: 'REPLACE', quantity })
              onClose()
            }}
          />
        </>
      )}
    </ModalBottom>
  )
}

interface ProductQuantityProps {
  sku: Sku
  quantity: number
  onChange: (quantity: number) => void
}

function ProductQuantity({ sku: listed, quantity, onChange }: ProductQuantityProps) {
  const sku = useCartPrice(listed)
  const strings = useStrings()
  const units = useConversionParamsStore((state) => state.conversionParams)
  const isPriceHidden = useIsPriceHidden()
  return (
    <View style={styles.quantity}>
      <Typography variant="h4" style={styles.quantityLabel}>
        {strings.quantity}
      </Typography>
      <View style={styles.amounts}>
        <StepperButton
          initialValue={quantity}
          isExceededQuota={isOverLimit(sku, quantity)}
          stepBackButtonProps={{ disabled: quantity <= 1 }}
          onStepNext={onChange}
          onStepBack={onChange}
          // Update while typing: the button below can be pressed before the field loses focus.
          onInputChange={(typed) => typed > 0 && onChange(typed)}
        />
        {Boolean(sku.sellingSize) && (
          <CartItemUnitLabels
            item={sku}
            quantity={quantity}
            contents={['MEASUREMENT', 'TOTAL_PRICE']}
            conversionParams={units}
            hidePriceLabel={isPriceHidden}
          />
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { gap: spacing[3] },
  line: { height: 1, backgroundColor: palette.separatedItem },
  quantity: { flexDirection: 'row', justifyContent: 'space-between' },
  quantityLabel: { marginTop: spacing[2], color: palette.gray[800] },
  amounts: { alignItems: 'flex-end', gap: spacing[1] },
})
