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

/**
 * Opens documents outside the app, where the customer can view and save them. Their addresses
 * contain `mark`.
 */
const documentsOutside =
  (mark: string): WebViewProps['onShouldStartLoadWithRequest'] =>
  ({ url }) => {
    const isDocument = url.includes(mark)
    if (isDocument) void openOutside(url)
    return !isDocument
  }

const refundDocumentsOutside = documentsOutside('/payment/payments/documents/')
const invoicesOutside = documentsOutside('mvl-public-documents')

/** The web page on which a customer asks for a refund. It has a link to the payment page. */
export function RefundWebViewScreen({ navigation }: Pick<ScreenProps<'CreditNote'>, 'navigation'>) {
  const strings = useStrings()
  const language = useLanguage()
  const dispatch = useAppDispatch()
  const [loads, setLoads] = useState(0)
  const [isPaying, setIsPaying] = useState(false)

  // The page can change the customer's credit balance, so load the customer's record before and
  // after.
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
      onShouldStartLoadWithRequest={refundDocumentsOutside}
    />
  )
}

export function UploadInvoiceScreen({ navigation }: ScreenProps<'UploadInvoiceScreen'>) {
  const { uploadInvoice } = useStrings()
  const language = useLanguage()
  // The customer can photograph a paper invoice.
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
