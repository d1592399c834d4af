import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../components/Shared/form/Touchable'
import { useSaid } from '../../../components/Shared/page/useSaid'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import type { Obstacle } from '../checkoutFlow'
import type { Checkout } from '../useCheckout'

interface Explanation {
  text: string
  /** The way on, and what its button says. */
  way?: string
  onPress?: () => void
}

interface OrderObstacleProps {
  obstacle: Obstacle
  checkout: Checkout
  onShowProducts: () => void
}

/** Says why the customer cannot order yet, with the way on. */
export function OrderObstacle({ obstacle, checkout, onShowProducts }: OrderObstacleProps) {
  const { text, way, onPress } = explain(obstacle, checkout, onShowProducts)
  useSaid(text)
  return (
    <View style={styles.row}>
      <Typography
        variant="body2"
        style={[styles.text, obstacle !== 'loading' && { color: palette.error }]}
      >
        {text}
      </Typography>
      {way && (
        <Touchable hitSlop={spacing[1.5]} onPress={onPress} style={styles.way}>
          <Typography variant="title3" color="primary">
            {way}
          </Typography>
        </Touchable>
      )}
    </View>
  )
}

function explain(
  obstacle: Obstacle,
  { validation, promoCode, strings, askForMissing, openMap, removePromoCode }: Checkout,
  onShowProducts: () => void,
): Explanation {
  switch (obstacle) {
    case 'loading':
      return { text: strings.loading }
    case 'addressMissing':
      return { text: strings.addressNotLoaded, way: strings.tryAgain, onPress: askForMissing }
    case 'pricesMissing':
      return { text: strings.pricesNotLoaded, way: strings.tryAgain, onPress: askForMissing }
    case 'pinMissing':
      return { text: strings.addressNotOnMap, way: strings.markOnMap, onPress: openMap }
    case 'undeliverable':
      return {
        text: strings.unavailable_product_to_deliver,
        way: strings.seeSummaryDetails,
        onPress: onShowProducts,
      }
    case 'codeRefused': {
      const [refusal] = validation.result?.promoCode?.errorInformation ?? []
      const reason = refusal?.data?.[0]?.reason || refusal?.title || strings.promoCodeApplyFailed
      return {
        text: `${promoCode}: ${reason}`,
        way: strings.promoCodeClear,
        onPress: removePromoCode,
      }
    }
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2], minHeight: 34 },
  // Without the width, a long word would push the button out of the screen in browsers.
  text: { flex: 1, minWidth: 0, color: palette.gray[500] },
  way: {
    maxWidth: '50%',
    paddingVertical: spacing[1.5],
    paddingHorizontal: spacing[3],
    borderRadius: radii.md,
    backgroundColor: palette.gray[50],
  },
})
