import { useEffect, type RefObject } from 'react'
import { AccessibilityInfo, type View } from 'react-native'

/** Leads screen readers to a panel that has opened over its screen. */
export function useHeldFocus(panel: RefObject<View | null>, isThere = true) {
  useEffect(() => {
    if (isThere && panel.current) AccessibilityInfo.sendAccessibilityEvent(panel.current, 'focus')
  }, [panel, isThere])
}

/**
 * In browsers, keeps the keyboard and screen readers out of a part that is closed but still drawn,
 * such as the menu. Phones need no help with that.
 */
export const useReachable = (_part: RefObject<View | null>, _isReachable: boolean) => {}

/** In browsers, the tab key skips the part unless `hasStops` is true. Phones have no tab key. */
export const useTabStops = (_part: RefObject<View | null>, _hasStops: boolean) => {}
