import { Image, StyleSheet, View } from 'react-native'
import Animated, { FadeOutDown, SlideInDown } from 'react-native-reanimated'

import { Button } from '../../../components/Shared/form/Button'
import { OutOfAreaBar } from '../../../components/Shared/notices/OutOfAreaBar'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, shadows, spacing } from '../../../components/Shared/tokens'
import { formatCurrency } from '../../../core/money'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'

interface LegacyBasketSummaryBarProps {
  /** The number of lines in the cart. */
  NoProduct: number
  Total: number
  isSuspend?: boolean
  onNextStep: () => void
  onPaymentPress?: () => void
}

/** The total of the older cart and its order button, or why the customer cannot order. */
export function LegacyBasketSummaryBar({
  NoProduct,
  Total,
  isSuspend = false,
  onNextStep,
  onPaymentPress,
}: LegacyBasketSummaryBarProps) {
  const strings = useStrings()
  const isNotInArea = useAppSelector(({ auths }) => auths.authModel.data.is_not_in_area)
  if (isNotInArea) {
    return (
      <View style={styles.notice}>
        <OutOfAreaBar />
      </View>
    )
  }
  if (isSuspend) {
    return (
      <View style={styles.bar}>
        <Button label={strings.suspendAlert} onPress={onPaymentPress} style={styles.suspended} />
      </View>
    )
  }
  if (NoProduct < 1) return null
  return (
    <Animated.View
      entering={SlideInDown}
      exiting={FadeOutDown}
      style={[styles.bar, styles.summary]}
    >
      <View>
        <Image source={images.icon.cart} accessible={false} style={styles.cart} />
        <Typography
          variant="strong"
          align="center"
          style={[styles.badge, NoProduct > 99 && styles.longBadge]}
        >
          {NoProduct}
        </Typography>
      </View>
      <View style={styles.total}>
        <Typography variant="body1">{strings.net}</Typography>
        <Typography variant="h6">{`฿${formatCurrency(Total)}`}</Typography>
      </View>
      <Button isMain label={strings.startToOrder} onPress={onNextStep} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: spacing[4] },
  notice: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  suspended: { backgroundColor: palette.danger },
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    backgroundColor: palette.white,
    ...shadows[6],
  },
  cart: { width: 32, height: 32, tintColor: palette.primary },
  badge: {
    position: 'absolute',
    top: -8,
    right: -10,
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    overflow: 'hidden',
    lineHeight: 20,
    fontSize: 12,
    color: palette.white,
    backgroundColor: palette.danger,
  },
  longBadge: { fontSize: 9 },
  total: { flex: 1, paddingLeft: spacing[2] },
})
