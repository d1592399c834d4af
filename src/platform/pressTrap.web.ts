import type * as phone from './pressTrap'
import { isSecondPress } from './secondPress'

/**
 * In browsers, buttons react to "click" events and not to React Native's responders, so the click
 * itself is stopped.
 */
globalThis.addEventListener?.(
  'click',
  (event) => {
    const { clientX: x, clientY: y, timeStamp: time, detail, pointerType } = event as PointerEvent
    // A click that a key has made has no position.
    if (detail === 0) return
    // For a mouse, the browser counts the clicks itself, at the double-click speed that the
    // customer has set.
    const isFirst = pointerType === 'mouse' && detail === 1
    if (!isSecondPress({ x, y, time, isFirst })) return
    event.preventDefault()
    event.stopImmediatePropagation()
  },
  true,
)

export const pressTrap: typeof phone.pressTrap = {}
