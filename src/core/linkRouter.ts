export const LINK_SCHEME = 'morvella://'

type NamesIn<Pattern extends string> = Pattern extends `${infer First}/${infer Rest}`
  ? NamesIn<First> | NamesIn<Rest>
  : Pattern extends `:${infer Name}`
    ? Name
    : never

type LinkValues<Pattern extends string> = { [Name in NamesIn<Pattern>]: string }

/** What a link carries behind its "?", with it. Pages and some names go on with it. */
type Open<Values> = (values: Values, query: string) => void

interface LinkRoute {
  segments: string[]
  open: Open<Record<string, string>>
}

let linkRoutes: LinkRoute[] = []

/** A pattern such as "/market/:slug" with what a link of its form does. */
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

/** Where the app's own link begins in a text, or -1. Some keyboards write its first letter large. */
const startOfLink = (text: string) => text.toLowerCase().indexOf(LINK_SCHEME)

export const hasOwnLink = (text: string) => startOfLink(text) >= 0

/** Follows a link of the app, also with one slash too many. One that fits no pattern does nothing. */
export function evaluateUrl(url: string) {
  const start = startOfLink(url)
  if (start < 0) return
  const [, path = '', query = ''] =
    /^([^?]*)(.*)$/s.exec(url.slice(start + LINK_SCHEME.length)) ?? []
  const link = segmentsOf(path)
  if (!openFirst(link, query) && link.at(-1) === '') openFirst(link.slice(0, -1), query)
}

/** Says whether a pattern fits. */
function openFirst(link: string[], query: string) {
  for (const { segments, open } of linkRoutes) {
    const values = valuesOf(link, segments)
    if (!values) continue
    open(values, query)
    return true
  }
  return false
}

const segmentsOf = (path: string) => path.replace(/^\//, '').split('/').map(decode)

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
