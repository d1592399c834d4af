import { memo, useEffect, useEffectEvent, useRef } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'

import { numberWithCommaFormat, priceOfQuantity } from '../../core/money'
import { NavigationService } from '../../core/NavigationService'
import { RouteName } from '../../core/routes'
import type { ReportedPost } from '../../engagement/payloads'
import { logEventWithParam } from '../../engagement/socialEvents'
import { store, useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { useConversionParamsStore } from '../product/conversionParams'
import { useAlcoholDisclaimerStore } from '../product/disclaimer'
import { buyerOf, isProductNotSelling, needsAlcoholNotice } from '../product/selling'
import { lowStockMessage, stockState, unitConversion, type Sku } from '../product/sku'
import { quantityIn, type CartSkuChange } from './cartModel'
import { useCartPrice } from './cartPrice'
import { useCartStore } from './cartStore'
import { trackCartChange } from './cartTracking'
import { changeCartLine } from './changeCartLine'
import { AddToCartButton } from './parts/AddToCartButton'
import { UnitCounter } from './parts/UnitCounter'
import { usePromotionToast } from './parts/usePromotionToast'

type CartReport = (sku: Sku, units: number, modelName?: string) => void

interface AddToCartControlProps {
  sku?: Sku
  /** The page that shows the product, when it is not the current route. */
  fromPage?: string
  /** The post or list that shows the product. */
  fromPost?: ReportedPost
  /** For a substitute: the seller's id of the product that it replaces. */
  prevSkuId?: Sku['sellerSkuID']
  /**
   * With `isLogFromTopLevel`, these callbacks report cart changes to analytics instead of the
   * control.
   */
  eventTracking?: {
    isLogFromTopLevel?: boolean
    addToCartCallBack?: CartReport
    removeFromCartCallBack?: CartReport
    modelName?: string
  }
  /** How many units a press on plus or minus adds or removes. */
  increasingStep?: number
  /** Called when the add button has put the product into the cart. */
  onAddToCart?: (sku: Sku) => void
  /** Called with each new quantity in the cart, even if it was changed elsewhere. */
  onCount?: (quantity: number) => void
  /** Called when the customer wants to see substitutes for the product. */
  onToggleModal?: (isOpen: true, sku: Sku) => void
  unitCounterSize?: 'default' | 'small'
  isFullWidth?: boolean
  /** Shows the weight or volume and the total price below the counter instead of above. */
  isUnitOnBottom?: boolean
  /** The look for use on the pictures of premium brands. */
  isPremium?: boolean
  /** Fills the add button with colour, for screens where it is the main button. */
  isFilled?: boolean
  buttonStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/**
 * Puts a product into the cart: an add button, then a quantity counter once the product is in the
 * cart. Draws nothing for customers outside the delivery area.
 */
export const AddToCartControl = memo(function AddToCartControl({
  sku,
  ...control
}: AddToCartControlProps) {
  const isNotInArea = useAppSelector(({ auths }) => auths.authModel.data.is_not_in_area)
  return !isNotInArea && sku?.guid ? <Control {...control} sku={sku} /> : null
})

function Control({
  sku: listed,
  fromPage,
  fromPost,
  prevSkuId,
  eventTracking = {},
  increasingStep = 1,
  onAddToCart,
  onCount,
  onToggleModal,
  unitCounterSize,
  isFullWidth = true,
  isUnitOnBottom = false,
  isPremium = false,
  isFilled = false,
  buttonStyle,
  style,
}: AddToCartControlProps & { sku: Sku }) {
  const strings = useStrings()
  const sku = useCartPrice(listed)
  const units = useConversionParamsStore((state) => state.conversionParams)
  const { is_success: isSignedIn, data: customer } = useAppSelector(({ auths }) => auths.authModel)
  const buyer = buyerOf(customer)
  const quantity = useCartStore(({ localCart }) => quantityIn(localCart.skus, sku.guid))
  const view = useRef<View>(null)
  const tellPromotionSoon = usePromotionToast(view, fromPage)

  const reportCount = useEffectEvent(() => onCount?.(quantity))
  useEffect(() => reportCount(), [quantity])

  const stock = stockState(sku, quantity)
  const isSubstituteOffered =
    stock.isOutOfStock && sku.hasAvailableSubstitute === true && fromPage === RouteName.SEARCH

  function change(action: CartSkuChange['action'], changedUnits: number) {
    changeCartLine(sku, { action, quantity: changedUnits })
    tellPromotionSoon(sku)
  }

  function changeAndReport(action: CartSkuChange['action'], changedUnits: number) {
    change(action, changedUnits)
    report(quantityIn(useCartStore.getState().localCart.skus, sku.guid) - quantity)
  }

  function report(difference: number) {
    const { isLogFromTopLevel, addToCartCallBack, removeFromCartCallBack, modelName } =
      eventTracking
    if (difference === 0) return
    if (isLogFromTopLevel) {
      const callBack = difference > 0 ? addToCartCallBack : removeFromCartCallBack
      callBack?.(sku, Math.abs(difference), modelName)
      return
    }
    trackCartChange({
      sku,
      difference,
      post: fromPost,
      screenName: fromPage ?? store.getState().nav.routeName,
      customDimensions:
        sku.isSubstituteSku && prevSkuId
          ? { is_substitute_sku: true, main_sku_id: prevSkuId }
          : undefined,
    })
    if (difference > 0) logEventWithParam('Add to cart', { item_id: String(sku.sellerSkuID) })
  }

  function add() {
    const { alcoholAccepted, validateProductItem } = useAlcoholDisclaimerStore.getState()
    if (!isSignedIn) {
      NavigationService.navigate('SignUp')
    } else if (isSubstituteOffered) {
      onToggleModal?.(true, sku)
    } else if (needsAlcoholNotice(sku, buyer.isEndUser) && !alcoholAccepted) {
      // `change` without a report: analytics count only presses on this control, not on the notice.
      validateProductItem({ isInvalid: true, add: () => change('ADD', 1) })
    } else {
      changeAndReport('ADD', 1)
      onAddToCart?.(sku)
    }
  }

  const priceTotal = numberWithCommaFormat(priceOfQuantity(sku.sellingPrice?.price, quantity))
  return (
    <View ref={view} style={style}>
      {quantity === 0 || stock.isOutOfStock ? (
        <AddToCartButton
          onAddToCartPress={add}
          isDisable={isProductNotSelling({ sku, ...buyer })}
          isOutOfStock={stock.isOutOfStock}
          isShowSubstituteButton={isSubstituteOffered}
          isPremium={isPremium}
          isFilled={isFilled}
          style={buttonStyle}
        />
      ) : (
        <UnitCounter
          // Lists reuse their cells: the key keeps a half-typed quantity from moving to another
          // product.
          key={sku.guid}
          lineGuid={sku.guid}
          value={quantity}
          onIncrease={() => changeAndReport('ADD', increasingStep)}
          onDecrease={() => changeAndReport('REMOVE', increasingStep)}
          onInputChange={(typed) => changeAndReport('REPLACE', typed)}
          unit={unitConversion({ ...sku, defaultCounting: quantity }, units)}
          totalPrice={
            customer.is_hidden_price || priceTotal === ''
              ? ''
              : `${strings.itemPriceTotal} ${priceTotal} ${strings.baht}`
          }
          remainingMessage={lowStockMessage(sku, units, strings)}
          unitOnBottom={isUnitOnBottom}
          isDisablePlusButton={stock.isAtLimit}
          size={unitCounterSize}
          fullWidth={isFullWidth}
          isPremium={isPremium}
        />
      )}
    </View>
  )
}
