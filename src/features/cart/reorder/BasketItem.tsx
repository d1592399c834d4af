import { memo, useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { SellByWeightChip } from '../../product/Chips'
import { useConversionParamsStore } from '../../product/conversionParams'
import { afterAlcoholNotice } from '../../product/disclaimer'
import { useIsPriceHidden } from '../../product/PriceLabel'
import { ProductPicture } from '../../product/ProductPicture'
import { buyerOf, isProductNotSelling } from '../../product/selling'
import { isOverLimit, lowStockMessage, stockState } from '../../product/sku'
import { CartItemContent, rowPrice } from '../CartItemContent'
import { CartItemUnitLabels } from '../CartItemUnitLabels'
import { quantityIn, type CartSkuChange } from '../cartModel'
import { useCartPrice } from '../cartPrice'
import { useCartStore } from '../cartStore'
import { trackCartChange } from '../cartTracking'
import { changeCartLine } from '../changeCartLine'
import { ItemInfoLabel } from '../parts/ItemInfoLabel'
import { StepperButton } from '../parts/StepperButton'
import { SubstituteBox } from '../parts/SubstituteBox'
import { RemoveProductButton } from '../RemoveProductButton'
import { CheckCircleIcon } from './CheckCircleIcon'
import type { BasketSku } from './useReorderItems'

type QuantityReport = (sku: BasketSku, quantity: number) => void

export interface BasketItemActions {
  /** Called when a guest ticks a product. */
  onSignOut?: () => void
  /** Called when the customer wants to remove the product from the list. */
  onPressRemoveItem?: (sku: BasketSku) => void
}

interface BasketItemProps extends BasketItemActions {
  sku: BasketSku
  onSelect?: QuantityReport
  onDelete?: QuantityReport
  onIncrease?: QuantityReport
  onDecrease?: QuantityReport
  style?: StyleProp<ViewStyle>
}

/** A product bought before. Ticking it adds it to the cart, removing the tick removes it. */
export const BasketItem = memo(function BasketItem({
  sku: listed,
  onSelect,
  onDelete,
  onIncrease,
  onDecrease,
  onSignOut,
  onPressRemoveItem,
  style,
}: BasketItemProps) {
  const strings = useStrings()
  const sku = useCartPrice(listed)
  const units = useConversionParamsStore((state) => state.conversionParams)
  const isPriceHidden = useIsPriceHidden()
  const { is_success: isSignedIn, data: customer } = useAppSelector(({ auths }) => auths.authModel)
  const quantity = useCartStore(({ localCart }) => quantityIn(localCart.skus, sku.guid))
  const isCartLoading = useCartStore((state) => state.isCartLoading)

  const buyer = buyerOf(customer)
  const isNotSelling = isProductNotSelling({ sku, ...buyer }) || customer.is_not_in_area === true
  const { isOutOfStock, isAtLimit } = stockState(sku, quantity)
  const isTickable = !isNotSelling && !isOutOfStock

  function change(action: CartSkuChange['action'], units: number, report?: QuantityReport) {
    useCartStore.getState().setIsCartLoading(true)
    changeCartLine(sku, { action, quantity: units })
    const next = quantityIn(useCartStore.getState().localCart.skus, sku.guid)
    trackCartChange({ sku, difference: next - quantity, screenName: RouteName.REORDER })
    report?.(sku, next)
  }

  function toggle() {
    if (!isSignedIn) return onSignOut?.()
    if (quantity > 0) return change('REPLACE', 0, onDelete)
    afterAlcoholNotice(sku, buyer.isEndUser, () => change('ADD', 1, onSelect))
  }

  const amount = () => {
    if (quantity === 0 || isOutOfStock) return null
    if (isNotSelling) return <ItemInfoLabel label={strings.notSellingTemporary} />
    return (
      <>
        <StepperButton
          lineGuid={sku.guid}
          initialValue={quantity}
          isExceededQuota={isOverLimit(sku, quantity)}
          stepNextButtonProps={{ disabled: isAtLimit }}
          onStepNext={(next, action) => change(action, action === 'ADD' ? 1 : next, onIncrease)}
          onStepBack={() => change('REMOVE', 1, onDecrease)}
          onValueLowerThanMin={() => change('REPLACE', 0, onDelete)}
        />
        {Boolean(sku.sellingSize) && (
          <CartItemUnitLabels
            item={sku}
            quantity={quantity}
            contents={['REMAINING_AMOUNT', 'MEASUREMENT', 'TOTAL_PRICE']}
            conversionParams={units}
            hidePriceLabel={isPriceHidden}
            remainingMessage={lowStockMessage(sku, units, strings)}
          />
        )}
      </>
    )
  }

  return (
    <View style={[styles.card, isNotSelling && styles.notSelling, style]}>
      <View style={styles.row}>
        <Touchable
          accessibilityRole="checkbox"
          accessibilityLabel={[sku.name, sku.sellingSize].filter(Boolean).join(', ')}
          accessibilityState={{ checked: quantity > 0, disabled: !isTickable }}
          disabled={!isTickable}
          onPress={toggle}
          style={styles.product}
        >
          <View>
            <ProductPicture
              sku={sku}
              width={56}
              fromPage="BasketItem"
              size="small"
              style={isNotSelling && styles.grey}
            />
            {isTickable && <CheckCircleIcon checked={quantity > 0} style={styles.tick} />}
          </View>
          <CartItemContent
            title={sku.name}
            subtitle={sku.sellingSize}
            hidePriceLabel={isPriceHidden}
            PriceLabelProps={{
              ...rowPrice(sku),
              discountObject: sku.sellingPrice?.discount,
              isShowPriceByWeight: sku.isSellByWeight,
              isShowPricePerUnit: sku.isSellByWeight,
              universalUnit: sku.universalUnit,
            }}
            style={styles.content}
          >
            {Boolean(sku.isSellByWeight) && <SellByWeightChip />}
          </CartItemContent>
        </Touchable>
        <View style={styles.actions}>
          {amount()}
          <RemoveProductButton
            sku={sku}
            isDisable={isCartLoading}
            onRemovePress={() => onPressRemoveItem?.(sku)}
          />
        </View>
      </View>
      <Substitutes key={sku.guid} sku={sku} isWanted={isOutOfStock || isAtLimit} />
    </View>
  )
})

/**
 * Offers substitutes for a product. Once open, the box stays open, so that a press on minus does
 * not move the list.
 */
function Substitutes({ sku, isWanted }: { sku: BasketSku; isWanted: boolean }) {
  const [isOpen, setIsOpen] = useState(isWanted)
  if (isWanted && !isOpen) setIsOpen(true)
  return isOpen && Boolean(sku.substitution?.length) && <SubstituteBox data={sku.substitution} />
}

const styles = StyleSheet.create({
  card: {
    gap: spacing[3],
    marginHorizontal: spacing[4],
    marginBottom: spacing[2],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.separatedItem,
    borderRadius: radii.lg,
    backgroundColor: palette.white,
  },
  notSelling: { backgroundColor: palette.gray[50] },
  row: { flexDirection: 'row', gap: spacing[2] },
  product: { flex: 1, flexDirection: 'row', gap: spacing[2.5] },
  // `opacity` is for phones that do not support the grayscale filter.
  grey: { filter: [{ grayscale: 1 }], opacity: 0.6 },
  tick: { position: 'absolute', top: -6, left: -6, zIndex: 101 },
  content: { flex: 1, gap: spacing[0.5] },
  actions: { width: 112, alignItems: 'flex-end', gap: spacing[1] },
})
