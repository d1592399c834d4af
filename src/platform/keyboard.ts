import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

import { deviceOs } from './device'

export interface KeyboardState {
  isShown: boolean
  /** In points; 0 while it is hidden. */
  height: number
}

const hidden: KeyboardState = { isShown: false, height: 0 }

/** What is drawn while somebody types has missed the moment at which the keyboard came up. */
function presentState(): KeyboardState {
  const metrics = Keyboard.metrics()
  return metrics ? { isShown: true, height: metrics.height } : hidden
}

export function useKeyboard(): KeyboardState {
  const [keyboard, setKeyboard] = useState(presentState)

  useEffect(() => {
    // Only iOS tells beforehand, so that the page can move along with the keyboard.
    const moment = deviceOs() === 'ios' ? 'Will' : 'Did'
    const listeners = [
      Keyboard.addListener(`keyboard${moment}Show`, ({ endCoordinates }) =>
        setKeyboard({ isShown: true, height: endCoordinates.height }),
      ),
      Keyboard.addListener(`keyboard${moment}Hide`, () => setKeyboard(hidden)),
    ]
    return () => listeners.forEach((listener) => listener.remove())
  }, [])

  return keyboard
}

/** What the keyboard hides of a page. On phones each ends above it. */
export const useHiddenHeight = () => 0

/** Of the whole window, also while the keyboard covers a part of it. */
export const useWindowHeight = () => useWindowDimensions().height

/** Dragging a list puts the keyboard away, so that what was typed into a row counts. */
export const keyboardDismissMode: 'on-drag' | 'none' = 'on-drag'

export const dismissKeyboard = () => Keyboard.dismiss()

/**
 * Android's back button puts the keyboard away and leaves the field its focus, as if somebody still
 * typed. Until the returned function is called, the focus goes with the keyboard.
 */
export function leaveFieldWithKeyboard() {
  const listener = Keyboard.addListener('keyboardDidHide', dismissKeyboard)
  return () => listener.remove()
}
