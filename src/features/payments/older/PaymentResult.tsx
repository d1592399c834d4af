import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { Button } from '../../../components/Shared/form/Button'
import { Spinner } from '../../../components/Shared/page/Spinner'
import { images } from '../../../components/Shared/pictures/images'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, spacing } from '../../../components/Shared/tokens'
import { CLOSE_LONG_LOADING } from '../../../core/config'
import { formatCurrencyReplaceZero } from '../../../core/money'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import type { ScreenProps } from '../../../core/routes'
import { isSameId, upperCase } from '../../../core/serverValues'
import { useDelayed } from '../../../core/useDelayed'
import { Alert } from '../../../platform/alert'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import {
  useGetPaymentPoint,
  useRefreshPayment,
  useTransactionStore,
  type PaymentPoints,
} from './webPayment'

const PaymentResultStatus = {
  PENDING: 'PENDING',
  SUCCESSFUL: 'SUCCESSFUL',
  SUCCEEDED: 'SUCCEEDED',
  FAILED: 'FAILED',
} as const
type PaymentResultStatus = keyof typeof PaymentResultStatus

/** An unknown status counts as failed: it does not prove that the money has arrived. */
const statusOf = (word: unknown): PaymentResultStatus =>
  Object.values(PaymentResultStatus).find((status) => status === upperCase(word)) ?? 'FAILED'

const isPaid = (status: PaymentResultStatus) => status === 'SUCCESSFUL' || status === 'SUCCEEDED'

/**
 * The result of a payment on the card gateway's page. The gateway's return link opens this screen.
 */
export function PaymentResult({ navigation, route: { params } }: ScreenProps<'PaymentResult'>) {
  const [transactionId] = useState(() => useTransactionStore.getState().transactionId)
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const userId = params.userId ?? ''
  const isKnown = transactionId !== '' && isSameId(userId, customerId)
  const { status, points, hasRefreshFailed } = usePaymentStatus(userId, transactionId, isKnown)
  const strings = useStrings()

  const leave = () => navigation.navigate('Payment')
  const sayThatItFailed = useEffectEvent(() =>
    Alert.alert(strings.error, undefined, [{ text: strings.ok, onPress: leave }], {
      cancelable: false,
    }),
  )
  useEffect(() => {
    if (hasRefreshFailed) sayThatItFailed()
  }, [hasRefreshFailed])

  const leaveUnknown = useEffectEvent(leave)
  useEffect(() => {
    if (!isKnown) leaveUnknown()
  }, [isKnown])

  // However the customer leaves this screen, the payment is over and the orders may be paid.
  useEffect(
    () => () => {
      useTransactionStore.getState().resetTransaction()
      usePaymentStore.getState().setHaveUpdate(true)
    },
    [],
  )

  if (!isKnown) return null
  return <ResultView status={status} points={points} onFailure={leave} onSuccess={leave} />
}

function usePaymentStatus(userId: string, transactionId: string, isKnown: boolean) {
  const [status, setStatus] = useState<PaymentResultStatus>('PENDING')
  const isAsking = useIsFocused() && isKnown
  const refresh = useRefreshPayment(isAsking, { transactionId })
  const points = useGetPaymentPoint(isAsking && isPaid(status), { transactionId })

  useEffect(() => {
    if (!isKnown) return
    RealtimeDatabaseService.setUserId(userId)
    RealtimeDatabaseService.load2c2pPayment(transactionId, (word) => setStatus(statusOf(word)))
    return () => RealtimeDatabaseService.closePayment2c2pPayment()
  }, [isKnown, userId, transactionId])

  function shownStatus(): PaymentResultStatus {
    if (refresh.isLoading || points.isLoading) return 'PENDING'
    return upperCase(refresh.data?.status) === 'FAILED' ? 'FAILED' : status
  }
  return {
    status: shownStatus(),
    points: points.data,
    hasRefreshFailed: isAsking && refresh.error !== undefined,
  }
}

interface ResultViewProps {
  status?: PaymentResultStatus
  points?: PaymentPoints
  onFailure: () => void
  onSuccess: () => void
}

function ResultView({ status = 'PENDING', points = {}, onFailure, onSuccess }: ResultViewProps) {
  const strings = useStrings()
  const { paymentStatusError, paymentStatusSuccess, paymentStatusPending } = strings
  if (status === 'FAILED') {
    const { header, subheader1, subheader2 } = paymentStatusError
    return (
      <Result
        picture={images.icon.error}
        title={header}
        texts={[subheader1, subheader2]}
        button={strings.backForPayment}
        onPress={onFailure}
      />
    )
  }
  if (isPaid(status)) {
    const { header, subheader } = paymentStatusSuccess
    return (
      <Result
        picture={images.icon.success}
        title={header}
        texts={[subheader]}
        button={strings.ok}
        onPress={onSuccess}
      >
        <EarnedPoints points={points} />
      </Result>
    )
  }
  return <Pending title={paymentStatusPending.header} onLeave={onSuccess} />
}

/**
 * The payment is still pending. After a while a button lets the customer leave: the order history
 * shows the result later.
 */
function Pending({ title, onLeave }: { title: string; onLeave: () => void }) {
  const { ok } = useStrings()
  const isLong = useDelayed(true, CLOSE_LONG_LOADING)
  return <Result title={title} button={isLong ? ok : undefined} onPress={onLeave} />
}

interface ResultProps {
  /** Without a picture, a loading sign is shown. */
  picture?: number
  title: string
  texts?: string[]
  button?: string
  onPress: () => void
  children?: ReactNode
}

function Result({ picture, title, texts = [], button, onPress, children }: ResultProps) {
  return (
    <SafeAreaView style={styles.screen}>
      {picture === undefined ? (
        <Spinner size="large" />
      ) : (
        <Image source={picture} resizeMode="contain" style={styles.picture} accessible={false} />
      )}
      <View accessibilityLiveRegion="polite" style={styles.texts}>
        <Typography variant="title2" align="center" accessibilityRole="header">
          {title}
        </Typography>
        {texts.map((text) => (
          <Typography key={text} align="center" style={styles.text}>
            {text}
          </Typography>
        ))}
      </View>
      {children}
      {button && <Button isMain label={button} onPress={onPress} style={styles.button} />}
    </SafeAreaView>
  )
}

/** Payments earned points until this date. */
const POINTS_UNTIL = Date.parse('2022-04-01T00:00+07:00')

function EarnedPoints({ points }: { points: PaymentPoints }) {
  const strings = useStrings()
  const [isOver] = useState(() => Date.now() >= POINTS_UNTIL)
  if (isOver) return null
  const { current_transaction_point = 0, current_point = 0 } = points
  const rows = [
    [
      strings.paymentSuccessModal_totalPendingPoint,
      `+${formatCurrencyReplaceZero(current_transaction_point)}`,
    ],
    [strings.paymentSuccessModal_totalPoint, formatCurrencyReplaceZero(current_point)],
  ]
  return (
    <View style={styles.points}>
      {rows.map(([label, value]) => (
        <View key={label} style={styles.row}>
          <Typography>{label}</Typography>
          <Typography>{`${value} ${strings.receivingScore_unit}`}</Typography>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[6],
    padding: spacing[4],
    backgroundColor: palette.white,
  },
  picture: { width: 120, height: 120 },
  texts: { gap: spacing[1] },
  text: { color: palette.gray[500] },
  points: { width: '100%', maxWidth: 400, gap: spacing[2] },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing[4] },
  button: { width: '100%', maxWidth: 400 },
})
