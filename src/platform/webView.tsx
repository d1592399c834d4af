import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import {
  WebView as PlatformWebView,
  type WebViewProps as PlatformWebViewProps,
  type WebViewMessageEvent,
  type WebViewNavigation,
} from 'react-native-webview'

import { isOwnLink } from './ownLinks'
import { followLink, isWebPage, leadsOut } from './pageLinks'

export type { WebViewMessageEvent, WebViewNavigation }

export interface WebViewHandle {
  goBack: () => void
  reload: () => void
}

type Decided = 'originWhitelist' | 'onOpenWindow' | 'onFileDownload'

export interface WebViewProps extends Omit<PlatformWebViewProps, Decided> {
  ref?: Ref<WebViewHandle>
  /** Called when a link of the page needs an app that this phone does not have. */
  onLinkFailure?: () => void
}

/**
 * A web view that opens links for apps outside of the page, both for this app and for others. It
 * asks `onShouldStartLoadWithRequest` only about web pages.
 */
export function WebView({
  ref,
  renderLoading,
  onLoadStart,
  onLoad,
  onNavigationStateChange,
  onShouldStartLoadWithRequest,
  onError,
  onLinkFailure,
  ...webView
}: WebViewProps) {
  const page = useRef<PlatformWebView>(null)
  /**
   * The address of the page that is shown. Android reports it when a load starts, iPhones when a
   * load ends. The address that they report at the other moment may be a link that has opened an
   * app.
   */
  const address = useRef('')
  const [isLeft, setIsLeft] = useState(false)
  // True when the system has taken the page's memory, which would leave an empty view. This happens
  // while another app is in front, such as a bank's.
  const [isDropped, setIsDropped] = useState(false)
  const [isFile, setIsFile] = useState(false)
  useImperativeHandle(ref, () => ({
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }))

  const leave = (url: string) => void followLink(url).catch(() => onLinkFailure?.())

  const decide: PlatformWebViewProps['onShouldStartLoadWithRequest'] = (request) => {
    if (isWebPage(request.url)) return onShouldStartLoadWithRequest?.(request) ?? true
    if (leadsOut(request.url)) leave(request.url)
    return !leadsOut(request.url)
  }

  /**
   * On Android, `decide` is not called for a posted form. A link for an app then ends here, as a
   * page that cannot be loaded. If it leads back to this app after a payment, the customer must not
   * be offered to try again.
   */
  const fail: PlatformWebViewProps['onError'] = (event) => {
    const { url } = event.nativeEvent
    if (leadsOut(url)) leave(url)
    if (isOwnLink(url)) setIsLeft(true)
    else onError?.(event)
  }

  const systemProps: PlatformWebViewProps =
    Platform.OS === 'ios'
      ? {
          // Otherwise the web view would keep cookies and data for the next customer, and the app
          // cannot delete them.
          incognito: true,
          onContentProcessDidTerminate: () => setIsDropped(true),
          onFileDownload({ nativeEvent }) {
            leave(nativeEvent.downloadUrl)
            setIsFile(true)
          },
        }
      : {
          onRenderProcessGone: () => setIsDropped(true),
          // A page for a new window takes the place of the present one, as on iPhones.
          onOpenWindow: ({ nativeEvent: { targetUrl } }) => {
            if (!isWebPage(targetUrl)) leave(targetUrl)
            else page.current?.injectJavaScript(`location.href = ${JSON.stringify(targetUrl)}`)
          },
        }

  if (isLeft || isDropped) {
    return (
      <View style={[styles.view, webView.style]} testID={webView.testID}>
        {isDropped && webView.renderError?.(undefined, 0, '')}
      </View>
    )
  }
  return (
    <PlatformWebView
      {...webView}
      {...systemProps}
      ref={page}
      originWhitelist={everyLink}
      onShouldStartLoadWithRequest={decide}
      onError={fail}
      onLoadStart={(event) => {
        if (Platform.OS === 'android') address.current = event.nativeEvent.url
        onLoadStart?.(event)
      }}
      onLoad={(event) => {
        if (Platform.OS === 'ios') address.current = event.nativeEvent.url
        onLoad?.(event)
      }}
      onNavigationStateChange={(news) =>
        onNavigationStateChange?.({ ...news, url: address.current })
      }
      // No event says that a file has taken the place of the page that was loading.
      renderLoading={isFile ? nothing : renderLoading}
    />
  )
}

const everyLink = ['*']
const nothing = () => <></>
const styles = StyleSheet.create({ view: { flex: 1 } })
