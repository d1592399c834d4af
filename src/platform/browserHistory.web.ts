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

/** The way through the history that leaves out what frames did; older browsers don't have it. */
interface PageNavigation {
  back(): { committed: Promise<unknown> }
}

let isForgettingFrame = false

/**
 * What a frame goes through stays in the history when the frame has gone, as presses of Back that do
 * nothing and that nobody is told of. Call this when its first page is there, and the answer when it
 * goes: then the entry before them is gone to, and the way laid anew from there.
 */
export function watchFrame() {
  const { navigation } = globalThis as { navigation?: PageNavigation }
  const entry = current
  const length = globalThis.history?.length

  return function forgetFrame() {
    const isAhead = current < entry
    if (!navigation || current === 0 || isAhead || history.length === length) return
    isForgettingFrame = true
    navigation.back().committed.catch(() => {
      isForgettingFrame = false
    })
  }
}

export const followBrowserBack: typeof phone.followBrowserBack = (goBack) => {
  if (typeof document === 'undefined') return () => {}
  function follow() {
    // A link put behind the page's address has made an entry of its own.
    if (location.hash) {
      current += 1
      return history.replaceState({ entry: current }, '')
    }
    if (isForgettingFrame) {
      isForgettingFrame = false
      const last = current
      current = entryNumber()
      return fillUpTo(last)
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
