import { useEffect, useRef } from 'react'

import { timerAction } from '../../../core/timers'
import { useAppToast } from '../dialogs/Toasts'

/** Call the result when a drag begins: a second after the last one begun, all toasts are gone. */
export function useHideToastsWhileDragging() {
  const toast = useAppToast()
  const cancel = useRef<() => void>(undefined)

  useEffect(() => () => cancel.current?.(), [])

  return () => {
    cancel.current?.()
    cancel.current = timerAction(() => toast.hideAll(), 1000)
  }
}
