import { useIsFocused } from '@react-navigation/native'
import { useRef, useState } from 'react'

import { getDeviceInfo } from '../../../core/device'
import { useHardwareBack } from '../../../platform/hardwareBack'
import type { WebViewHandle, WebViewProps } from '../../../platform/webView'
import { store, useAppSelector } from '../../../state/store'
import { RetryingWebView } from './RetryingWebView'
import { WEB_VIEW } from './webViewStyle'

export interface AuthWebViewProps extends Omit<WebViewProps, 'ref' | 'source'> {
  source?: { uri?: string; method?: string; body?: string }
}

/**
 * A page of the web platform, opened as the signed-in customer. Address and headers are set when it
 * is first drawn: give it another `key` to open another page or to load it again.
 */
export function AuthWebView(webView: AuthWebViewProps) {
  // The key removes the page of a former customer, which on iPhones would also bring back that
  // customer's cookies.
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  return <CustomersWebView key={customerId} {...webView} />
}

function CustomersWebView({ source, style, ...webView }: AuthWebViewProps) {
  const page = useRef<WebViewHandle>(null)
  const isFocused = useIsFocused()
  const [request] = useState(() => ({
    ...source,
    uri: source?.uri ?? '',
    headers: signedInHeaders(),
  }))

  // A tab stays mounted when the customer leaves it. Its page must then ignore the back button.
  useHardwareBack((isBrowserBack) => {
    // In a browser, the back button has already gone through the history of the page itself.
    if (isBrowserBack) return false
    page.current?.goBack()
    return page.current !== null
  }, isFocused)

  return (
    <RetryingWebView
      {...webView}
      ref={page}
      style={[WEB_VIEW, style]}
      source={request}
      scalesPageToFit
      allowsBackForwardNavigationGestures={false}
      sharedCookiesEnabled
    />
  )
}

function signedInHeaders() {
  const { token } = store.getState().auths.authModel.data
  const { os, deviceId, uniqueID, brand, model, version } = getDeviceInfo()
  return {
    ...(token && { Authorization: `Bearer ${token}` }),
    client_type: 'webview',
    os,
    device_id: deviceId,
    unique_id: uniqueID,
    brand,
    model,
    app_version: version,
  }
}
