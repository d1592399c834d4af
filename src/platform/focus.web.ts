import type * as phone from './focus'

export const moveFocus: typeof phone.moveFocus = (view) => view?.focus()

let openScreen = ''

/** What has had the focus and still stands, the latest last, with the screen that was open then. */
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
  // A browser takes the focus only a moment later from what is no longer shown.
  const isKept =
    activeElement instanceof HTMLElement && activeElement !== body && isShown(activeElement)
  if (isKept) return
  const left = visited.findLast((visit) => visit.screenKey === screenKey && isShown(visit.place))
  left?.place.focus({ preventScroll: true })
}
