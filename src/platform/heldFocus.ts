import { useEffect, type RefObject } from 'react'
import { AccessibilityInfo, type View } from 'react-native'

/** Brings screen readers to a panel that has come up over its screen. */
export function useHeldFocus(panel: RefObject<View | null>) {
  useEffect(() => {
    if (panel.current) AccessibilityInfo.sendAccessibilityEvent(panel.current, 'focus')
  }, [panel])
}
