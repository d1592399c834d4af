import { BLOG_WEBVIEW } from '../../../core/config'

/**
 * True for a segment that leads to the parent folder, in any spelling: browsers ignore line ends
 * and tabs in it.
 */
const isDots = (segment: string) => /^[.\s]+$/.test(segment)

function decoded(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return '.'
  }
}

/**
 * The address of an article, or of the blog's start page. Anyone can make a link with such a path,
 * and the page gets the customer's session, so the path must not lead out of the blog.
 */
export const blogAddress = (urlPath = '') =>
  decoded(urlPath)
    .split(/[/\\?#]/)
    .some(isDots)
    ? BLOG_WEBVIEW
    : BLOG_WEBVIEW + urlPath

const { host } = new URL(BLOG_WEBVIEW)

/**
 * The target of a link in the blog: another article, the shop (which is this app), or another
 * website.
 */
export function placeOfLink(address = ''): 'blog' | 'shop' | 'outside' {
  if (!URL.canParse(address)) return 'outside'
  const link = new URL(address)
  const startsWith = (path: string) => link.host === host && link.pathname.startsWith(path)
  if (startsWith('/business') || startsWith('/household')) return 'shop'
  return startsWith('/blog') ? 'blog' : 'outside'
}
