import { WEBVIEW_ENDPOINT } from './config'

/** Only the web platform's own page may tell the app what to do, whatever its address contains. */
export function isPlatformPage(address: string, path: string) {
  if (!URL.canParse(address)) return false
  const { origin, pathname } = new URL(address)
  return origin === new URL(WEBVIEW_ENDPOINT).origin && pathname.includes(path)
}

/** What a page has posted to the app; nothing it did not say can be relied on. */
export function readPageMessage<Message extends object>(text: string): Partial<Message> {
  try {
    return JSON.parse(text) || {}
  } catch {
    return {}
  }
}
