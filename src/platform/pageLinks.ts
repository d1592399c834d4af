import { openUrl } from './links'

/** What can be opened in a browser, and thus within a web view. */
export const isWebPage = (url: string) => /^https?:/i.test(url)

/** Whether a page's link is for an app. A page within a page may also begin as "about:blank". */
export const leadsOut = (url: string) =>
  /^[a-z][\w+.-]*:/i.test(url) && !/^(https?|about):/i.test(url)

/** These would read the device, or run as part of the page that they lead from. */
const isUnsafe = (url: string) =>
  /^(javascript|data|blob|file|filesystem|content|view-source|about):/i.test(url)

/**
 * What an `intent:` link of Android leads to, as browsers understand it: the address for the other
 * app, or without that app a page or its place in the store. A page may also name a part of an app
 * and what to hand it, which could reach what is no page's business: that is left out.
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
 * Opens a link that led out of a page. Nobody asks the system before: it answers "no" for each app
 * that this one has not named when it was built. Fails when no app has the address.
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
