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
import { PAYMENT_PATH, usePaymentBridge } from './webBridge'

const addressIn = (langId: string) =>
  langId === 'en' ? EN_TESSEL_WEBVIEW + EN_PAYMENT_WEBVIEW : TH_TESSEL_WEBVIEW + TH_PAYMENT_WEBVIEW

/** The payment tab: a page of the web platform that shows all payments that are due. */
export const PaymentWebViewScreen = ({ route }: Pick<ScreenProps<'Payment'>, 'route'>) => (
  <PaymentPage key={route.params.date} />
)

/** Identifies what is due now (see `sumOf`); undefined when the server does not reply. */
async function readSum() {
  const due = await readDuePayments()
  return 'error' in due ? undefined : sumOf(due)
}

function PaymentPage() {
  const dispatch = useAppDispatch()
  const langId = useAppSelector(({ settings }) => settings.langId)
  const isSignedIn = useIsSignedIn()
  const [page, setPage] = useState({ address: '', loads: 0 })
  const isAccountShown = useRef(true)
  const shownSum = useRef<ReturnType<typeof readSum>>(undefined)

  // The payments may have changed on other screens, so each visit loads the page again.
  const visit = useCallback(() => {
    if (!langId) return
    if (isSignedIn) {
      dispatch(userAuthAction())
      shownSum.current = readSum()
    }
    setPage(({ loads }) => ({ address: addressIn(langId), loads: loads + 1 }))
  }, [dispatch, langId, isSignedIn])
  useFocusEffect(visit)

  // The customer may have paid the QR code in a bank's app. If nothing has changed, keep the page
  // with what was typed there. Also keep a page of a bank that is open here.
  useReturnToApp(async () => {
    if (!isSignedIn || !isAccountShown.current) return
    const sum = await readSum()
    const isSame = sum === undefined || sum === (await shownSum.current)
    if (!isSame && isAccountShown.current) visit()
  })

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
