import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { CautionBox } from '../../../components/Shared/notices/CautionBox'
import { StatusLabelList } from '../../../components/Shared/text/StatusLabelList'
import { palette, spacing } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { getRemoveFromCartPayload } from '../../../engagement/payloads'
import { useStrings } from '../../../state/strings'
import { CartItemContent, rowPrice } from '../../cart/CartItemContent'
import { CartItemUnitLabels, CartItemUnitType } from '../../cart/CartItemUnitLabels'
import { quantityIn } from '../../cart/cartModel'
import { useCartStore } from '../../cart/cartStore'
import { changeCartLine } from '../../cart/changeCartLine'
import { RemoveProductButton } from '../../cart/RemoveProductButton'
import { useConversionParamsStore } from '../../product/conversionParams'
import { useIsPriceHidden } from '../../product/PriceLabel'
import { ProductPicture } from '../../product/ProductPicture'
import { PromotionStatus } from '../../product/promotions'
import { lowStockMessage, stockState } from '../../product/sku'
import type { CheckoutSku, SkuProblem } from '../checkoutRecords'

/** A product in the order. Removing it changes the cart, which is then validated again. */
export function OrderSummaryItem({ item }: { item: CheckoutSku }) {
  const strings = useStrings()
  const units = useConversionParamsStore((state) => state.conversionParams)
  const isPriceHidden = useIsPriceHidden()
  const isInCart = useCartStore(({ localCart }) => quantityIn(localCart.skus, item.guid) > 0)
  const [isRemoved, setIsRemoved] = useState(false)
  const { name, sellingSize, quantity, promotion, problems } = item

  function remove() {
    FirebaseAnalytics.logRemoveFromCart(
      getRemoveFromCartPayload(item, quantity, undefined, undefined, RouteName.CHECKOUT),
    )
    MoEngageEventTracker.removeFromCart(item)
    const { setIsCartLoading, setRequestDeleteItemFromCheckOut } = useCartStore.getState()
    setIsCartLoading(true)
    setRequestDeleteItemFromCheckOut(true)
    changeCartLine(item, { action: 'REPLACE', quantity: 0 })
    setIsRemoved(true)
  }

  const remainingMessage = stockState(item).isOutOfStock
    ? strings.out_of_stock
    : lowStockMessage(item, units, strings)
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <ProductPicture sku={item} width={50} fromPage="OrderSummary" />
        <View style={styles.middle}>
          <CartItemContent
            title={name}
            subtitle={sellingSize}
            isPromotion={promotion?.status === PromotionStatus.COMPLETED}
            PriceLabelProps={rowPrice(item)}
          />
          <StatusLabelList labels={item.specialMessages} />
        </View>
        <View style={styles.right}>
          {Boolean(sellingSize) && (
            <CartItemUnitLabels
              item={item}
              quantity={quantity}
              conversionParams={units}
              hidePriceLabel={isPriceHidden}
              remainingMessage={remainingMessage}
              contents={[
                CartItemUnitType.TOTAL_QUANTITY,
                ...(remainingMessage ? [CartItemUnitType.REMAINING_AMOUNT] : []),
                CartItemUnitType.MEASUREMENT,
                CartItemUnitType.TOTAL_PRICE,
              ]}
            />
          )}
          <RemoveProductButton sku={item} onRemovePress={remove} style={styles.remove} />
        </View>
      </View>
      <ProblemLabelList labels={problems} />
      {/* Shown until the next validation leaves the product out, or until it is back in the
          cart because removing it has failed. */}
      <LoadingOverlay visible={isRemoved && !isInCart} text="" />
    </View>
  )
}

/** Why the product cannot be delivered as ordered. */
function ProblemLabelList({ labels = [] }: { labels?: SkuProblem[] }) {
  return labels.map(({ reason }, index) => (
    <CautionBox
      key={`${index}-${reason}`}
      type="ERROR"
      label={reason}
      labelStyle={styles.problemLabel}
      disablePadding
      style={styles.problem}
    />
  ))
}

const styles = StyleSheet.create({
  item: { minHeight: 80, paddingVertical: spacing[2], backgroundColor: palette.white },
  row: { flexDirection: 'row', gap: spacing[2] },
  middle: { flex: 1, gap: spacing[2] },
  right: { width: '36%', alignItems: 'flex-end' },
  remove: { marginTop: spacing[2] },
  problem: { marginTop: spacing[1], paddingVertical: spacing[1], paddingHorizontal: spacing[2] },
  problemLabel: { fontSize: 12 },
})
