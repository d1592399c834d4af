import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { hasExpired, isFailure, type Reading } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { timerAction } from '../../../core/timers'
import { untilInFront, useReturn, useReturnToApp } from '../../../core/useReturn'
import { MoEngageEventTracker } from '../../../engagement/eventTracker'
import { Alert } from '../../../platform/alert'
import { useHardwareBack } from '../../../platform/hardwareBack'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { hasDue } from '../duePayments'
import { seeLateOrder, tellCancelledOrders, showCancelled } from '../lateOrder'
import { usePaymentStore } from '../paymentStore'
import { useSlipReview } from '../slipReview'
import {
  useCreateTransactionId,
  useDeleteCustomerCard,
  useGetCustomerDetails,
  useGetPaymentList,
  usePostOmiseCharge,
  type OmiseCard,
} from './cardGateway'
import {
  canConfirm,
  cardPaymentReducer,
  newCardPayment,
  type CardPaymentEffect,
  type CardPaymentEvent,
} from './cardPayment'

const ADD_CARD_MS = 100
const OUTCOME_MS = 2000

type Navigation = ScreenProps<'PaymentCreditCard'>['navigation']

/** The state and the actions of the card payment screen. */
export function useCardPayment(navigation: Navigation) {
  const strings = useStrings()
  const language = useLanguage()
  const dispatch = useAppDispatch()
  const buyerId = useAppSelector(({ auths }) => String(auths.authModel.data.user_id ?? ''))

  const cards = useGetCustomerDetails({ buyerId })
  const paymentList = useGetPaymentList({ language })
  const transaction = useCreateTransactionId({ language })
  const charge = usePostOmiseCharge()
  const deletion = useDeleteCustomerCard()
  useReturn(cards.revalidate)

  const [payment, setPayment] = useState(newCardPayment)
  const [cancelledOrders, setCancelledOrders] = useState<string[]>([])
  // Two presses can come before the next render: the second one must see the state that the first
  // one left.
  const latest = useRef(payment)
  const later = useScreenTimers()

  function send(event: CardPaymentEvent) {
    const [next, effects] = cardPaymentReducer(latest.current, event)
    latest.current = next
    setPayment(next)
    effects.forEach(run)
  }

  async function seeOrder() {
    // While the customer is in a bank's app, the order may still be paid.
    await untilInFront()
    const { order, cancelled } = await seeLateOrder()
    // The result of a screen behind others would never be seen.
    if (navigation.isFocused()) setCancelledOrders((named) => [...named, ...cancelled])
    else showCancelled(cancelled)
    send({ type: 'orderSeen', order })
  }

  const loaders = {
    cards: cards.revalidate,
    due: paymentList.revalidate,
    transaction: transaction.revalidate,
  }

  function run(effect: CardPaymentEffect) {
    switch (effect.type) {
      case 'load':
        return effect.parts.forEach((part) => void loaders[part]())
      case 'offerReload':
        return Alert.alert(
          strings.error,
          undefined,
          [
            { text: strings.cancel, style: 'cancel', onPress: () => navigation.goBack() },
            { text: strings.tryAgain, onPress: () => send({ type: 'reload' }) },
          ],
          { cancelable: false },
        )
      case 'addFirstCard':
        return later(() => navigation.navigate('AddCreditCard'), ADD_CARD_MS)
      case 'charge':
        return void charge.send(effect.params).then((result) => send({ type: 'reply', result }))
      case 'reportPurchase':
        return MoEngageEventTracker.purchased(effect.charge, 'CREDIT_CARD')
      case 'refreshCustomer':
        return void dispatch(userAuthAction())
      case 'reportUpdate':
        return usePaymentStore.getState().setHaveUpdate(true)
      case 'wait':
        return later(() => send({ type: 'waitOver' }), OUTCOME_MS)
      case 'seeOrder':
        return void seeOrder()
      case 'openOrderHistory':
        // The order history is below this screen, so going there also closes the payment, and the
        // next order starts with a new one.
        return navigation.navigate('OrderHistory')
    }
  }

  const savedCards = cards.data ? (cards.data.cards ?? []) : cards.error && []
  useAnswers(cards, send, () => ({ type: 'cardsLoaded', cards: savedCards ?? [] }))
  useAnswers(paymentList, send, (reply) => {
    if (!reply?.data) return { type: 'loadFailed' }
    // If nothing is due any more, the result of this payment names the cancelled orders. There is no
    // result if nothing was due from the beginning.
    const hasResult = latest.current.hasBeenDue && !hasDue(reply.data)
    if (!hasResult) void tellCancelledOrders(reply.data.payments)
    return { type: 'dueLoaded', due: reply.data }
  })
  useAnswers(transaction, send, (reply) => {
    const id = reply?.data?.transaction_id
    return id ? { type: 'transactionLoaded', transactionId: String(id) } : { type: 'loadFailed' }
  })

  const look = () => send({ type: 'returned' })
  // Another device may have ordered or paid meanwhile.
  useReturn(look)
  useReturnToApp(look)
  useSlipReview(look)

  async function deleteCard({ id }: OmiseCard) {
    const reply = await deletion.send({ cardId: id, buyerId })
    if (!isFailure(reply)) return send({ type: 'cardDeleted' })
    if (hasExpired(reply.error)) return
    Alert.alert(strings.error)
    // Perhaps only the reply was lost, and the card is already deleted.
    void cards.revalidate()
  }

  const isLoading =
    cards.isLoading || paymentList.isLoading || transaction.isLoading || deletion.isFetching
  const isOnItsWay = ['charging', 'settling', 'leaving'].includes(payment.stage)
  // Block the browser's Back: a customer who left now would not see the result and could pay twice.
  useHardwareBack((isBrowserBack) => isBrowserBack, useIsFocused() && isOnItsWay)
  // The loading overlay does not stop keyboards and screen readers from reaching the buttons below
  // it.
  const leaveBy = (way: () => void) => () => {
    if (!isOnItsWay) way()
  }

  return {
    payment,
    cancelledOrders,
    cards: savedCards,
    isBusy: savedCards !== undefined && (isLoading || isOnItsWay),
    canConfirm: canConfirm(payment),
    chooseCard: (card: OmiseCard) => send({ type: 'cardChosen', card }),
    deleteCard,
    addCard: leaveBy(() => navigation.navigate('AddCreditCard')),
    goBack: leaveBy(() => navigation.goBack()),
    confirm: () => send({ type: 'confirm', buyerId, language }),
    endTime: () => send({ type: 'timeUp' }),
    close: () => send({ type: 'close' }),
  }
}

/**
 * Sends an event for each new reply, even if it equals the last one. For a failure, `eventOf` gets
 * no reply.
 */
function useAnswers<Body>(
  { data, error }: Reading<Body>,
  send: (event: CardPaymentEvent) => void,
  eventOf: (reply?: Body) => CardPaymentEvent,
) {
  const take = useEffectEvent((reply?: Body) => send(eventOf(reply)))
  useEffect(() => {
    if (data) take(data)
  }, [data])
  useEffect(() => {
    if (error && !hasExpired(error)) take()
  }, [error])
}

/** Runs actions after a delay, but not after the screen has closed. */
function useScreenTimers() {
  const cancels = useRef<(() => void)[] | undefined>(undefined)

  useEffect(() => {
    const running: (() => void)[] = []
    cancels.current = running
    return () => {
      cancels.current = undefined
      running.forEach((cancel) => cancel())
    }
  }, [])

  return (action: () => void, delayMs: number) =>
    void cancels.current?.push(timerAction(action, delayMs))
}
