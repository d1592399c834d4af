export type DatabaseValue =
  null | string | number | boolean | DatabaseValue[] | { [key: string]: DatabaseValue }

/** Which children of a node a listener sees: all, or the first or last few by key order. */
export interface Window {
  limit?: number
  side?: 'first' | 'last'
}

const isBranch = (value: DatabaseValue): value is { [key: string]: DatabaseValue } =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const pathKeys = (path: string) => path.split('/').filter(Boolean)

/** Stores lists as records by position, and removes empty branches, as Firebase does. */
function normalise(value: DatabaseValue): DatabaseValue {
  if (typeof value !== 'object' || value === null) return value
  const children = Object.entries(value)
    .map(([key, child]) => [key, normalise(child)] as const)
    .filter(([, child]) => child !== null)
  return children.length > 0 ? Object.fromEntries(children) : null
}

/** Keys that are whole numbers come first, in the order of their value, then the others. */
function byKey(left: string, right: string) {
  const isNumber = (key: string) => /^(0|-?[1-9]\d{0,9})$/.test(key)
  if (isNumber(left) !== isNumber(right)) return isNumber(left) ? -1 : 1
  if (isNumber(left)) return Number(left) - Number(right)
  return left < right ? -1 : left > right ? 1 : 0
}

/** One JSON tree whose every node can be read, written and listened to. */
export class DatabaseTree {
  #root: DatabaseValue = null
  #listeners = new Set<{ path: string; onChange: () => void }>()

  get(path: string, { limit, side }: Window = {}): DatabaseValue {
    let value = this.#root
    for (const key of pathKeys(path)) {
      if (!isBranch(value) || !Object.hasOwn(value, key)) return null
      value = value[key]
    }
    if (limit === undefined || !isBranch(value)) return value
    const keys = Object.keys(value).sort(byKey)
    const kept = side === 'first' ? keys.slice(0, limit) : keys.slice(-limit)
    const branch = value
    return Object.fromEntries(kept.map((key) => [key, branch[key]]))
  }

  set(path: string, value: DatabaseValue) {
    this.#root = normalise(this.#with(this.#root, pathKeys(path), value))
    this.#tell(path)
  }

  /** Sets several children at once; their names may be paths. */
  merge(path: string, children: { [path: string]: DatabaseValue }) {
    for (const [child, value] of Object.entries(children)) {
      const keys = [...pathKeys(path), ...pathKeys(child)]
      this.#root = normalise(this.#with(this.#root, keys, value))
    }
    this.#tell(path)
  }

  /** Calls back whenever something at, above or below the path has changed. */
  listen(path: string, onChange: () => void): () => void {
    const listener = { path, onChange }
    this.#listeners.add(listener)
    return () => this.#listeners.delete(listener)
  }

  #with(node: DatabaseValue, [key, ...rest]: string[], value: DatabaseValue): DatabaseValue {
    if (key === undefined) return value
    const branch = isBranch(node) ? node : {}
    const child = Object.hasOwn(branch, key) ? branch[key] : null
    return { ...branch, [key]: this.#with(child, rest, value) }
  }

  #tell(path: string) {
    const changed = `${pathKeys(path).join('/')}/`
    for (const listener of [...this.#listeners]) {
      const heard = `${pathKeys(listener.path).join('/')}/`
      if (
        changed === '/' ||
        heard === '/' ||
        heard.startsWith(changed) ||
        changed.startsWith(heard)
      ) {
        listener.onChange()
      }
    }
  }
}
