import { useEffect, useState, useSyncExternalStore } from 'react'
import { Dimensions } from 'react-native'

import type * as phone from './keyboard'

export type KeyboardState = phone.KeyboardState

const hidden: KeyboardState = { isShown: false, height: 0 }

function focusedTextField() {
  const element = globalThis.document?.activeElement
  const isTextField = element?.matches('textarea, input:not([type=checkbox])')
  return isTextField ? (element as HTMLElement) : undefined
}

/** The height that the keyboard covers in the browser of a phone. 0 on a computer. */
const coveredHeight = () =>
  window.innerHeight - (window.visualViewport?.height ?? window.innerHeight)

const presentState = () =>
  focusedTextField() ? { isShown: true, height: coveredHeight() } : hidden

/** Browsers report no keyboard. It counts as shown while a text field has the focus. */
export const useKeyboard: typeof phone.useKeyboard = () => {
  const [keyboard, setKeyboard] = useState(presentState)

  useEffect(() => {
    if (!globalThis.document) return
    const follow = () => setKeyboard(presentState())
    document.addEventListener('focusin', follow)
    document.addEventListener('focusout', follow)
    window.visualViewport?.addEventListener('resize', follow)
    return () => {
      document.removeEventListener('focusin', follow)
      document.removeEventListener('focusout', follow)
      window.visualViewport?.removeEventListener('resize', follow)
    }
  }, [])

  return keyboard
}

export const useHiddenHeight: typeof phone.useHiddenHeight = () => useKeyboard().height

function followWindow(tell: () => void) {
  globalThis.addEventListener?.('resize', tell)
  return () => globalThis.removeEventListener?.('resize', tell)
}

/** `Dimensions` leaves out what a browser's keyboard covers; `innerHeight` includes it. */
export const useWindowHeight: typeof phone.useWindowHeight = () =>
  useSyncExternalStore(
    followWindow,
    () => globalThis.innerHeight ?? Dimensions.get('window').height,
  )

/** Browsers scroll by themselves to show the focused field, and that must not end its focus. */
export const keyboardDismissMode: typeof phone.keyboardDismissMode = 'none'

export const dismissKeyboard: typeof phone.dismissKeyboard = () => focusedTextField()?.blur()

/** Does nothing, since browsers do not report when the keyboard closes. */
export const leaveFieldWithKeyboard: typeof phone.leaveFieldWithKeyboard = () => () => {}
