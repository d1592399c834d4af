import { useImperativeHandle, useRef } from 'react'
import type { Ref } from 'react'
import { WebView as PlatformWebView } from 'react-native-webview'
import type { WebViewProps as PlatformWebViewProps } from 'react-native-webview'

export type { WebViewMessageEvent, WebViewNavigation } from 'react-native-webview'

export interface WebViewHandle {
  goBack: () => void
  reload: () => void
}

export interface WebViewProps extends PlatformWebViewProps {
  ref?: Ref<WebViewHandle>
}

export function WebView({ ref, ...webView }: WebViewProps) {
  const page = useRef<PlatformWebView>(null)
  useImperativeHandle(ref, () => ({
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }))
  return <PlatformWebView {...webView} ref={page} />
}
