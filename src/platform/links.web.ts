import type * as phone from './links'
import { isOwnLink } from './ownLinks'
import { record } from './recorder'

/**
 * The browser has no place to tap a `morvella://` link. It is put behind the page's address
 * instead, at start or while the app runs: `http://localhost:8081/#morvella://market`.
 */
function takeLink(): string | null {
  const link = globalThis.location?.hash.slice(1) ?? ''
  if (!isOwnLink(link)) return null
  // Remove the link from the address. Otherwise the same link could not be opened twice, and a
  // restart would follow it again.
  history.replaceState(history.state, '', location.pathname + location.search)
  return link
}

const initialLink = takeLink()
const listeners = new Set<(url: string) => void>()

export const getInitialLink: typeof phone.getInitialLink = async () => initialLink

export const onLink: typeof phone.onLink = (listener) => {
  const takeNewLink = () => {
    const link = takeLink()
    if (link) listener(link)
  }
  listeners.add(listener)
  globalThis.addEventListener?.('hashchange', takeNewLink)
  return () => {
    listeners.delete(listener)
    globalThis.removeEventListener?.('hashchange', takeNewLink)
  }
}

export const openUrl: typeof phone.openUrl = async (url) => {
  record('links', 'openUrl', url)
  if (isOwnLink(url)) return listeners.forEach((listener) => listener(url))
  globalThis.open?.(url, '_blank', 'noopener')
}

export const openStorePage: typeof phone.openStorePage = () =>
  openUrl('https://play.google.com/store/apps/details?id=com.morvella.restaurant.app')
