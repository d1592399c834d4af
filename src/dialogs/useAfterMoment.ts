import { useDelayed } from '../core/useDelayed'

const APPEAR_MS = 500

/** Dialogs that come by themselves appear half a second after they may be seen, if they still may. */
export const useAfterMoment = (isVisible: boolean) => useDelayed(isVisible, APPEAR_MS)
