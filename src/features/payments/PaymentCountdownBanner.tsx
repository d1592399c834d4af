import { CommonActions, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Touchable } from '../../components/Shared/form/Touchable'
import { Spinner } from '../../components/Shared/page/Spinner'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../components/Shared/tokens'
import { LINE_ACCOUNT } from '../../core/config'
import { dateTime } from '../../core/dates'
import { rememberCustomer } from '../../core/signedInCustomer'
import { pause } from '../../core/timers'
import { Alert } from '../../platform/alert'
import { useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { lookAtDuePayments } from './duePayments'
import { seeLateOrder, SETTLED_MS } from './lateOrder'
import { isUnderReview, paymentDeadline, usePaymentStore } from './paymentStore'

/** Whole seconds that are left to pay; 0 when there is no deadline. */
function readSecondsLeft() {
  const deadline = paymentDeadline(usePaymentStore.getState().payments)
  return deadline.isValid() ? Math.max(0, deadline.unix() - dateTime().unix()) : 0
}

type Navigator = Pick<
  NavigationProp<ParamListBase>,
  'dispatch' | 'getParent' | 'getState' | 'isFocused'
>

/** Closes all open screens and opens the tabs in their first state. */
function restartAtTabs(navigation: Navigator) {
  let stack: Navigator | undefined = navigation
  while (stack && !stack.getState().routeNames.includes('Main')) stack = stack.getParent()
  stack?.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'Main' }] }))
}

/** Counts down the time that is left to pay for the order. */
export function PaymentCountdownBanner({ navigation }: { navigation: Navigator }) {
  const unpaid = usePaymentStore(({ payments }) => payments.data)
  const creditTerm = useAppSelector(({ auths }) => auths.authModel.data.credit_term)
  const deadline = unpaid?.payments?.summary?.po_time_off

  if (!deadline || Number(creditTerm) > 0 || isUnderReview(unpaid)) return null
  return <DeadlineStrip key={deadline} deadline={deadline} navigation={navigation} />
}

const SECOND_MS = 1000

/**
 * The seconds until the payment deadline. `onPassed` runs once, and only for a deadline that passes
 * while `isWatching` allows it.
 */
function useDeadline(isWatching: boolean, onPassed: () => unknown) {
  const [secondsLeft, setSecondsLeft] = useState(readSecondsLeft)
  const isRunning = secondsLeft > 0
  const isAwaited = useRef(false)
  const tell = useEffectEvent(() => void onPassed())

  useEffect(() => {
    const ticking = setInterval(() => setSecondsLeft(readSecondsLeft()), SECOND_MS)
    return () => clearInterval(ticking)
  }, [])

  useEffect(() => {
    if (isRunning) {
      isAwaited.current = true
    } else if (isWatching && isAwaited.current) {
      isAwaited.current = false
      tell()
    }
  }, [isRunning, isWatching])

  return secondsLeft
}

function DeadlineStrip({ deadline, navigation }: { deadline: string; navigation: Navigator }) {
  const strings = useStrings()
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const secondsLeft = useDeadline(isIdle, endPayment)

  const ends = {
    paid: strings.paymentStatusSuccess.header,
    cancelled: `${strings.cancelOrderTimeOut}\n${strings.askAboutTransfer}LINE: ${LINE_ACCOUNT}`,
  }

  async function endPayment() {
    const isStillHere = rememberCustomer()
    usePaymentStore.getState().onPaymentTimeout()
    await pause(SETTLED_MS)
    const { data } = usePaymentStore.getState().payments
    // A changed deadline means that the payments were loaded again meanwhile. That has already shown
    // the cancelled orders (`tellCancelledOrders`).
    const isTold = data?.payments?.summary?.po_time_off !== deadline
    if (isTold || !navigation.isFocused()) return
    const { order, cancelled } = await seeLateOrder()
    if (!isStillHere()) return
    if (order === 'open') return lookAtDuePayments()
    const end = order ? ends[order] : strings.paymentStatePending.description
    Alert.alert('', [end, ...cancelled].join('\n'))
    if (navigation.isFocused()) restartAtTabs(navigation)
  }

  if (secondsLeft <= 0) return null
  return (
    <View style={styles.strip}>
      <Typography variant="title3" color="contrast">
        {strings.pleasePayWithIn}
      </Typography>
      {isIdle ? <Countdown secondsLeft={secondsLeft} /> : <Spinner color={palette.white} />}
    </View>
  )
}

/**
 * Days, hours, minutes and seconds. A press shows how many seconds were left when the countdown
 * appeared.
 */
function Countdown({ secondsLeft }: { secondsLeft: number }) {
  const [startSeconds] = useState(secondsLeft)
  const parts = [
    Math.floor(secondsLeft / 86_400),
    Math.floor(secondsLeft / 3600) % 24,
    Math.floor(secondsLeft / 60) % 60,
    secondsLeft % 60,
  ].map((part) => String(part).padStart(2, '0'))
  return (
    <Touchable
      accessibilityRole="timer"
      // Screen readers take "14:59" for a time, but not "00:00:14:59".
      accessibilityLabel={parts.join(':').replace(/^(00:){1,2}/, '')}
      hitSlop={10}
      onPress={() => Alert.alert('', String(startSeconds))}
      style={styles.countdown}
    >
      {parts.map((part, index) => (
        <Typography key={index} variant="title3" style={styles.part}>
          {part}
        </Typography>
      ))}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[3],
    width: '100%',
    paddingVertical: spacing[2],
    paddingHorizontal: spacing[4],
    backgroundColor: palette.error,
  },
  countdown: { flexDirection: 'row', gap: spacing[1] },
  part: {
    minWidth: 32,
    paddingHorizontal: spacing[1],
    textAlign: 'center',
    color: palette.white,
    borderWidth: 1,
    borderColor: palette.white,
    borderRadius: radii.sm,
  },
})
