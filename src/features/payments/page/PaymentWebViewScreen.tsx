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
import { timerAction } from '../../../core/timers'
import { useReturnToApp } from '../../../core/useReturn'
import { isPlatformPage } from '../../../core/webPlatform'
import { deviceOs } from '../../../platform/device'
import { useAppDispatch, useAppSelector, useIsSignedIn } from '../../../state/store'
import { userAuthAction } from '../../../state/users'
import { PAYMENT_PATH, usePaymentBridge } from './webBridge'

const CHOOSES_FILE = 'chooses a file'
/** Lets the page say so: Android also opens another app for that. */
const tellOfFiles = `addEventListener('click', ({ target }) => {
  if (target.type === 'file') ReactNativeWebView.postMessage('${CHOOSES_FILE}')
}, true)`
/** What the page has said before the customer left is known by then. */
const HEARD_MS = 300

const addressIn = (langId: string) =>
  langId === 'en' ? EN_TESSEL_WEBVIEW + EN_PAYMENT_WEBVIEW : TH_TESSEL_WEBVIEW + TH_PAYMENT_WEBVIEW

/** The payment tab: the web platform's page of everything that is due. */
export const PaymentWebViewScreen = ({ route }: Pick<ScreenProps<'Payment'>, 'route'>) => (
  <PaymentPage key={route.params.date} />
)

function PaymentPage() {
  const dispatch = useAppDispatch()
  const langId = useAppSelector(({ settings }) => settings.langId)
  const isSignedIn = useIsSignedIn()
  const [page, setPage] = useState({ address: '', loads: 0 })
  const isAccountShown = useRef(true)
  const isChoosingFile = useRef(false)
  const { isBusy, onMessage } = usePaymentBridge()

  // What is due changes elsewhere, so each visit begins with a fresh page.
  const visit = useCallback(() => {
    if (!langId) return
    if (isSignedIn) dispatch(userAuthAction())
    setPage(({ loads }) => ({ address: addressIn(langId), loads: loads + 1 }))
  }, [dispatch, langId, isSignedIn])
  useFocusEffect(visit)
  // The QR code may have been paid in the app of a bank. A page that a bank has opened here stays, and
  // so does one that waits for a file.
  useReturnToApp(() =>
    timerAction(() => {
      if (isAccountShown.current && !isChoosingFile.current) visit()
      isChoosingFile.current = false
    }, HEARD_MS),
  )

  return (
    <WebPlatformScreen
      {...page}
      isBusy={isBusy}
      injectedJavaScript={deviceOs() === 'android' ? tellOfFiles : undefined}
      onMessage={(message) => {
        if (message.nativeEvent.data === CHOOSES_FILE) isChoosingFile.current = true
        else onMessage(message)
      }}
      onNavigationStateChange={({ url }) => {
        isAccountShown.current = isPlatformPage(url, PAYMENT_PATH)
      }}
    />
  )
}
