import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View, type NativeSyntheticEvent } from 'react-native'

import { followLink, isWebPage } from './pageLinks'
import type * as phone from './webView'

export type { WebViewMessageEvent, WebViewNavigation } from './webView'
export type WebViewHandle = phone.WebViewHandle
export type WebViewProps = phone.WebViewProps

/** Handlers of a web view read nothing but the page's own part of an event. */
const pageEvent = <T,>(nativeEvent: T) => ({ nativeEvent }) as NativeSyntheticEvent<T>

const unreachable = { code: -1, description: 'The page cannot be reached.' }

/**
 * What a page posts to the window around it, with its address to tell it by: a message for the app,
 * that it is there, which link was pressed, or that Escape was, which stays within the frame.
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

/** The address as the page tells it, but on the origin that the browser vouches for. */
function vouchedAddress(url: string, origin: string) {
  if (!URL.canParse(url)) return origin
  const { pathname, search, hash } = new URL(url)
  return origin + pathname + search + hash
}

/**
 * A frame. It cannot send headers, so a page that wants some is asked for beforehand: the session
 * cookie of that answer then signs the frame in. Nor does a frame tell where it is or ask before it
 * follows a link: the local back end's pages do that by themselves, all others go their own way.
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
    // As phones begin; there is no more to know until the page is there.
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
    // The frame's pages are part of the window's history; the one before its first is the app's.
    goBack() {
      if (loadedPages.current < 2) return
      loadedPages.current -= 2
      window.history.back()
    },
    reload() {
      if (frame.current) frame.current.src = address
    },
  }))

  /** A frame also "loads" the browser's own page for a host that is away: a silent page is suspect. */
  async function finishLoading() {
    loadedPages.current += 1
    setIsLoading(false)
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
          title="web page"
          // All that pages of payments and services need, but not to take over the whole window.
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals allow-downloads"
        />
      )}
      {isLoading && startInLoadingState && renderLoading?.()}
      {isFailed && renderError?.(undefined, unreachable.code, unreachable.description)}
    </View>
  )
}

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
  // The page behind the sign-in is the frame's to load.
  await fetch(source.uri, {
    headers: source.headers,
    credentials: 'include',
    redirect: 'manual',
  })
}

const styles = StyleSheet.create({ view: { flex: 1 } })
