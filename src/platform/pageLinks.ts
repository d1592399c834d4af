import { openUrl } from './links'

/** Whether an address can be opened in a web view. */
export const isWebPage = (url: string) => /^https?:/i.test(url)

/** Whether a link opens an app. "about:" does not: a frame may begin as "about:blank". */
export const leadsOut = (url: string) =>
  /^[a-z][\w+.-]*:/i.test(url) && !/^(https?|about):/i.test(url)

/** Whether a link would read files of the device, or run code in the page that it stands on. */
const isUnsafe = (url: string) =>
  /^(javascript|data|blob|file|filesystem|content|view-source|about):/i.test(url)

/**
 * The addresses to try for an `intent:` link of Android, in the order that browsers use: the other
 * app, then the web page that stands in for it, then its page in the store. The link may also name
 * one part of an app and the data for it. Both are left out, since a web page must not reach inner
 * parts of an app.
 */
function intentTargets(url: string) {
  const [, address = '', settings = ''] = /^intent:(.*?)#Intent;(.*)$/is.exec(url) ?? []
  const values = new URLSearchParams(settings.replace(/\+/g, '%2B').replace(/;/g, '&'))
  const scheme = values.get('scheme')
  const page = values.get('S.browser_fallback_url') ?? ''
  const app = values.get('package')
  return [
    ...(scheme ? [`${scheme}:${address}`] : []),
    ...(isWebPage(page) ? [page] : []),
    ...(app ? [`market://details?id=${encodeURIComponent(app)}`] : []),
  ]
}

/**
 * Opens a link on a web page that leads to an app. It does not ask `Linking.canOpenURL` first,
 * which says "no" to every app that this build does not list. Fails when no app can open the link.
 */
export async function followLink(url: string) {
  if (isUnsafe(url)) return
  const targets = /^intent:/i.test(url) ? intentTargets(url) : [url]
  let failure: unknown = new Error('The link leads nowhere')
  for (const target of targets.filter((address) => !isUnsafe(address))) {
    try {
      return await openUrl(target)
    } catch (error) {
      failure = error
    }
  }
  throw failure
}
