import { AccessibilityInfo } from 'react-native'

import { deviceOs } from './device'

/** After a press, a screen reader first reads what has the focus now. */
const PAUSE_MS = 300

let pause: ReturnType<typeof setTimeout> | undefined

/**
 * Has the screen reader say what has changed on the screen, such as a quantity in the cart. Of
 * several changes in a row, only the last is said.
 */
export function say(words: string) {
  clearTimeout(pause)
  // On iPhones the next element that gets the focus would cut off words without this priority.
  const options = { priority: 'high' } as const
  pause = setTimeout(
    () => AccessibilityInfo.announceForAccessibilityWithOptions(words, options),
    PAUSE_MS,
  )
}

/** For a text in a live region. Only iOS lacks live regions. */
export function sayOnIos(words: string) {
  if (deviceOs() !== 'ios' || !words) return
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true })
}
