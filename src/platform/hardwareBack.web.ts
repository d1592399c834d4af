import { useEffect, useEffectEvent } from 'react'

import type * as phone from './hardwareBack'

const listeners: ((isBrowserBack: boolean) => boolean)[] = []

/** In browsers, the Escape key stands in for a phone's back button. Tests call this function. */
export const pressHardwareBack = (): boolean => listeners.toReversed().some((take) => take(false))

const isDialogOpen = () => document.querySelector('[aria-modal=true]') !== null

/**
 * Offers a press of the browser's Back to the open dialog, sheet or screen. Returns true when one
 * of them has used it.
 */
export function pressBrowserBack(): boolean {
  if (!isDialogOpen()) return listeners.toReversed().some((take) => take(true))
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  return true
}

/**
 * Whether the focus is in a text field that belongs to no sheet. There Escape does nothing; in a
 * sheet's field it closes the sheet.
 */
const isTypingOnScreen = (target: EventTarget | null) =>
  target instanceof Element &&
  target.matches('input, textarea') &&
  target.closest('[role=dialog]') === null

// Listens in the capture phase, since text fields do not pass their key events on.
globalThis.document?.addEventListener(
  'keydown',
  ({ key, target }) => {
    // An open dialog handles Escape itself.
    if (key === 'Escape' && !isDialogOpen() && !isTypingOnScreen(target)) pressHardwareBack()
  },
  true,
)

export const useHardwareBack: typeof phone.useHardwareBack = (takePress, isListening = true) => {
  const take = useEffectEvent(takePress)
  useEffect(() => {
    if (!isListening) return
    const listener = (isBrowserBack: boolean) => take(isBrowserBack)
    listeners.push(listener)
    return () => void listeners.splice(listeners.indexOf(listener), 1)
  }, [isListening])
}
