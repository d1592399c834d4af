import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { toast } from '../../../components/Shared/dialogs/toastStore'
import { StatusLabelList } from '../../../components/Shared/text/StatusLabelList'
import { palette, spacing } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { isSameId } from '../../../core/serverValues'
import { useStrings } from '../../../state/strings'
import { useConversionParamsStore } from '../../product/conversionParams'
import { useIsPriceHidden } from '../../product/PriceLabel'
import { ProductPicture } from '../../product/ProductPicture'
import { PromotionStatus, type PromotionRecord } from '../../product/promotions'
import { isOverLimit, lowStockMessage, stockState, type Sku } from '../../product/sku'
import { CartItemContent, rowPrice } from '../CartItemContent'
import { CartItemUnitLabels } from '../CartItemUnitLabels'
import { quantityIn, type CartSku, type CartSkuChange, type ShoppingCart } from '../cartModel'
import { useCartStore } from '../cartStore'
import { trackCartChange } from '../cartTracking'
import { changeCartLine } from '../changeCartLine'
import { RemoveProductButton } from '../RemoveProductButton'
import { PromotionMessage } from './PromotionMessage'
import { StepperButton } from './StepperButton'
import { SubstituteBox } from './SubstituteBox'
import { useCartPiece } from './useCartPiece'

interface CartItemActions {
  onDelete: (sku: CartSku) => void
  onPromotionPress: (promotion: PromotionRecord) => void
  scrollToItem: (guid: string) => void
}

/**
 * A line of the cart. It reads only its own product from the store, so that a change redraws only
 * this line.
 */
export const CartItem = memo(function CartItem({
  guid,
  ...actions
}: CartItemActions & { guid: string }) {
  const sku = useCartStore(({ localCart }) =>
    localCart.skus.find((line) => isSameId(line.guid, guid)),
  )
  return sku ? <CartLine {...actions} sku={sku} /> : null
})

function change(sku: Sku, action: CartSkuChange['action'], quantity: number) {
  useCartStore.getState().setIsCartLoading(true)
  changeCartLine(sku, { action, quantity })
}

function CartLine({
  sku,
  onDelete,
  onPromotionPress,
  scrollToItem,
}: CartItemActions & { sku: CartSku }) {
  const strings = useStrings()
  const units = useConversionParamsStore((state) => state.conversionParams)
  const isPriceHidden = useIsPriceHidden()
  const promotion = useCartPiece((cart) => linePromotion(cart, sku.guid))
  const { quantity, sellingSize } = sku

  const { isOutOfStock, isAtLimit } = stockState(sku, quantity)
  const stockMessage = isOutOfStock ? strings.out_of_stock : lowStockMessage(sku, units, strings)

  function changeAndReport(action: CartSkuChange['action'], next: number) {
    change(sku, action, action === 'REPLACE' ? next : 1)
    trackCartChange({ sku, difference: next - quantity, screenName: RouteName.CART })
  }

  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <ProductPicture sku={sku} fromPage="CartItem" />
        <View style={styles.content}>
          <CartItemContent
            title={sku.name}
            subtitle={sellingSize}
            isPromotion={isOneOf(promotion?.status, [INCOMPLETE, COMPLETED])}
            hidePriceLabel={isPriceHidden}
            PriceLabelProps={rowPrice(sku)}
          />
          <StatusLabelList labels={sku.specialMessages} />
        </View>
        <View style={styles.actions}>
          <StepperButton
            lineGuid={sku.guid}
            initialValue={quantity}
            disabled={isOutOfStock}
            isExceededQuota={isOverLimit(sku, quantity)}
            stepNextButtonProps={{ disabled: isAtLimit }}
            onStepNext={(next, action) => changeAndReport(action, next)}
            onStepBack={(next) => changeAndReport('REMOVE', next)}
            onValueLowerThanMin={() => onDelete(sku)}
          />
          {Boolean(sellingSize) && (
            <CartItemUnitLabels
              item={sku}
              quantity={quantity}
              contents={['REMAINING_AMOUNT', 'MEASUREMENT', 'TOTAL_PRICE']}
              conversionParams={units}
              hidePriceLabel={isPriceHidden}
              remainingMessage={stockMessage}
            />
          )}
          <RemoveProductButton sku={sku} onRemovePress={() => onDelete(sku)} />
        </View>
      </View>
      {promotion && isOneOf(promotion.status, [INCOMPLETE, COMPLETED, FULL]) && (
        <PromotionMessage
          key={promotion.guid}
          isMini
          promotion={promotion}
          onPress={() => onPromotionPress(promotion)}
        />
      )}
      <LineSubstitutes key={`substitutes-${sku.guid}`} sku={sku} scrollToItem={scrollToItem} />
    </View>
  )
}

const { INCOMPLETE, COMPLETED, FULL } = PromotionStatus

const isOneOf = (status: PromotionStatus | undefined, statuses: PromotionStatus[]) =>
  status !== undefined && statuses.includes(status)

/** The line's promotion, from the server's last reply to changes if there is one. */
const linePromotion = ({ skus, temporarySkus }: ShoppingCart, guid: string) =>
  [temporarySkus, skus]
    .map((lines) => lines.find((line) => isSameId(line.guid, guid))?.promotion)
    .find(Boolean)

const MOST_SUBSTITUTES = 5

interface LineSubstitutesProps extends Pick<CartItemActions, 'scrollToItem'> {
  sku: CartSku
}

/**
 * Offers substitutes when a product is out of stock, or when the quantity has reached the stock.
 */
function LineSubstitutes({ sku, scrollToItem }: LineSubstitutesProps) {
  const { substitute: texts } = useStrings()
  const [taken, setTaken] = useState<(string | undefined)[]>([])
  const { substitution } = sku
  const { isOutOfStock, isAtLimit } = stockState(sku, sku.quantity)

  // The box stays open until the next fetch: if it closed when one unit is removed, the buttons
  // would move under the customer's thumb.
  const [openedFor, setOpenedFor] = useState<CartSku['substitution']>()
  const isWanted = isOutOfStock || isAtLimit
  if (isWanted && openedFor !== substitution) setOpenedFor(substitution)
  if (!substitution || openedFor !== substitution) return null

  function take(substitute: Sku) {
    const { skus } = useCartStore.getState().localCart
    const isHeld = quantityIn(skus, substitute.guid) > 0
    if (isOutOfStock) change(sku, 'REPLACE', 0)
    if (!isHeld) change(substitute, 'ADD', 1)
    if (isHeld && substitute.guid) scrollToItem(substitute.guid)
    setTaken([...taken, substitute.guid])

    const isRefused = isHeld && !isOutOfStock
    const message = isOutOfStock ? texts.toast.replaced : texts.toast.added
    if (isRefused) toast.tell(texts.toast.duplicated, 'warning', 4000)
    else toast.tell(message, 'success', 4000)
  }

  return (
    <SubstituteBox
      data={substitution
        .slice(0, MOST_SUBSTITUTES)
        .filter(({ sku: offered }) => !taken.includes(offered?.guid))}
      isReplacing={isOutOfStock}
      onPress={take}
    />
  )
}

const styles = StyleSheet.create({
  item: {
    gap: spacing[3],
    paddingVertical: spacing[3],
    paddingHorizontal: spacing[4],
    borderBottomWidth: 1,
    borderBottomColor: palette.separatedItem,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row' },
  content: { flex: 1, gap: spacing[1], marginHorizontal: spacing[2.5] },
  actions: { width: 112, alignItems: 'flex-end', gap: spacing[1] },
})
