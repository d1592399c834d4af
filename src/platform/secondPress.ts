import { useLayoutEffect } from 'react'

const DOUBLE_PRESS_MS = 500
/** Fingers don't find the same point twice. */
const FINGER = 40

interface Press {
  x: number
  y: number
  /** When the finger came, which a busy app may hear of much later. */
  time: number
  /** For sure no second half. */
  isFirst?: boolean
}

let openings = 0
let last: (Press & { openings: number }) | undefined

/** For whatever a press can open or close: screens, dialogs, sheets and the menu. */
export function useOpening(isOpen: boolean) {
  useLayoutEffect(() => {
    if (!isOpen) return
    openings += 1
    return () => void (openings += 1)
  }, [isOpen])
}

/**
 * Takes note of a press. Says whether it is the second half of a double one whose first half has opened
 * or closed something: then it was not meant for what lies there now.
 */
export function isSecondPress({ x, y, time, isFirst }: Press): boolean {
  const isSecond =
    !isFirst &&
    last !== undefined &&
    last.openings !== openings &&
    time - last.time < DOUBLE_PRESS_MS &&
    Math.hypot(x - last.x, y - last.y) < FINGER
  if (!isSecond) last = { x, y, time, openings }
  return isSecond
}
