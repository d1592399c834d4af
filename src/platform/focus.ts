import { useRef } from 'react'
import { AccessibilityInfo, type Text, type View } from 'react-native'

import { dismissKeyboard } from './keyboard'

/**
 * Moves the focus to a view that is no text field: closes the keyboard, and leads screen readers
 * there.
 */
export function moveFocus(view: View | null) {
  dismissKeyboard()
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
}

/**
 * Call this whenever a screen comes to the front. In browsers it gives the focus back to the
 * element that had it when the customer left this screen. Phones do that themselves.
 */
export const keepFocusPlace = (_screenKey: string) => {}

/**
 * For the title of a screen, or its tab. In browsers the page takes this name, and a new screen
 * begins with the focus there. Phones lead screen readers to a new screen themselves.
 */
export const useScreenTitle = <Title extends Text | View>(_text?: string) => useRef<Title>(null)
