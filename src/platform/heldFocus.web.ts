import { useEffect } from 'react'

import type * as phone from './heldFocus'

const reachable = 'a[href], button, input, select, textarea, iframe, [tabindex]'

/** The elements at which the tab key stops, in their order. */
export const stopsIn = (panel: HTMLElement) =>
  Array.from(panel.querySelectorAll<HTMLElement>(reachable)).filter(
    (element) =>
      element.tabIndex >= 0 && !element.matches(':disabled') && element.getClientRects().length > 0,
  )

/**
 * Moves the focus into a panel when it opens, keeps the tab key inside, and gives the focus back
 * when the panel closes.
 */
export const useHeldFocus: typeof phone.useHeldFocus = (panelRef, isThere = true) => {
  useEffect(() => {
    if (!isThere) return
    // Tests have no HTML elements.
    const panel = panelRef.current as unknown
    if (typeof HTMLElement === 'undefined' || !(panel instanceof HTMLElement)) return
    const before = document.activeElement
    if (!panel.contains(before)) panel.focus({ preventScroll: true })

    function keepInside(event: KeyboardEvent) {
      // A dialog above the panel keeps the focus for itself.
      if (event.key !== 'Tab' || document.querySelector('[aria-modal=true]')) return
      const stops = stopsIn(panel as HTMLElement)
      const at = stops.findIndex((stop) => stop === document.activeElement)
      const isLeaving = event.shiftKey ? at <= 0 : at === -1 || at === stops.length - 1
      if (!isLeaving) return
      event.preventDefault()
      stops.at(event.shiftKey ? -1 : 0)?.focus()
    }
    // Listens in the capture phase, since text fields do not pass their key events on.
    document.addEventListener('keydown', keepInside, true)
    return () => {
      document.removeEventListener('keydown', keepInside, true)
      const { activeElement, body } = document
      const hasLostIt = !activeElement || activeElement === body || panel.contains(activeElement)
      if (hasLostIt && before instanceof HTMLElement) before.focus({ preventScroll: true })
    }
  }, [panelRef, isThere])
}

export const useReachable: typeof phone.useReachable = (part, isReachable) => {
  useEffect(() => {
    const element = part.current as unknown
    if (typeof HTMLElement !== 'undefined' && element instanceof HTMLElement) {
      element.toggleAttribute('inert', !isReachable)
    }
  }, [part, isReachable])
}

export const useTabStops: typeof phone.useTabStops = (part, hasStops) => {
  // Runs after each render, since some elements may be drawn later than the part itself.
  useEffect(() => {
    const element = part.current as unknown
    if (hasStops || typeof HTMLElement === 'undefined' || !(element instanceof HTMLElement)) return
    for (const stop of stopsIn(element)) stop.tabIndex = -1
  })
}
