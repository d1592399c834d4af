import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { palette, shadows } from '../../../components/Shared/tokens'
import { useKeyboard } from '../../../platform/keyboard'
import type { UserRecord } from '../../../state/auths'
import { useStrings } from '../../../state/strings'
import { fillText } from '../../../strings/texts'
import { PromotionStatus } from '../../product/promotions'
import { useCartStore } from '../cartStore'
import { CartSummary } from './CartSummary'
import { PromotionStatusBar } from './PromotionStatusBar'

interface CartFooterProps {
  user?: UserRecord | null
  /** The customer and the cart are being loaded. */
  isLoading: boolean
  onOrderPress: () => void
  /** Set when loading what an order needs has failed: the footer then offers to try again. */
  onTryAgainPress?: () => void
  onPromotionsPress: () => void
  style?: StyleProp<ViewStyle>
}

/** The cart's promotions, its total and the order button. */
export function CartFooter({
  user,
  isLoading,
  onOrderPress,
  onTryAgainPress,
  onPromotionsPress,
  style,
}: CartFooterProps) {
  const summary = useCartStore(({ localCart }) => localCart.summary)
  const isOutdated = useCartStore(({ isCartLoading, isInDoubt }) => isCartLoading || isInDoubt)
  const { height: keyboardHeight } = useKeyboard()

  // Hidden while the customer types a quantity: the field needs the room, and a half-typed quantity
  // must not be ordered.
  if (keyboardHeight > 0) return null
  return (
    <View style={[styles.footer, style]}>
      <PromotionsBar isBlank={isOutdated} onPress={onPromotionsPress} />
      <CartSummary
        summaryData={summary}
        authModel={user}
        isDisableButton={isLoading || isOutdated}
        onButtonPress={onOrderPress}
        onTryAgainPress={onTryAgainPress}
      />
    </View>
  )
}

function PromotionsBar({ isBlank, onPress }: { isBlank: boolean; onPress: () => void }) {
  const strings = useStrings()
  const { status, promotions, completedCount, incompleteCount } = useCartStore(
    ({ localCart }) => localCart.promotion,
  )
  if (!promotions?.length || status === PromotionStatus.FULL) return null

  const isCompleted = status === PromotionStatus.COMPLETED
  return (
    <PromotionStatusBar
      status={isCompleted ? PromotionStatus.COMPLETED : PromotionStatus.INCOMPLETE}
      message={
        isCompleted
          ? fillText(strings.youReceiveDiscountPromotions, { value: completedCount ?? 0 })
          : fillText(strings.promotionWillReceive, { value: incompleteCount ?? 0 })
      }
      isBlank={isBlank}
      onButtonPress={onPress}
    />
  )
}

const styles = StyleSheet.create({
  footer: {
    backgroundColor: palette.white,
    ...shadows[5],
    shadowOffset: { width: 0, height: -1 },
  },
})
