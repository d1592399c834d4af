import { BLOG_WEBVIEW } from '../../../core/config'

/** A segment that leads upwards, however it is written; browsers leave out line ends and tabs. */
const isDots = (segment: string) => /^[.\s]+$/.test(segment)

function decoded(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return '.'
  }
}

/**
 * The address of an article, or of the start page. The path comes from links that anybody can make,
 * and the page gets the customer's session, so it must not lead out of the blog.
 */
export const blogAddress = (urlPath = '') =>
  decoded(urlPath)
    .split(/[/\\?#]/)
    .some(isDots)
    ? BLOG_WEBVIEW
    : BLOG_WEBVIEW + urlPath

const { host } = new URL(BLOG_WEBVIEW)

/** What a link of the blog leads to: another article, the shop that this app is, or elsewhere. */
export function placeOfLink(address = ''): 'blog' | 'shop' | 'outside' {
  if (!URL.canParse(address)) return 'outside'
  const link = new URL(address)
  const startsWith = (path: string) => link.host === host && link.pathname.startsWith(path)
  if (startsWith('/business') || startsWith('/household')) return 'shop'
  return startsWith('/blog') ? 'blog' : 'outside'
}
