import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { palette } from '../../../components/Shared/tokens'
import type { Checkout } from '../useCheckout'
import { OrderSuccessModal } from './OrderSuccessModal'

/**
 * Replaces the checkout once the order is placed, and blocks the screen until the next one opens.
 */
export function PlacedOrder({ checkout: { dialog, handOver } }: { checkout: Checkout }) {
  return (
    <View style={styles.ground} testID="order-placed">
      <LoadingOverlay visible text="" opacity={0} />
      <OrderSuccessModal
        isVisible={dialog?.kind === 'orderSuccessful'}
        isPrePaid={dialog?.kind === 'orderSuccessful' && dialog.isPrePaid}
        onNavigateToScreen={handOver}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: palette.deepSea },
})
