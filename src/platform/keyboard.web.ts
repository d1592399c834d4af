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

/** What the keyboard of a phone's browser covers of the page; 0 at a desk. */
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

/** Browsers take the keyboard off the dimensions of the window, but not off its inner height. */
export const useWindowHeight: typeof phone.useWindowHeight = () =>
  useSyncExternalStore(
    followWindow,
    () => globalThis.innerHeight ?? Dimensions.get('window').height,
  )

/** Browsers scroll by themselves to bring a field into view, which must not end its focus. */
export const keyboardDismissMode: typeof phone.keyboardDismissMode = 'none'

export const dismissKeyboard: typeof phone.dismissKeyboard = () => focusedTextField()?.blur()

/** There is no keyboard whose way one could follow. */
export const leaveFieldWithKeyboard: typeof phone.leaveFieldWithKeyboard = () => () => {}
