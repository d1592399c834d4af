import type * as phone from './focus'
import { stopsIn } from './heldFocus.web'

export const moveFocus: typeof phone.moveFocus = (view) => view?.focus()

let openScreen = ''

/**
 * Whether the focus was moved by keyboard. After a tap, focusing a text field would open the on-screen
 * keyboard unasked.
 */
let isByKeys = false

let isTabbing = false
const noteTab = ({ type, key }: KeyboardEvent) => {
  isTabbing = type === 'keydown' && key === 'Tab'
}
globalThis.document?.addEventListener('keydown', noteTab, true)
globalThis.document?.addEventListener('keyup', noteTab, true)

/**
 * The elements that have had the focus and are still in the page, the latest last. Each with the
 * screen that was open then.
 */
let visited: { place: HTMLElement; screenKey: string }[] = []

globalThis.document?.addEventListener('focusin', ({ target }) => {
  if (!(target instanceof HTMLElement)) return
  const others = visited.filter(({ place }) => place.isConnected && place !== target)
  visited = [...others, { place: target, screenKey: openScreen }]
  isByKeys = target.matches(':focus-visible:not(input, textarea)')
  // Browsers leave what is partly in view where it is, such as the next card of a row.
  if (isTabbing) target.scrollIntoView({ block: 'nearest', inline: 'nearest' })
})

/**
 * When a press by keyboard replaces the pressed button, moves the focus to what has replaced it,
 * such as a quantity counter. Prefers a text field, since a second press does no harm there.
 */
function followReplacement(changes: MutationRecord[]) {
  const pressed = visited.at(-1)?.place
  if (!isByKeys || !pressed || pressed.isConnected) return
  if (document.activeElement !== document.body) return
  const around = changes.find(({ removedNodes }) =>
    Array.from(removedNodes).some((node) => node.contains(pressed)),
  )?.target
  if (!(around instanceof HTMLElement)) return
  const added = changes
    .filter(({ target }) => target === around)
    .flatMap(({ addedNodes }) => Array.from(addedNodes))
  const stops = stopsIn(around).filter((stop) => added.some((node) => node.contains(stop)))
  const next = stops.find((stop) => stop.matches('input')) ?? stops.at(0)
  next?.focus({ preventScroll: true })
}
if (globalThis.document) {
  new MutationObserver(followReplacement).observe(document, { childList: true, subtree: true })
}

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
