import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View, type NativeSyntheticEvent } from 'react-native'

import { followLink, isWebPage } from './pageLinks'
import type * as phone from './webView'

export type { WebViewMessageEvent, WebViewNavigation } from './webView'
export type WebViewHandle = phone.WebViewHandle
export type WebViewProps = phone.WebViewProps

/** An event for the handlers of a web view, which read only its `nativeEvent`. */
const pageEvent = <T,>(nativeEvent: T) => ({ nativeEvent }) as NativeSyntheticEvent<T>

const unreachable = { code: -1, description: 'The page cannot be reached.' }

/**
 * What a page of the local back end posts to the app around it. `data` is a message for the app,
 * `title` and `isLoading` say that a page has opened or loaded, `link` is a pressed link, and `key`
 * is Escape, which the app would not hear otherwise.
 */
interface PageNews {
  url: string
  data?: string
  title?: string
  isLoading?: boolean
  link?: string
  key?: string
}

const isPageNews = (news: unknown): news is PageNews =>
  typeof news === 'object' && news !== null && 'url' in news && typeof news.url === 'string'

/**
 * The address that the page has posted, but with the origin that the browser reports: a page cannot
 * forge that.
 */
function vouchedAddress(url: string, origin: string) {
  if (!URL.canParse(url)) return origin
  const { pathname, search, hash } = new URL(url)
  return origin + pathname + search + hash
}

/**
 * The web view of browsers, an `iframe`. It cannot send headers. When a page needs some, the app
 * first requests it with `fetch`, and the session cookie of that answer signs the `iframe` in. An
 * `iframe` also does not report its address or its links. Pages of the local back end post them as
 * `PageNews`; all other pages work without.
 */
export function WebView({
  ref,
  source,
  style,
  testID,
  startInLoadingState,
  renderLoading,
  renderError,
  onLoadStart,
  onLoad,
  onLoadEnd,
  onLoadProgress,
  onError,
  onMessage,
  onNavigationStateChange,
  onShouldStartLoadWithRequest,
  onLinkFailure,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const loadedPages = useRef(0)
  const hasSpoken = useRef(false)
  const [isSignedIn, setIsSignedIn] = useState(!hasHeaders(source))
  const [isLoading, setIsLoading] = useState(true)
  const [isFailed, setIsFailed] = useState(false)
  // Until the page has a title, it has that of its screen.
  const [name, setName] = useState(pageTitle)

  const address = source && 'uri' in source ? source.uri : ''
  const page = {
    url: address,
    loading: isLoading,
    title: '',
    canGoBack: false,
    canGoForward: false,
    lockIdentifier: 0,
  }

  const start = useEffectEvent(() => {
    onLoadStart?.(pageEvent({ ...page, navigationType: 'other' as const }))
    // Phones begin with this value, too. Browsers report no progress before the page has loaded.
    onLoadProgress?.(pageEvent({ ...page, progress: 0.1 }))
    return signIn(source)
  })
  function showFailure() {
    setIsLoading(false)
    setIsFailed(true)
    const failure = pageEvent({ ...page, ...unreachable })
    onError?.(failure)
    onLoadEnd?.(failure)
  }
  const fail = useEffectEvent(showFailure)
  useEffect(() => {
    start().then(
      () => setIsSignedIn(true),
      () => fail(),
    )
  }, [])

  function follow(link: string) {
    if (!isWebPage(link)) return void followLink(link).catch(() => onLinkFailure?.())
    const request = { ...page, url: link, navigationType: 'click' as const, isTopFrame: true }
    const isAllowed = onShouldStartLoadWithRequest?.(request) ?? true
    if (isAllowed && frame.current) frame.current.src = link
  }

  const receive = useEffectEvent(({ source: sender, origin, data: news }: MessageEvent) => {
    if (!frame.current || sender !== frame.current.contentWindow || !isPageNews(news)) return
    hasSpoken.current = true
    const { data, title, isLoading: loading, link, key } = news
    const url = vouchedAddress(news.url, origin)
    if (typeof data === 'string') onMessage?.(pageEvent({ ...page, url, data }))
    else if (typeof link === 'string') follow(link)
    else if (key === 'Escape') document.dispatchEvent(new KeyboardEvent('keydown', { key }))
    else if (typeof title === 'string') {
      if (title) setName(title)
      const navigationType = 'other' as const
      onNavigationStateChange?.({ ...page, url, title, loading: loading === true, navigationType })
    }
  })
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event)
    globalThis.addEventListener?.('message', listener)
    return () => globalThis.removeEventListener?.('message', listener)
  }, [])

  useImperativeHandle(ref, () => ({
    // The pages of the `iframe` are entries of the browser history. The entry before its first page
    // belongs to the app.
    goBack() {
      if (loadedPages.current < 2) return
      loadedPages.current -= 2
      window.history.back()
    },
    reload() {
      if (frame.current) frame.current.src = address
    },
  }))

  /**
   * An `iframe` also reports that it has loaded when it shows the browser's own error page. So when
   * a page has posted nothing, check that its server can be reached.
   */
  async function finishLoading() {
    loadedPages.current += 1
    setIsLoading(false)
    if (!hasSpoken.current) setName(pageTitle)
    const loaded = pageEvent({ ...page, loading: false, navigationType: 'other' as const })
    onLoadProgress?.(pageEvent({ ...page, progress: 1 }))
    onLoad?.(loaded)
    onLoadEnd?.(loaded)
    if (hasSpoken.current || !isWebPage(address) || (await isReachable(address))) return
    if (!hasSpoken.current) showFailure()
  }

  return (
    <View style={[styles.view, style]} testID={testID}>
      {isSignedIn && (
        <iframe
          ref={frame}
          src={address || undefined}
          srcDoc={source && 'html' in source ? source.html : undefined}
          onLoad={() => void finishLoading()}
          style={{ flex: 1, width: '100%', border: 0 }}
          title={name}
          // Allows all that payment pages and others need, but not that they take over the whole
          // window.
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals allow-downloads"
        />
      )}
      {isLoading && startInLoadingState && renderLoading?.()}
      {isFailed && renderError?.(undefined, unreachable.code, unreachable.description)}
    </View>
  )
}

const pageTitle = () => globalThis.document?.title

const isReachable = (address: string) =>
  fetch(new URL(address).origin, { method: 'HEAD', mode: 'no-cors' }).then(
    () => true,
    () => false,
  )

type Source = WebViewProps['source']

const hasHeaders = (source: Source): source is { uri: string; headers: Record<string, string> } =>
  source !== undefined && 'headers' in source && Object.keys(source.headers ?? {}).length > 0

async function signIn(source: Source) {
  if (!hasHeaders(source)) return
  // Only signs in. The `iframe` then loads the page that the sign-in leads to.
  await fetch(source.uri, {
    headers: source.headers,
    credentials: 'include',
    redirect: 'manual',
  })
}

const styles = StyleSheet.create({ view: { flex: 1 } })
