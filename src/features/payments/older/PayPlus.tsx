import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { EmptyContent } from '../../../components/Shared/page/EmptyContent'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { ProgressWebView } from '../../../components/Shared/webViews/ProgressWebView'
import { BASE_WEB } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import { withQuery } from '../../../core/requestAddresses'
import type { ScreenProps } from '../../../core/routes'
import { useDelayed } from '../../../core/useDelayed'
import { store, useAppSelector } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { isAllPaid, sumOf, useDuePayments } from '../duePayments'
import { isUnderReview, usePaymentStore } from '../paymentStore'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { codeOf, PayPlusResultPage, type PayPlusStatus } from './PayPlusResultPage'

const RESULT_READY = 4
const IS_OVER = 5
const IS_SEEN = 6

/** Pays in the bank's app K PLUS, and shows the result that the bank reports. */
export function PayPlus({ navigation }: ScreenProps<'PayPlus'>) {
  const isInFront = useIsFocused()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  return (
    <OlderPaymentFrame navigation={navigation} title="PayPLUS - K PLUS" showsReview>
      {isInFront && <PayPlusPaymentView key={userId} userId={userId ?? 0} />}
    </OlderPaymentFrame>
  )
}

const STARTING_MS = 2000

function PayPlusPaymentView({ userId }: { userId: number }) {
  const language = useLanguage()
  const { thankyouSupport } = useStrings()
  const { due, hasFailed, revalidate } = useDuePayments()
  const hasStarted = useDelayed(true, STARTING_MS)
  const { record, isOpen } = usePayPlusStatus(userId, hasStarted && due !== undefined)

  // After a payment, the countdown must stop, and perhaps the customer may order again.
  const look = useEffectEvent(() => {
    void revalidate()
    store.dispatch(userAuthAction())
  })
  useEffect(() => {
    if (isReady(record)) look()
  }, [record])

  if (isReady(record)) return <PayPlusResultPage {...record} />
  if (hasFailed) return <TryAgain onPress={() => void revalidate()} />
  if (isUnderReview(due)) return <EmptyContent label={thankyouSupport} />
  return (
    <>
      {due && (
        <ProgressWebView
          key={sumOf(due)}
          source={{ uri: withQuery(`${BASE_WEB}kbankapp`, { user_id: userId, lang_id: language }) }}
          scalesPageToFit
          style={styles.page}
        />
      )}
      <LoadingOverlay visible={!isOpen} text="" />
    </>
  )
}

const isReady = (record?: PayPlusStatus) => Number(record?.status) === RESULT_READY
const isEnd = (record?: PayPlusStatus) => [RESULT_READY, IS_OVER].includes(Number(record?.status))
const isSuccess = (record?: PayPlusStatus) =>
  isReady(record) && codeOf(record?.kbank_status_code) === '00'

const acknowledge = (record?: PayPlusStatus) =>
  RealtimeDatabaseService.ackPayplus({ ...record, status: IS_SEEN })

/** The longest wait for the last result of the bank. After this time the page opens without it. */
const PATIENCE_MS = 10_000

/**
 * The bank's result for the payment, and whether the customer can use the page yet. Leaving the
 * screen acknowledges the result, so the next payment begins without it.
 */
function usePayPlusStatus(userId: number, isPageThere: boolean) {
  const [record, setRecord] = useState<PayPlusStatus>()
  const [isKnown, setIsKnown] = useState(!(userId > 0))
  const isLate = useDelayed(true, PATIENCE_MS)
  const leave = useEffectEvent(() => NavigationService.navigate('Payment'))

  const isOpen = isPageThere && (isKnown || isLate)
  const wasOpen = useRef(false)
  useEffect(() => {
    wasOpen.current ||= isOpen
  }, [isOpen])

  useEffect(() => {
    if (!(userId > 0)) return
    let isListening = true
    let last: PayPlusStatus | undefined

    async function hear(news: PayPlusStatus | null) {
      if (!isListening) return
      const present = (last = news ?? undefined)
      // A result that arrives before the customer can use the page belongs to an earlier payment.
      // It is shown only if it is a success and nothing is due any more.
      const isFromBefore = !wasOpen.current && isEnd(present)
      const isOld = isFromBefore && !(isSuccess(present) && (await isAllPaid()))
      if (!isListening || present !== last) return
      setIsKnown(true)
      if (isOld) return acknowledge(present)
      setRecord(present)
      if (Number(present?.status) === IS_OVER) leave()
    }

    RealtimeDatabaseService.setUserId(userId)
    // `loadPayplus` cannot be unsubscribed: the next call replaces this listener.
    RealtimeDatabaseService.loadPayplus((news) => void hear(news))
    return () => {
      isListening = false
      if (isEnd(last)) acknowledge(last)
      usePaymentStore.getState().setHaveUpdate(true)
    }
  }, [userId])
  return { record, isOpen }
}

const styles = StyleSheet.create({ page: { flex: 1 } })
