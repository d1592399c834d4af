import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../../../components/Shared/form/Touchable'
import { Spinner } from '../../../../components/Shared/page/Spinner'
import { Icon, type IconName } from '../../../../components/Shared/pictures/Icon'
import { Typography } from '../../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../../components/Shared/tokens'
import { useStrings } from '../../../../state/strings'
import type { PaymentState } from '../purchaseOrders'

interface OrderStatusCardProps {
  isChecking: boolean
  /** Without a state, the card disappears after the check. */
  state: PaymentState | undefined
  onWaitingPress: () => void
}

const looks: Record<
  PaymentState,
  {
    text: 'paymentSuccessful' | 'waitingForPayment' | 'cancelledOrder'
    icon: IconName
    color: string
    ground: string
  }
> = {
  Successful: {
    text: 'paymentSuccessful',
    icon: 'credit-card',
    color: palette.jungleGreen,
    ground: palette.frostee,
  },
  Waiting: {
    text: 'waitingForPayment',
    icon: 'credit-card',
    color: palette.buddhaGold,
    ground: palette.janna,
  },
  Cancelled: {
    text: 'cancelledOrder',
    icon: 'alert-circle',
    color: palette.alizarinCrimson,
    ground: palette.bizarre,
  },
}

/**
 * Shows whether the order is paid. For an unpaid order, the card is a button that opens the
 * payment.
 */
export function OrderStatusCard({ isChecking, state, onWaitingPress }: OrderStatusCardProps) {
  const strings = useStrings()

  if (isChecking) {
    return (
      <View style={[styles.card, styles.checking]}>
        <Spinner color={palette.gray[800]} />
        <Typography variant="body2" style={styles.checkingText}>
          {strings.checkingOrderStatus}
        </Typography>
      </View>
    )
  }
  if (!state) return null

  const { text, icon, color, ground } = looks[state]
  const isWaiting = state === 'Waiting'
  const content = (
    <>
      <Icon name={icon} size={20} color={color} />
      <Typography variant="title3" style={[styles.text, { color }]}>
        {strings[text]}
      </Typography>
      {isWaiting && <Icon name="chevron-right" size={20} color={color} />}
    </>
  )
  const style = [styles.card, { backgroundColor: ground }]
  return isWaiting ? (
    <Touchable onPress={onWaitingPress} style={style}>
      {content}
    </Touchable>
  ) : (
    <View style={style}>{content}</View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[3],
    height: 56,
    paddingHorizontal: spacing[4],
    borderRadius: radii.sm,
  },
  checking: { backgroundColor: palette.gray[100] },
  checkingText: { color: palette.gray[800] },
  text: { flex: 1 },
})
