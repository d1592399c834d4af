import { useImperativeHandle, useRef, type Ref } from 'react'
import {
  WebView as PlatformWebView,
  type WebViewProps as PlatformWebViewProps,
  type WebViewMessageEvent,
  type WebViewNavigation,
} from 'react-native-webview'

export type { WebViewMessageEvent, WebViewNavigation }

export interface WebViewHandle {
  goBack: () => void
  reload: () => void
}

export interface WebViewProps extends PlatformWebViewProps {
  ref?: Ref<WebViewHandle>
}

const isOrigin = (url: string) => URL.canParse(url) && new URL(url).origin === url

/**
 * Android names the sender of a message by its origin alone. The message gets the address of the
 * loaded page here, if that has this origin, so that on every system a screen can tell pages apart.
 */
export function WebView({ ref, onMessage, onNavigationStateChange, ...webView }: WebViewProps) {
  const page = useRef<PlatformWebView>(null)
  const address = useRef('')
  // Messages take a shorter way than the news of a page, and can come before it.
  const early = useRef<WebViewMessageEvent[]>([])
  useImperativeHandle(ref, () => ({
    goBack: () => page.current?.goBack(),
    reload: () => page.current?.reload(),
  }))

  /** False while the page that has sent the message is not known. */
  function deliver(message: WebViewMessageEvent) {
    const { nativeEvent } = message
    if (!isOrigin(nativeEvent.url)) {
      onMessage?.(message)
    } else if (
      URL.canParse(address.current) &&
      new URL(address.current).origin === nativeEvent.url
    ) {
      onMessage?.({ ...message, nativeEvent: { ...nativeEvent, url: address.current } })
    } else {
      return false
    }
    return true
  }

  function follow(navigation: WebViewNavigation) {
    address.current = navigation.url
    // What does not come from this page was sent by a strange frame in the last one.
    early.current.splice(0).forEach(deliver)
    onNavigationStateChange?.(navigation)
  }

  return (
    <PlatformWebView
      {...webView}
      ref={page}
      onNavigationStateChange={follow}
      onMessage={
        onMessage &&
        ((message) => {
          if (!deliver(message)) early.current.push(message)
        })
      }
    />
  )
}
