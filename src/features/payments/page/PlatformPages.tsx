import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'

import { Icon } from '../../../components/Shared/pictures/Icon'
import { openOutside } from '../../../components/Shared/webViews/openOutside'
import { WebPlatformScreen } from '../../../components/Shared/webViews/WebPlatformScreen'
import {
  EN_MANAGE_CARD_WEBVIEW,
  EN_REFUND_WEBVIEW,
  EN_TESSEL_WEBVIEW,
  EN_UPLOAD_INVOICE_WEBVIEW,
  TH_MANAGE_CARD_WEBVIEW,
  TH_REFUND_WEBVIEW,
  TH_TESSEL_WEBVIEW,
  TH_UPLOAD_INVOICE_WEBVIEW,
} from '../../../core/config'
import type { ScreenProps } from '../../../core/routes'
import { isPlatformPage } from '../../../core/webPlatform'
import { allowCameraInPages } from '../../../platform/files'
import type { WebViewProps } from '../../../platform/webView'
import { useAppDispatch } from '../../../state/store'
import { useLanguage, useStrings } from '../../../state/strings'
import { userAuthAction } from '../../../state/users'
import { PAYMENT_PATH, usePaymentBridge } from './webBridge'

type Addresses = Record<'th' | 'en', string>

const refundPage: Addresses = {
  th: TH_TESSEL_WEBVIEW + TH_REFUND_WEBVIEW,
  en: EN_TESSEL_WEBVIEW + EN_REFUND_WEBVIEW,
}
const invoicePage: Addresses = {
  th: TH_TESSEL_WEBVIEW + TH_UPLOAD_INVOICE_WEBVIEW,
  en: EN_TESSEL_WEBVIEW + EN_UPLOAD_INVOICE_WEBVIEW,
}
const cardPage: Addresses = {
  th: TH_TESSEL_WEBVIEW + TH_MANAGE_CARD_WEBVIEW,
  en: EN_TESSEL_WEBVIEW + EN_MANAGE_CARD_WEBVIEW,
}

/** Papers whose address has the mark open outside the app, which can show and keep them. */
const papersOutside =
  (mark: string): WebViewProps['onShouldStartLoadWithRequest'] =>
  ({ url }) => {
    const isPaper = url.includes(mark)
    if (isPaper) void openOutside(url)
    return !isPaper
  }

const refundPapersOutside = papersOutside('/payment/payments/documents/')
const invoicesOutside = papersOutside('mvl-public-documents')

/** Where a customer asks for a refund. From there a link leads on to the payment page. */
export function RefundWebViewScreen({ navigation }: Pick<ScreenProps<'CreditNote'>, 'navigation'>) {
  const strings = useStrings()
  const language = useLanguage()
  const dispatch = useAppDispatch()
  const [loads, setLoads] = useState(0)
  const [isPaying, setIsPaying] = useState(false)

  // The page changes what the customer is owed.
  useFocusEffect(
    useCallback(() => {
      dispatch(userAuthAction())
      return () => void dispatch(userAuthAction())
    }, [dispatch]),
  )

  function goBack() {
    if (!isPaying) return navigation.goBack()
    setIsPaying(false)
    setLoads(loads + 1)
  }

  return (
    <WebPlatformScreen
      {...usePaymentBridge()}
      title={isPaying ? strings.payment : strings.requestARefund}
      address={refundPage[language]}
      loads={loads}
      onBack={goBack}
      onNavigationStateChange={({ url, loading }) => {
        if (!loading) setIsPaying(isPlatformPage(url, PAYMENT_PATH))
      }}
      onShouldStartLoadWithRequest={refundPapersOutside}
    />
  )
}

export function UploadInvoiceScreen({ navigation }: ScreenProps<'UploadInvoiceScreen'>) {
  const { uploadInvoice } = useStrings()
  const language = useLanguage()
  // Who has the invoice on paper photographs it.
  useEffect(() => void allowCameraInPages(), [])
  return (
    <WebPlatformScreen
      title={uploadInvoice}
      address={invoicePage[language]}
      onBack={navigation.goBack}
      onShouldStartLoadWithRequest={invoicesOutside}
    />
  )
}

export function ManageCardScreen({ navigation }: ScreenProps<'ManageCardScreen'>) {
  const { manageCards } = useStrings()
  const language = useLanguage()
  return (
    <WebPlatformScreen
      title={manageCards.header}
      address={cardPage[language]}
      backIcon={<Icon name="chevron-left" />}
      onBack={navigation.goBack}
    />
  )
}
