import { WEBVIEW_ENDPOINT } from './config'

/**
 * Whether the address is a page of the web platform with this path. Check it before the app obeys a
 * page: an address of another site may contain the same path.
 */
export function isPlatformPage(address: string, path: string) {
  if (!URL.canParse(address)) return false
  const { origin, pathname } = new URL(address)
  return origin === new URL(WEBVIEW_ENDPOINT).origin && pathname.includes(path)
}

/** The message that a web page has posted to the app. Any field may be missing. */
export function readPageMessage<Message extends object>(text: string): Partial<Message> {
  try {
    return JSON.parse(text) || {}
  } catch {
    return {}
  }
}
