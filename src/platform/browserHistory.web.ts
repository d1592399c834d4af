import { useEffect } from 'react'

import type * as phone from './browserHistory'
import { pressBrowserBack } from './hardwareBack.web'

/*
 * The browser history has at least one entry for each screen that the customer can go back to. An
 * entry holds only its number, not the screen with its params: those can be secret.
 */

const entryNumber = (): number => globalThis.history?.state?.entry ?? 0

let current = entryNumber()
let behind = 0

function fillUpTo(entry: number) {
  if (typeof document === 'undefined') return
  while (current < entry) {
    current += 1
    history.pushState({ entry: current }, '')
  }
}

export const keepWayBack: typeof phone.keepWayBack = (screensBehind) => {
  behind = screensBehind
  fillUpTo(behind)
}

export const useWayOut: typeof phone.useWayOut = (isOpen) => {
  useEffect(() => {
    if (isOpen) fillUpTo(behind + 1)
  }, [isOpen])
}

export const followBrowserBack: typeof phone.followBrowserBack = (goBack) => {
  if (typeof document === 'undefined') return () => {}
  function follow() {
    // A `morvella://` link that was put behind the page's address has added an entry.
    if (location.hash) {
      current += 1
      return history.replaceState({ entry: current }, '')
    }
    const isBack = entryNumber() < current
    current = entryNumber()
    if (!isBack) return
    // A dialog, sheet or screen has used this press, but the history has lost an entry by it: add
    // that again.
    if (pressBrowserBack()) return fillUpTo(behind)
    if (goBack()) return
    // No screen is left to go back to, so leave the app. The entries before this one belong to
    // screens that the customer has closed in the app.
    history.go(-current - 1)
  }
  window.addEventListener('popstate', follow)
  return () => window.removeEventListener('popstate', follow)
}
