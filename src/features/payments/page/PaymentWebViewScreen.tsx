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
import { readDuePayments, sumOf } from '../older/duePayments'
import { PAYMENT_PATH, usePaymentBridge } from './webBridge'

const addressIn = (langId: string) =>
  langId === 'en' ? EN_TESSEL_WEBVIEW + EN_PAYMENT_WEBVIEW : TH_TESSEL_WEBVIEW + TH_PAYMENT_WEBVIEW

/** The payment tab: the web platform's page of everything that is due. */
export const PaymentWebViewScreen = ({ route }: Pick<ScreenProps<'Payment'>, 'route'>) => (
  <PaymentPage key={route.params.date} />
)

/** What is due at present; nothing when the server does not say. */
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

  // What is due changes elsewhere, so each visit begins with a fresh page.
  const visit = useCallback(() => {
    if (!langId) return
    if (isSignedIn) {
      dispatch(userAuthAction())
      shownSum.current = readSum()
    }
    setPage(({ loads }) => ({ address: addressIn(langId), loads: loads + 1 }))
  }, [dispatch, langId, isSignedIn])
  useFocusEffect(visit)

  // The QR code may have been paid in the app of a bank. Otherwise the page stays, with what has been
  // typed there, and so does one that a bank has opened here.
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
