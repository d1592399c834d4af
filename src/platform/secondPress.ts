import { useLayoutEffect } from 'react'

const DOUBLE_PRESS_MS = 500
/**
 * Two presses count as one place within this distance, in points: fingers don't hit the same point
 * twice.
 */
const FINGER = 40

interface Press {
  x: number
  y: number
  /** When the finger touched the screen. A busy app may get the event much later. */
  time: number
  /** True when the press is certainly not the second half of a double press. */
  isFirst?: boolean
}

let openings = 0
let last: (Press & { openings: number }) | undefined

/**
 * Call this in everything that a press can open or close: screens, dialogs, sheets and the menu.
 * `isSecondPress` relies on it.
 */
export function useOpening(isOpen: boolean) {
  useLayoutEffect(() => {
    if (!isOpen) return
    openings += 1
    return () => void (openings += 1)
  }, [isOpen])
}

/**
 * Remembers a press. Returns true when it is the second half of a double press whose first half has
 * opened or closed something: the customer did not mean what lies there now.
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
