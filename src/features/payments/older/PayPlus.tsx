import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ProgressWebView } from '../../../components/Shared/page/ProgressWebView'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { BASE_WEB } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import { RealtimeDatabaseService, type PayplusRecord } from '../../../core/realtimeDatabase'
import { withQuery } from '../../../core/requestAddresses'
import type { ScreenProps } from '../../../core/routes'
import { useAppSelector } from '../../../state/store'
import { useLanguage } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import { useDuePayments } from './duePayments'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { PayPlusResultPage, type PayPlusStatus } from './PayPlusResultPage'

const RESULT_READY = 4
const IS_OVER = 5
const IS_SEEN = 6

/** Pays in the K PLUS app of the bank, and shows what the bank says about it. */
export function PayPlus({ navigation }: ScreenProps<'PayPlus'>) {
  const isInFront = useIsFocused()
  const userId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  return (
    <OlderPaymentFrame navigation={navigation} title="PayPLUS - K PLUS">
      {isInFront && <PayPlusPaymentView key={userId} userId={userId ?? 0} />}
    </OlderPaymentFrame>
  )
}

const STARTING_MS = 2000

function PayPlusPaymentView({ userId }: { userId: number }) {
  const language = useLanguage()
  const record = usePayPlusStatus(userId)
  const { due, hasFailed, revalidate } = useDuePayments()
  const [isStarting, setIsStarting] = useState(true)

  useEffect(() => {
    const timer = setTimeout(() => setIsStarting(false), STARTING_MS)
    return () => clearTimeout(timer)
  }, [])

  const hasResult = Number(record?.status) === RESULT_READY
  const lookAgain = useEffectEvent(() => void revalidate())
  // Who has paid must not read that the time is running out.
  useEffect(() => {
    if (hasResult) lookAgain()
  }, [hasResult])

  if (hasResult) return <PayPlusResultPage {...record} />
  if (hasFailed) return <TryAgain onPress={() => void revalidate()} />
  return (
    <>
      {due && (
        <ProgressWebView
          source={{ uri: withQuery(`${BASE_WEB}kbankapp`, { user_id: userId, lang_id: language }) }}
          scalesPageToFit
          style={styles.page}
        />
      )}
      <LoadingOverlay visible={isStarting || !due} text="" />
    </>
  )
}

/** The bank's word on the payment. Whoever leaves has seen it: the next payment begins without it. */
function usePayPlusStatus(userId: number) {
  const [record, setRecord] = useState<PayPlusStatus>()
  const leave = useEffectEvent(() => NavigationService.navigate('Payment'))

  useEffect(() => {
    if (!(userId > 0)) return
    let isOpen = true
    let last: PayplusRecord | null = null
    RealtimeDatabaseService.setUserId(userId)
    // Nothing ends this subscription but the next one.
    RealtimeDatabaseService.loadPayplus((news) => {
      if (!isOpen) return
      last = news
      setRecord(news ?? undefined)
      if (Number(news?.status) === IS_OVER) leave()
    })
    return () => {
      isOpen = false
      if ([RESULT_READY, IS_OVER].includes(Number(last?.status))) {
        RealtimeDatabaseService.ackPayplus({ ...last, status: IS_SEEN })
      }
      usePaymentStore.getState().setHaveUpdate(true)
    }
  }, [userId])
  return record
}

const styles = StyleSheet.create({ page: { flex: 1 } })
