export const LINK_SCHEME = 'morvella://'

type NamesIn<Pattern extends string> = Pattern extends `${infer First}/${infer Rest}`
  ? NamesIn<First> | NamesIn<Rest>
  : Pattern extends `:${infer Name}`
    ? Name
    : never

type LinkValues<Pattern extends string> = { [Name in NamesIn<Pattern>]: string }

interface LinkRoute {
  segments: string[]
  open: (values: Record<string, string>) => void
}

let linkRoutes: LinkRoute[] = []

/** A pattern such as "/market/:slug" with what a link of its form does. */
export function linkRoute<Pattern extends `/${string}`>(
  pattern: Pattern,
  open: (values: LinkValues<Pattern>) => void,
): LinkRoute {
  return { segments: segmentsOf(pattern), open: open as LinkRoute['open'] }
}

/** Replaces the patterns; the first one that fits a link is taken. */
export function setLinkRoutes(routes: LinkRoute[]) {
  linkRoutes = routes
}

/** Where the app's own link begins in a text, or -1. Some keyboards write its first letter large. */
const startOfLink = (text: string) => text.toLowerCase().indexOf(LINK_SCHEME)

export const hasOwnLink = (text: string) => startOfLink(text) >= 0

/** Follows a link of the app, also with one slash too many. One that fits no pattern does nothing. */
export function evaluateUrl(url: string) {
  const start = startOfLink(url)
  if (start < 0) return
  const link = segmentsOf(url.slice(start + LINK_SCHEME.length))
  const endsInSlash = beforeQuery(link.at(-1) ?? '') === ''
  if (!openFirst(link) && endsInSlash) openFirst(link.slice(0, -1))
}

/** Says whether a pattern fits. */
function openFirst(link: string[]) {
  for (const { segments, open } of linkRoutes) {
    const values = valuesOf(link, segments)
    if (!values) continue
    open(values)
    return true
  }
  return false
}

/** Splits at slashes, but not inside the query: it stays with the last segment. */
function segmentsOf(path: string) {
  const [, place = '', query = ''] = /^\/?([^?]*)(.*)$/s.exec(path) ?? []
  const segments = place.split('/').map(decode)
  return [...segments.slice(0, -1), segments[segments.length - 1] + query]
}

function decode(segment: string) {
  try {
    return decodeURIComponent(segment)
  } catch {
    return segment
  }
}

function valuesOf(link: string[], pattern: string[]) {
  if (link.length !== pattern.length) return undefined
  const values: Record<string, string> = {}
  for (const [index, part] of pattern.entries()) {
    const segment = link[index] ?? ''
    if (part.startsWith(':')) values[part.slice(1)] = segment
    else if (part !== beforeQuery(segment)) return undefined
  }
  return values
}

/** The text before its first "?". */
export const beforeQuery = (text: string) => text.split('?')[0] ?? ''
