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
 * A browser that may keep nothing refuses to name its storage, and a page inside another app may have
 * none: then what the app keeps lasts for this run.
 */
function reach(storage: 'localStorage' | 'sessionStorage'): KeptTexts {
  try {
    return globalThis[storage] ?? textsOfThisRun()
  } catch {
    return textsOfThisRun()
  }
}

/** Outlives the page. */
export const browserStorage = reach('localStorage')
/** Lasts as long as its tab. */
export const tabStorage = reach('sessionStorage')
