import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

import { deviceOs } from './device'

export interface KeyboardState {
  isShown: boolean
  /** In points; 0 while it is hidden. */
  height: number
}

const hidden: KeyboardState = { isShown: false, height: 0 }

/** The state for a component that is drawn while the keyboard is up: it has missed the event. */
function presentState(): KeyboardState {
  const metrics = Keyboard.metrics()
  return metrics ? { isShown: true, height: metrics.height } : hidden
}

export function useKeyboard(): KeyboardState {
  const [keyboard, setKeyboard] = useState(presentState)

  useEffect(() => {
    // Only iOS also sends the events before the keyboard moves. With them the page can move along.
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

/**
 * The height of the part of a page that the keyboard hides. 0 on phones, where each page ends above
 * the keyboard.
 */
export const useHiddenHeight = () => 0

/** The height of the whole window, including what the keyboard covers. */
export const useWindowHeight = () => useWindowDimensions().height

/**
 * Dragging a list closes the keyboard. The field loses its focus, and so what was typed into a row
 * counts.
 */
export const keyboardDismissMode: 'on-drag' | 'none' = 'on-drag'

export const dismissKeyboard = () => Keyboard.dismiss()

/**
 * Android's back button closes the keyboard but leaves the field its focus. After this call, the
 * field loses the focus together with the keyboard, until the returned function is called.
 */
export function leaveFieldWithKeyboard() {
  const listener = Keyboard.addListener('keyboardDidHide', dismissKeyboard)
  return () => listener.remove()
}
