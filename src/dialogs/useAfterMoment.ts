import { useDelayed } from '../core/useDelayed'

const APPEAR_MS = 500

/** Opens a dialog half a second after it is due, unless it is no longer due by then. */
export const useAfterMoment = (isVisible: boolean) => useDelayed(isVisible, APPEAR_MS)
