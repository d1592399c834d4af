import { useRef } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

import { logError } from '../core/log'
import { FirebaseAnalytics } from './analytics'
import type { AnalyticsEventName } from './events'

const THRESHOLDS = [10, 25, 50, 75, 90]

/** How far along a list has been scrolled, in per cent; nothing while it cannot scroll. */
function scrollDepth(scroll: NativeScrollEvent, isVertical: boolean) {
  const offset = isVertical ? scroll.contentOffset.y : scroll.contentOffset.x
  const length = isVertical
    ? scroll.contentSize.height - scroll.layoutMeasurement.height
    : scroll.contentSize.width - scroll.layoutMeasurement.width
  if (offset <= 0) return 0
  return length <= 0 ? 100 : Math.min(100, (offset / length) * 100)
}

/** Reports each threshold once, at the end of the drag that reaches it. */
export function useScrollDepthTracking({
  thresholds = THRESHOLDS,
  eventName,
  post = {},
  isVertical = false,
}: {
  thresholds?: number[]
  eventName: AnalyticsEventName
  post?: object
  isVertical?: boolean
}) {
  const reported = useRef<number[]>([])

  function handleScrollEnd({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    try {
      const depth = scrollDepth(nativeEvent, isVertical)
      for (const threshold of thresholds) {
        if (depth < threshold || reported.current.includes(threshold)) continue
        reported.current.push(threshold)
        FirebaseAnalytics.logActivityByScrolling(eventName, {
          scroll_depth: `${threshold}%`,
          ...post,
        })
      }
    } catch (error) {
      logError('Error in handleScrollEnd:', error)
    }
  }

  function resetTrackedThresholds() {
    reported.current = []
  }

  return { handleScrollEnd, resetTrackedThresholds }
}
