/** The value at a path such as "data.items[0].name", or the fallback when there is none. */
export function getData<T>(value: unknown, path: string, fallback: T): T
export function getData<T>(value: unknown, path: string): T | undefined
export function getData(value: unknown, path: string, fallback?: unknown) {
  return valueAt(value, path) ?? fallback
}

function valueAt(value: unknown, path: string) {
  const names = path.split(/[.[\]]+/).filter(Boolean)
  return names.reduce<unknown>((found, name) => {
    if (found === null || found === undefined) return undefined
    return Object.prototype.hasOwnProperty.call(found, name)
      ? (found as Record<string, unknown>)[name]
      : undefined
  }, value)
}

/** True when there is no value at the path. Without a path always true. */
export function isEmpty(value: unknown, path?: string) {
  const found = path ? valueAt(value, path) : undefined
  return found === null || found === undefined
}

export function isEmptyString(text?: string | null): text is '' | null | undefined {
  return !textOf(text)?.trim()
}

/** True for a missing value and for anything without a length. A text counts by its length. */
export function isEmptyArray(list: unknown) {
  return !getData(list, 'length', 0)
}

/** The text itself, or nothing in place of anything else that a server may have sent. */
export const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)

/** A code word in capitals, since servers write it in any case. */
export const upperCase = (word: unknown) => textOf(word)?.toUpperCase()

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** True for a missing value and for anything without own keys. */
export function isEmptyObject(record: unknown) {
  return record === null || record === undefined || Object.keys(Object(record)).length === 0
}

/** Whether a stored model must be loaded again: always. */
export function isNewFetch(_updated?: unknown) {
  return true
}

/** Ids come as numbers and as texts: 3 and "3" are the same one. */
export function isSameId(a: unknown, b: unknown) {
  return a !== null && a !== undefined && String(a) === String(b)
}
