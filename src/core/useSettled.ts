import { useDelayed } from './useDelayed'

const SECOND_PRESS_MS = 500

/**
 * True a moment after a screen has opened. Until then, a press at the place of the button that opened
 * it may be the second of a double one, and meant for the screen before.
 */
export const useSettled = (afterMs = SECOND_PRESS_MS) => useDelayed(true, afterMs)
