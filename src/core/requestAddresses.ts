import { BASE_API } from './config'

type QueryValue = string | number | boolean | null | undefined

export interface QueryValues {
  [key: string]: QueryValue | readonly QueryValue[]
}

/** Some keyboards send half an emoji. `encodeURIComponent` throws on it, so it becomes U+FFFD. */
const encoded = (value: NonNullable<QueryValue>) =>
  encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, '\ufffd'))

/**
 * Encodes a value from a link, a route, the server or a person as one segment of a path. "." and
 * ".." would lead to another path, so they become U+FFFD: no record has this name, and the server
 * says so.
 */
export const inPath = (value: string | number) =>
  encoded(/^\.{1,2}$/.test(`${value}`) ? '\ufffd' : value)

/** A query without its "?": values are encoded here, and keys without a value are left out. */
export function buildUrlQueryString(
  values: QueryValues,
  /** "comma" writes a list as one value; otherwise its key is repeated. */
  { arrayFormat }: { arrayFormat?: 'comma' } = {},
): string {
  return Object.entries(values)
    .flatMap(([key, value]) => {
      const items = (Array.isArray(value) ? value : [value]).filter((item) => item != null)
      const written = arrayFormat === 'comma' && items.length > 0 ? [items.join(',')] : items
      return written.map((item) => `${encodeURIComponent(key)}=${encoded(item)}`)
    })
    .join('&')
}

export function withQuery(address: string, query: QueryValues = {}) {
  const values = buildUrlQueryString(query)
  return values ? `${address}?${values}` : address
}

/** The whole address of a path of the base API. */
export const baseAddress = (path: string) => `${BASE_API}baseapi/${path}`
