import type * as phone from './focus'

export const moveFocus: typeof phone.moveFocus = (view) => view?.focus()

/** What has had the focus and still stands, the latest last. */
let visited: HTMLElement[] = []

globalThis.document?.addEventListener('focusin', ({ target }) => {
  if (!(target instanceof HTMLElement)) return
  visited = [...visited.filter((place) => place.isConnected && place !== target), target]
})

const isShown = (place: HTMLElement) =>
  place.getClientRects().length > 0 && getComputedStyle(place).visibility === 'visible'

const seenScreens = new Set<string>()

export const keepFocusPlace: typeof phone.keepFocusPlace = (screenKey) => {
  const isReturn = seenScreens.has(screenKey)
  seenScreens.add(screenKey)
  if (!isReturn || typeof document === 'undefined') return
  const { activeElement, body } = document
  // A browser takes the focus only a moment later from what is no longer shown.
  const isKept =
    activeElement instanceof HTMLElement && activeElement !== body && isShown(activeElement)
  if (!isKept) visited.findLast(isShown)?.focus({ preventScroll: true })
}
