import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { TryAgain } from '../../../components/Shared/page/TryAgain'
import { ProgressWebView } from '../../../components/Shared/webViews/ProgressWebView'
import { BASE_WEB } from '../../../core/config'
import { NavigationService } from '../../../core/NavigationService'
import { RealtimeDatabaseService } from '../../../core/realtimeDatabase'
import { withQuery } from '../../../core/requestAddresses'
import type { ScreenProps } from '../../../core/routes'
import { useDelayed } from '../../../core/useDelayed'
import { useAppSelector } from '../../../state/store'
import { useLanguage } from '../../../state/strings'
import { usePaymentStore } from '../paymentStore'
import { isAllPaid, useDuePayments } from './duePayments'
import { OlderPaymentFrame } from './OlderPaymentFrame'
import { codeOf, PayPlusResultPage, type PayPlusStatus } from './PayPlusResultPage'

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
  const hasStarted = useDelayed(true, STARTING_MS)

  // What has been paid is not to be counted down any more.
  const look = useEffectEvent(() => void revalidate())
  useEffect(() => {
    if (isReady(record)) look()
  }, [record])

  if (isReady(record)) return <PayPlusResultPage {...record} />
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
      <LoadingOverlay visible={!hasStarted || !due} text="" />
    </>
  )
}

const isReady = (record?: PayPlusStatus) => Number(record?.status) === RESULT_READY
const isSuccess = (record?: PayPlusStatus) =>
  isReady(record) && codeOf(record?.kbank_status_code) === '00'

const acknowledge = (record?: PayPlusStatus) =>
  RealtimeDatabaseService.ackPayplus({ ...record, status: IS_SEEN })

/** The bank's word on the payment. Whoever leaves has seen it: the next payment begins without it. */
function usePayPlusStatus(userId: number) {
  const [record, setRecord] = useState<PayPlusStatus>()
  const leave = useEffectEvent(() => NavigationService.navigate('Payment'))

  useEffect(() => {
    if (!(userId > 0)) return
    let isOpen = true
    let last: PayPlusStatus | undefined
    const startsAt = Date.now() + STARTING_MS

    async function hear(news: PayPlusStatus | null) {
      if (!isOpen) return
      const present = (last = news ?? undefined)
      // Nothing can have been pressed yet, so this success may be that of an earlier order.
      const isFromBefore = Date.now() < startsAt && isSuccess(present)
      const isOld = isFromBefore && !(await isAllPaid())
      if (!isOpen || present !== last) return
      if (isOld) return acknowledge(present)
      setRecord(present)
      if (Number(present?.status) === IS_OVER) leave()
    }

    RealtimeDatabaseService.setUserId(userId)
    // Nothing ends this subscription but the next one.
    RealtimeDatabaseService.loadPayplus((news) => void hear(news))
    return () => {
      isOpen = false
      if ([RESULT_READY, IS_OVER].includes(Number(last?.status))) acknowledge(last)
      usePaymentStore.getState().setHaveUpdate(true)
    }
  }, [userId])
  return record
}

const styles = StyleSheet.create({ page: { flex: 1 } })
