import { BASE_API } from './config'

type QueryValue = string | number | boolean | null | undefined

export interface QueryValues {
  [key: string]: QueryValue | readonly QueryValue[]
}

/** Some keyboards send an emoji in halves, and half a letter cannot be encoded. */
const encoded = (value: NonNullable<QueryValue>) =>
  encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, '\ufffd'))

/**
 * One segment of a path, from a value that a link, a route, the server or a person gave. "." and ".."
 * would lead to another path: in their place goes a name that nobody has, and the server says so.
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
