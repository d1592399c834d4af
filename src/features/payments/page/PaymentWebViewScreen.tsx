import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'

import { WebPlatformScreen } from '../../../components/Shared/webViews/WebPlatformScreen'
import {
  EN_PAYMENT_WEBVIEW,
  EN_TESSEL_WEBVIEW,
  TH_PAYMENT_WEBVIEW,
  TH_TESSEL_WEBVIEW,
} from '../../../core/config'
import type { ScreenProps } from '../../../core/routes'
import { useReturnToApp } from '../../../core/useReturn'
import { isPlatformPage } from '../../../core/webPlatform'
import { useAppDispatch, useAppSelector, useIsSignedIn } from '../../../state/store'
import { userAuthAction } from '../../../state/users'
import { readDuePayments, sumOf } from '../duePayments'
import { isUnderReview } from '../paymentStore'
import { useSlipReview } from '../slipReview'
import { PAYMENT_PATH, usePaymentBridge } from './webBridge'

const addressIn = (langId: string) =>
  langId === 'en' ? EN_TESSEL_WEBVIEW + EN_PAYMENT_WEBVIEW : TH_TESSEL_WEBVIEW + TH_PAYMENT_WEBVIEW

/** The payment tab: a page of the web platform that shows all payments that are due. */
export const PaymentWebViewScreen = ({ route }: Pick<ScreenProps<'Payment'>, 'route'>) => (
  <PaymentPage key={route.params.date} />
)

/** Identifies what the page shows: what is due, and the transfer slip under review. */
async function readAccount() {
  const due = await readDuePayments()
  // The server did not reply.
  if ('error' in due) return undefined
  return [sumOf(due), isUnderReview(due), due.pending_slip?.slip_url].join()
}

function PaymentPage() {
  const dispatch = useAppDispatch()
  const langId = useAppSelector(({ settings }) => settings.langId)
  const isSignedIn = useIsSignedIn()
  const [page, setPage] = useState({ address: '', loads: 0 })
  const isAccountShown = useRef(true)
  const shownAccount = useRef<ReturnType<typeof readAccount>>(undefined)

  // The payments may have changed on other screens, so each visit loads the page again.
  const visit = useCallback(() => {
    if (!langId) return
    if (isSignedIn) {
      dispatch(userAuthAction())
      shownAccount.current = readAccount()
    }
    setPage(({ loads }) => ({ address: addressIn(langId), loads: loads + 1 }))
  }, [dispatch, langId, isSignedIn])
  useFocusEffect(visit)

  // The customer may have paid the QR code in a bank's app. If nothing has changed, keep the page
  // with what was typed there. Also keep a page of a bank that is open here.
  async function look() {
    if (!isSignedIn || !isAccountShown.current) return
    const account = await readAccount()
    const isSame = account === undefined || account === (await shownAccount.current)
    if (!isSame && isAccountShown.current) visit()
  }
  useReturnToApp(look)
  useSlipReview(look)

  return (
    <WebPlatformScreen
      {...page}
      {...usePaymentBridge()}
      onNavigationStateChange={({ url }) => {
        isAccountShown.current = isPlatformPage(url, PAYMENT_PATH)
      }}
    />
  )
}
