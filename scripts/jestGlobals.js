/** The browser storage that files in src/platform use in their versions for browsers. */
class MemoryStorage {
  #items = new Map()
  get length() {
    return this.#items.size
  }
  key(index) {
    return [...this.#items.keys()][index] ?? null
  }
  getItem(key) {
    return this.#items.get(String(key)) ?? null
  }
  setItem(key, value) {
    this.#items.set(String(key), String(value))
  }
  removeItem(key) {
    this.#items.delete(String(key))
  }
  clear() {
    this.#items.clear()
  }
}

globalThis.localStorage = new MemoryStorage()
globalThis.sessionStorage = new MemoryStorage()

/** The back end's address in tests, where `connectBackEnd` answers. */
process.env.EXPO_PUBLIC_BACK_END = 'http://back-end.test'

// React reads `performance.now` for every component it draws. React Native replaces it with a mock,
// which is slow and keeps every reading in memory.
globalThis.performance.now = Date.now

/** Nothing is laid out in Node: long lists are given a phone's window and rows 100 points high. */
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const frame = { x: 0, y: 0, width: 400, height: 900 }
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: () => frame,
    measureFirstChildLayout: () => frame,
    measureItemLayout: () => ({ x: 0, y: 0, width: 100, height: 100 }),
  }
})
