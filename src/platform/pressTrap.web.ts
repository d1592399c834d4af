import type * as phone from './pressTrap'
import { isSecondPress } from './secondPress'

/** Browsers' touchables follow clicks, and not who has taken the touch. */
globalThis.addEventListener?.(
  'click',
  (event) => {
    const { clientX: x, clientY: y, timeStamp: time, detail, pointerType } = event as PointerEvent
    // Keys have no place.
    if (detail === 0) return
    // A mouse counts its clicks itself, as quick as its owner wants them.
    const isFirst = pointerType === 'mouse' && detail === 1
    if (!isSecondPress({ x, y, time, isFirst })) return
    event.preventDefault()
    event.stopImmediatePropagation()
  },
  true,
)

export const pressTrap: typeof phone.pressTrap = {}
