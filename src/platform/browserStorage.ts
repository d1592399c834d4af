type KeptTexts = Pick<Storage, 'length' | 'key' | 'getItem' | 'setItem' | 'removeItem'>

function textsOfThisRun(): KeptTexts {
  const texts = new Map<string, string>()
  return {
    get length() {
      return texts.size
    },
    key: (index) => [...texts.keys()][index] ?? null,
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: (key) => void texts.delete(key),
  }
}

/**
 * The storage of the browser, or one in memory that lasts for this run. Reading `localStorage`
 * throws when the customer has blocked it, and a page inside another app may have none.
 */
function reach(storage: 'localStorage' | 'sessionStorage'): KeptTexts {
  try {
    return globalThis[storage] ?? textsOfThisRun()
  } catch {
    return textsOfThisRun()
  }
}

/** Keeps texts after the page has closed. */
export const browserStorage = reach('localStorage')
/** Keeps texts until the tab is closed. */
export const tabStorage = reach('sessionStorage')
