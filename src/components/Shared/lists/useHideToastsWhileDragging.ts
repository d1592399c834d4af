import { useEffect, useRef } from 'react'

import { timerAction } from '../../../core/timers'
import { useAppToast } from '../dialogs/Toasts'

/**
 * Returns a function to call when a drag begins. It hides all toasts one second after its last
 * call.
 */
export function useHideToastsWhileDragging() {
  const toast = useAppToast()
  const cancel = useRef<() => void>(undefined)

  useEffect(() => () => cancel.current?.(), [])

  return () => {
    cancel.current?.()
    cancel.current = timerAction(() => toast.hideAll(), 1000)
  }
}
