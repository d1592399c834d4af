import { useEffect, type RefObject } from 'react'
import { AccessibilityInfo, type View, type ViewStyle } from 'react-native'

/** Brings screen readers to a panel that has come up over its screen. */
export function useHeldFocus(panel: RefObject<View | null>, isThere = true) {
  useEffect(() => {
    if (isThere && panel.current) AccessibilityInfo.sendAccessibilityEvent(panel.current, 'focus')
  }, [panel, isThere])
}

/** For what lies unseen behind the screen: phones leave that out by themselves. */
export const unreachable: ViewStyle = {}

/** A phone's menu hides itself when it is closed; the browser's needs to be told. */
export const useReachable = (_part: RefObject<View | null>, _isReachable: boolean) => {}

/** The tab key is the browser's. */
export const useTabStops = (_part: RefObject<View | null>, _hasStops: boolean) => {}
