import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { RESTART_TIME } from '../../../core/config'
import { isFailure, refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { restartApp } from '../../../platform/restart'
import { useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { hasDue, useDuePayments } from '../duePayments'
import { isUnderReview } from '../paymentStore'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { BottomActionButton, PaymentErrorView } from './paymentPieces'
import {
  useCreate2c2pTransactionId,
  useCreateLegacyWebPayment,
  useTransactionStore,
} from './webPayment'

type Navigation = ScreenProps<'PaymentNow'>['navigation']

/**
 * Starts a card payment and opens the gateway's page. Returning to this screen starts a new
 * payment.
 */
export function PaymentNow({ navigation }: ScreenProps<'PaymentNow'>) {
  const isInFront = useIsFocused()
  const [attempts, setAttempts] = useState(1)
  if (!isInFront) return null
  return (
    <PaymentStart
      key={attempts}
      navigation={navigation}
      onTryAgain={() => setAttempts(attempts + 1)}
    />
  )
}

interface PaymentStartProps {
  navigation: Navigation
  onTryAgain: () => void
}

function PaymentStart({ navigation, onTryAgain }: PaymentStartProps) {
  const strings = useStrings()
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const account = useDuePayments()
  const { start, isStarting, hasFailed } = usePaymentStart(navigation)
  const isStarted = useRef(false)

  // `account` is loaded again from time to time, but the payment must start only once.
  const begin = useEffectEvent(() => {
    if (isStarted.current || isUnderReview(account.due)) return
    isStarted.current = true
    if (hasDue(account.due)) void start(Number(account.due?.grand_total ?? 0))
    else navigation.navigate('Payment')
  })
  useEffect(() => {
    if (account.isCurrent) begin()
  }, [account.isCurrent])

  useEffect(() => timerAction(() => void restartApp(), RESTART_TIME), [])

  const isBusy = !isIdle || account.isLoading || isStarting
  return (
    <OlderPaymentFrame navigation={navigation} title={strings.payment} isBusy={isBusy}>
      {!isBusy && (hasFailed || account.hasFailed) && (
        <>
          <PaymentErrorView />
          <BottomActionButton text={strings.tryAgain} onPress={onTryAgain} />
        </>
      )}
    </OlderPaymentFrame>
  )
}

/**
 * `start` creates a transaction, asks for the address of the gateway's page and opens that page.
 */
function usePaymentStart(navigation: Navigation) {
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id) ?? ''
  const lang = useAppSelector(({ settings }) => settings.langId) || 'th'
  const transaction = useCreate2c2pTransactionId()
  const webPayment = useCreateLegacyWebPayment()
  const [hasFailed, setHasFailed] = useState(false)

  async function start(amount: number) {
    const { setTransaction, resetTransaction } = useTransactionStore.getState()
    const reply = await transaction.send()
    const { transaction_id: id, point } = (!isFailure(reply) && reply.data) || {}
    if (isFailure(reply) || !id || refusalOf(reply)) {
      resetTransaction()
      return setHasFailed(true)
    }
    const payment = { userId, uniqueTransactionCode: id, point: point || 0, amount, lang }
    const page = await webPayment.send(payment)
    if (isFailure(page) || !page.webPaymentUrl) return setHasFailed(true)

    setTransaction({ id })
    // Put the payment page below the gateway's page: going back to this screen would open the
    // gateway again.
    navigation.navigate('Payment')
    navigation.navigate('PaymentDebitCredit', { webViewUri: page.webPaymentUrl })
  }

  return { start, isStarting: transaction.isAsking || webPayment.isAsking, hasFailed }
}
