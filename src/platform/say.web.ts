import type * as phone from './say'

/** Longer than a dialog needs to close. */
const PAUSE_MS = 300

/** Then the words go, so that nobody finds them at the end of the page. */
const SAID_MS = 5000

let region: HTMLElement | undefined
let pause: ReturnType<typeof setTimeout> | undefined

export const say: typeof phone.say = (words) => {
  // Tests have no page.
  if (typeof document === 'undefined') return
  region ??= newRegion()
  // Only a change is said, so the same words need an empty region before them.
  region.replaceChildren()
  clearTimeout(pause)
  pause = setTimeout(speak, PAUSE_MS, region, words)
}

function newRegion() {
  const element = document.createElement('div')
  element.ariaLive = 'polite'
  element.style.cssText =
    'position:absolute;top:0;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
  return element
}

/**
 * Screen readers leave out what lies behind a dialog, so the region moves into it. There, too, it
 * must be empty at first.
 */
function speak(into: HTMLElement, words: string) {
  const place = document.querySelector('[aria-modal=true][role=dialog]') ?? document.body
  if (into.parentElement === place) {
    into.textContent = words
    pause = setTimeout(() => into.replaceChildren(), SAID_MS)
  } else {
    place.append(into)
    pause = setTimeout(speak, PAUSE_MS, into, words)
  }
}

export const sayOnIos: typeof phone.sayOnIos = () => {}
