import { create } from 'zustand'

import { sayOnIos } from '../../../platform/say'

/** The app's own kinds of toasts. */
export const ToastTypes = {
  ORBITA: 'ORBITA',
  PROMOTION: 'PROMOTION',
  OPT_IN_MARKETING: 'OPT_IN_MARKETING',
} as const

export interface ToastOptions {
  /** A kind with a drawing of its own, or "success", "danger", "warning" or "normal". */
  type?: string
  placement?: 'top' | 'bottom'
  /** How long it stays, in ms. */
  duration?: number
  /** How long it takes to slide in, in ms. */
  animationDuration?: number
  /**
   * Values for the drawing of this type. `message` is shown when the toast has no text of its own.
   */
  data?: { type?: string; title?: string; message?: string }
  dismissAllPreviousToast?: boolean
}

export interface OpenToast extends ToastOptions {
  id: string
  message: string
}

export const useOpenToasts = create<{ toasts: OpenToast[] }>(() => ({ toasts: [] }))

let lastId = 0

/** Shows and hides toasts from anywhere; `AppToastProvider` draws them. */
export const toast = {
  show(message: string, { dismissAllPreviousToast, ...options }: ToastOptions = {}) {
    lastId += 1
    const shown: OpenToast = { ...options, id: `toast-${lastId}`, message }
    useOpenToasts.setState(({ toasts }) => ({
      toasts: dismissAllPreviousToast ? [shown] : [...toasts, shown],
    }))
    sayOnIos(message || (options.data?.message ?? ''))
    return shown.id
  },
  /** Shows at the bottom whether something has succeeded. */
  tell: (message: string, type: 'success' | 'error' | 'warning' = 'success', duration = 3000) =>
    toast.show(message, { type: ToastTypes.ORBITA, placement: 'bottom', duration, data: { type } }),
  hide(id: string) {
    useOpenToasts.setState(({ toasts }) => ({ toasts: toasts.filter((open) => open.id !== id) }))
  },
  hideAll() {
    useOpenToasts.setState({ toasts: [] })
  },
  isOpen: (id: string) => useOpenToasts.getState().toasts.some((open) => open.id === id),
}
