import { useEffect, useRef } from 'react'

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
  nameDialogAround(target)
  const others = visited.filter(({ place }) => place.isConnected && place !== target)
  visited = [...others, { place: target, screenKey: openScreen }]
  isByKeys = target.matches(':focus-visible:not(input, textarea)')
  // Browsers leave what is partly in view where it is, such as the next card of a row.
  if (isTabbing) target.scrollIntoView({ block: 'nearest', inline: 'nearest' })
})

/** What a dialog is named after, the best first: its title, a text or field, a picture, a button. */
const titlesOfDialogs = ['h1', '[role=alert]', '[dir=auto]', '[alt]:not([alt=""])', '[aria-label]']

function nameDialogAround(place: HTMLElement) {
  const dialog = place.closest('[aria-modal=true]:not([aria-label])')
  if (!dialog) return
  const title = titlesOfDialogs.map((kind) => dialog.querySelector(kind)).find(Boolean)
  const names = [title?.ariaLabel, title?.textContent, title?.getAttribute('placeholder')]
  dialog.ariaLabel = [...names, title?.getAttribute('alt')].find(Boolean) ?? null
}

/**
 * When a press by keyboard replaces the pressed button, moves the focus to what has replaced it,
 * such as a quantity counter. Prefers a text field, since a second press does no harm there. When
 * nothing has replaced it, such as a line of the cart, moves the focus to where it was before.
 */
function followReplacement(changes: MutationRecord[]) {
  if (isArriving) followTitle()
  const pressed = visited.at(-1)?.place
  if (!isByKeys || !pressed || pressed.isConnected) return
  if (document.activeElement !== document.body) return
  const around = changes.find(({ removedNodes }) =>
    Array.from(removedNodes).some((node) => node.contains(pressed)),
  )?.target
  const added = changes
    .filter(({ target }) => target === around)
    .flatMap(({ addedNodes }) => Array.from(addedNodes))
  const stops =
    around instanceof HTMLElement
      ? stopsIn(around).filter((stop) => added.some((node) => node.contains(stop)))
      : []
  const next = stops.find((stop) => stop.matches('input')) ?? stops.at(0) ?? lastPlaceOn(openScreen)
  next?.focus({ preventScroll: true })
}
if (globalThis.document) {
  new MutationObserver(followReplacement).observe(document, { childList: true, subtree: true })
}

const isShown = (place: HTMLElement) =>
  place.getClientRects().length > 0 && getComputedStyle(place).visibility === 'visible'

const lastPlaceOn = (screen: string) =>
  visited.findLast(({ place, screenKey }) => screenKey === screen && isShown(place))?.place

function hasFocus() {
  const { activeElement, body } = document
  // An element that is no longer visible or usable keeps the focus for a moment.
  return (
    activeElement instanceof HTMLElement &&
    activeElement !== body &&
    !activeElement.closest('[inert]') &&
    isShown(activeElement)
  )
}

export const keepFocusPlace: typeof phone.keepFocusPlace = (screenKey) => {
  const before = openScreen
  openScreen = screenKey
  if (typeof document === 'undefined') return
  // On the same screen, another product may have opened. That begins with the title, too.
  if (screenKey !== before && !hasFocus()) lastPlaceOn(screenKey)?.focus({ preventScroll: true })
  isArriving = before !== ''
  followTitle()
}

const appName = globalThis.document?.title

/** The titles of all screens that are drawn, the latest last. */
const titles = new Set<HTMLElement>()

/** True from the opening of a screen until something on it has the focus. */
let isArriving = false

let pageTitle = appName

/** Names the page after the screen in front, and begins there with the focus on its title. */
function followTitle() {
  const title = [...titles].findLast(isShown)
  const next = [title?.textContent, appName].filter(Boolean).join(' – ')
  // Any change of the page runs `followReplacement`, and that may lead here again. `document.title`
  // can't tell whether anything is new: browsers leave out double spaces.
  if (next !== pageTitle) document.title = pageTitle = next
  // A dialog over the new screen keeps the focus, such as the search that has opened it.
  if (!title || !isArriving || document.querySelector('[aria-modal=true]')) return
  isArriving = false
  if (hasFocus()) return
  // Makes a heading focusable.
  if (title.tabIndex < 0) title.tabIndex = -1
  // Otherwise browsers draw a focus ring for everybody who has typed something before, such as a
  // password. TypeScript doesn't know `focusVisible` yet.
  title.focus({ preventScroll: true, focusVisible: isByKeys } as FocusOptions)
}

export const useScreenTitle: typeof phone.useScreenTitle = (text) => {
  const title = useRef(null)
  useEffect(() => {
    const element = title.current as unknown
    // Tests have no HTML elements.
    if (!text || typeof HTMLElement === 'undefined' || !(element instanceof HTMLElement)) return
    titles.add(element)
    followTitle()
    return () => {
      titles.delete(element)
      followTitle()
    }
  }, [text])
  return title
}
