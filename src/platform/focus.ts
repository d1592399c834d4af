import { AccessibilityInfo, type View } from 'react-native'

import { dismissKeyboard } from './keyboard'

/** Leads to something that takes no text: away with the keyboard, and screen readers go there. */
export function moveFocus(view: View | null) {
  dismissKeyboard()
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
}

/** Whoever comes back to a screen goes on where they left it; phones see to that themselves. */
export const keepFocusPlace = (_screenKey: string) => {}
