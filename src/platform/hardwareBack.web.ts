import { useEffect, useEffectEvent } from 'react'

import type * as phone from './hardwareBack'

const listeners: ((isBrowserBack: boolean) => boolean)[] = []

/** In the browser the Escape key is the back button of the phone; tests call this. */
export const pressHardwareBack = (): boolean => listeners.toReversed().some((take) => take(false))

const isDialogOpen = () => document.querySelector('[aria-modal=true]') !== null

/** The browser's own Back closes a dialog, or does what the open sheet or screen does with it. */
export function pressBrowserBack(): boolean {
  if (!isDialogOpen()) return listeners.toReversed().some((take) => take(true))
  document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }))
  return true
}

/** Escape leaves a field's screen alone, but closes the sheet that the field is in. */
const isTypingOnScreen = (target: EventTarget | null) =>
  target instanceof Element &&
  target.matches('input, textarea') &&
  target.closest('[role=dialog]') === null

// Before the fields, which keep their keys to themselves.
globalThis.document?.addEventListener(
  'keydown',
  ({ key, target }) => {
    // An open dialog takes the press for itself, as it does on a phone.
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
