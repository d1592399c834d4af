import { useEffect, type RefObject } from 'react'
import { AccessibilityInfo, type View } from 'react-native'

/** Brings screen readers to a panel that has come up over its screen. */
export function useHeldFocus(panel: RefObject<View | null>, isThere = true) {
  useEffect(() => {
    if (isThere && panel.current) AccessibilityInfo.sendAccessibilityEvent(panel.current, 'focus')
  }, [panel, isThere])
}

/** A phone's menu hides itself when it is closed; the browser's needs to be told. */
export const useReachable = (_part: RefObject<View | null>, _isReachable: boolean) => {}

/** The tab key is the browser's. */
export const useTabStops = (_part: RefObject<View | null>, _hasStops: boolean) => {}
