import { useEffect } from 'react'

import type * as phone from './browserHistory'
import { pressBrowserBack } from './hardwareBack.web'

/*
 * The history holds at least one entry for each screen that can be gone back to. Entries carry their
 * number and nothing of the screen: params can hold what does not belong into an address.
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
    // A link put behind the page's address has made an entry of its own.
    if (location.hash) {
      current += 1
      return history.replaceState({ entry: current }, '')
    }
    const isBack = entryNumber() < current
    current = entryNumber()
    if (!isBack) return
    // The press is used up, and the way back as long as before.
    if (pressBrowserBack()) return fillUpTo(behind)
    if (goBack()) return
    // What is left in the history are screens that were closed in the app.
    history.go(-current - 1)
  }
  window.addEventListener('popstate', follow)
  return () => window.removeEventListener('popstate', follow)
}
