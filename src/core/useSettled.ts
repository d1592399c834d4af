import { useDelayed } from './useDelayed'

const SECOND_PRESS_MS = 500

/**
 * True once a screen has been open for `afterMs`. An earlier press may be the second half of a
 * double press on the button that opened the screen, and must not count here.
 */
export const useSettled = (afterMs = SECOND_PRESS_MS) => useDelayed(true, afterMs)
