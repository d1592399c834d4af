import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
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
  /** A link of the page needs an app that this phone does not have. */
  onLinkFailure?: () => void
}

const isOrigin = (url: string) => URL.canParse(url) && new URL(url).origin === url
const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : '')

/** Longer than the news of a page can be under way: Android hands it over with the next frame. */
const NEWS_MS = 100

/**
 * Links for the app itself and for other apps lead out of the page, however it comes to them; a
 * screen is asked about web pages only.
 */
export function WebView({
  ref,
  onMessage,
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
   * Of the page that is there. Android knows it when a load starts, iPhones when one ends: what they
   * tell at the other moment may be a link that has led out of the page.
   */
  const address = useRef('')
  const lastLink = useRef('')
  const [isLeft, setIsLeft] = useState(false)
  // While a bank's app is in front, the system may take the page's memory and leave an empty view.
  const [isDropped, setIsDropped] = useState(false)
  const tell = useRef(onMessage)
  useEffect(() => {
    tell.current = onMessage
    return () => void (tell.current = undefined)
  }, [onMessage])
  useImperativeHandle(ref, () => ({
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }))

  function leave(url: string) {
    lastLink.current = url
    followLink(url).catch(() => onLinkFailure?.())
  }

  const decide: PlatformWebViewProps['onShouldStartLoadWithRequest'] = (request) => {
    if (isWebPage(request.url)) return onShouldStartLoadWithRequest?.(request) ?? true
    if (leadsOut(request.url)) leave(request.url)
    return !leadsOut(request.url)
  }

  /**
   * Android asks nobody about a form that is posted, and goes on by itself when the answer takes too
   * long: then the link is a page that cannot be loaded. After a payment, nothing must offer to try
   * that again.
   */
  const fail: PlatformWebViewProps['onError'] = (event) => {
    const { url } = event.nativeEvent
    if (leadsOut(url) && url !== lastLink.current) leave(url)
    if (isOwnLink(url)) setIsLeft(true)
    else onError?.(event)
  }

  /**
   * Android names the sender of a message by its origin alone, and messages take a shorter way than
   * the news of a page. Once that has come, the message gets the address of the page, so that on
   * every system a screen can tell pages apart. One of another origin came from a strange frame.
   */
  function receive(message: WebViewMessageEvent) {
    const { nativeEvent } = message
    if (!isOrigin(nativeEvent.url)) return onMessage?.(message)
    setTimeout(() => {
      const url = address.current
      if (originOf(url) !== nativeEvent.url) return
      tell.current?.({ ...message, nativeEvent: { ...nativeEvent, url } })
    }, NEWS_MS)
  }

  const systemProps: PlatformWebViewProps =
    Platform.OS === 'ios'
      ? {
          // A store that is kept would outlast the customer, out of the app's reach.
          incognito: true,
          onContentProcessDidTerminate: () => setIsDropped(true),
          onFileDownload: ({ nativeEvent }) => leave(nativeEvent.downloadUrl),
        }
      : {
          onRenderProcessGone: () => setIsDropped(true),
          // As on iPhones, a page that wants a new window takes the place of the one before.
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
      onMessage={onMessage && receive}
    />
  )
}

const everyLink = ['*']
const styles = StyleSheet.create({ view: { flex: 1 } })
