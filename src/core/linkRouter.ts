export const LINK_SCHEME = 'morvella://'

type NamesIn<Pattern extends string> = Pattern extends `${infer First}/${infer Rest}`
  ? NamesIn<First> | NamesIn<Rest>
  : Pattern extends `:${infer Name}`
    ? Name
    : never

type LinkValues<Pattern extends string> = { [Name in NamesIn<Pattern>]: string }

/**
 * Opens what a link is for. `query` is the end of the link from its "?" on: web pages need it, and
 * campaign names may contain a "?".
 */
type Open<Values> = (values: Values, query: string) => void

interface LinkRoute {
  segments: string[]
  open: Open<Record<string, string>>
}

let linkRoutes: LinkRoute[] = []

/** Pairs a pattern such as "/market/:slug" with the function that opens links of this form. */
export function linkRoute<Pattern extends `/${string}`>(
  pattern: Pattern,
  open: Open<LinkValues<Pattern>>,
): LinkRoute {
  return { segments: segmentsOf(pattern), open: open as LinkRoute['open'] }
}

/** Replaces the patterns; the first one that fits a link is taken. */
export function setLinkRoutes(routes: LinkRoute[]) {
  linkRoutes = routes
}

/**
 * Where the app's own link begins in a text, or -1. Some keyboards capitalise the first letter of
 * the scheme.
 */
const startOfLink = (text: string) => text.toLowerCase().indexOf(LINK_SCHEME)

export const hasOwnLink = (text: string) => startOfLink(text) >= 0

/**
 * Follows a link of the app, also with an extra slash at the end of its path. A link that fits no
 * pattern does nothing.
 */
export function evaluateUrl(url: string) {
  const start = startOfLink(url)
  if (start < 0) return
  const [, path = '', query = ''] =
    /^([^?]*)(.*)$/s.exec(url.slice(start + LINK_SCHEME.length)) ?? []
  const link = segmentsOf(path)
  if (!openFirst(link, query) && link.at(-1) === '') openFirst(link.slice(0, -1), query)
}

/** Opens the link by the first pattern that fits. Returns false when none does. */
function openFirst(link: string[], query: string) {
  for (const { segments, open } of linkRoutes) {
    const values = valuesOf(link, segments)
    if (!values) continue
    open(values, query)
    return true
  }
  return false
}

/** Without blanks around the segments: who writes a message may paste a link with one at its end. */
const segmentsOf = (path: string) =>
  path
    .replace(/^\//, '')
    .split('/')
    .map((segment) => decode(segment).trim())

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
    else if (part !== segment) return undefined
  }
  return values
}
