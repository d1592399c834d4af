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
/** How long the history is up to the app's own last step. What frames do comes on top of that. */
let length = globalThis.history?.length

function arrive() {
  length += entryNumber() - current
  current = entryNumber()
}

function fillUpTo(entry: number) {
  if (typeof document === 'undefined') return
  while (current < entry) {
    current += 1
    history.pushState({ entry: current }, '')
    length = history.length
  }
}

/** For what opens: the next press of Back would otherwise go through the pages of a frame below. */
function coverFrame() {
  if (globalThis.history?.length > length) fillUpTo(current + 1)
}

export const keepWayBack: typeof phone.keepWayBack = (screensBehind) => {
  if (screensBehind > behind) coverFrame()
  behind = screensBehind
  fillUpTo(behind)
}

export const useWayOut: typeof phone.useWayOut = (isOpen) => {
  useEffect(() => {
    if (!isOpen) return
    coverFrame()
    fillUpTo(behind + 1)
  }, [isOpen])
}

/** The history without what frames did; older browsers don't have it. */
interface PageNavigation {
  entries(): { key: string }[]
  currentEntry: { index: number }
  traverseTo(key: string): { committed: Promise<unknown> }
}

let isForgettingFrame = false

/**
 * What a frame goes through stays in the history when the frame has gone, as presses of Back that do
 * nothing and that nobody is told of. Call this when it is there, and the answer when it goes: then the
 * entry before the frame is gone to, and the way laid anew from there.
 */
export function watchFrame() {
  const { navigation } = globalThis as { navigation?: PageNavigation }
  const entry = current

  return function forgetFrame() {
    // Before the app's first entry lies another page. After a press of Back the frame's lie ahead.
    if (!navigation || entry === 0 || current < entry || isForgettingFrame) return
    const before = navigation.entries()[navigation.currentEntry.index - (current - entry) - 1]
    // Browsers forget the beginning of a long history.
    if (!before) return
    isForgettingFrame = true
    navigation.traverseTo(before.key).committed.catch(() => {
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
      length = history.length
      return history.replaceState({ entry: current }, '')
    }
    if (isForgettingFrame) {
      isForgettingFrame = false
      const last = current
      arrive()
      return fillUpTo(last)
    }
    const isBack = entryNumber() < current
    arrive()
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
