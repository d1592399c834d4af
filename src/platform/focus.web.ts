import type * as phone from './focus'

export const moveFocus: typeof phone.moveFocus = (view) => view?.focus()

let openScreen = ''

/**
 * The elements that have had the focus and are still in the page, the latest last. Each with the
 * screen that was open then.
 */
let visited: { place: HTMLElement; screenKey: string }[] = []

globalThis.document?.addEventListener('focusin', ({ target }) => {
  if (!(target instanceof HTMLElement)) return
  const others = visited.filter(({ place }) => place.isConnected && place !== target)
  visited = [...others, { place: target, screenKey: openScreen }]
})

const isShown = (place: HTMLElement) =>
  place.getClientRects().length > 0 && getComputedStyle(place).visibility === 'visible'

export const keepFocusPlace: typeof phone.keepFocusPlace = (screenKey) => {
  openScreen = screenKey
  if (typeof document === 'undefined') return
  const { activeElement, body } = document
  // An element that is no longer visible keeps the focus for a moment.
  const isKept =
    activeElement instanceof HTMLElement && activeElement !== body && isShown(activeElement)
  if (isKept) return
  const left = visited.findLast((visit) => visit.screenKey === screenKey && isShown(visit.place))
  left?.place.focus({ preventScroll: true })
}
