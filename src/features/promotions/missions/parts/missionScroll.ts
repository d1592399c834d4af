import { useEffect, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

import { FirebaseAnalytics } from '../../../../engagement/analytics'
import { getClickEventPayload } from '../../../../engagement/payloads'

type ScrollEvent = NativeSyntheticEvent<Partial<NativeScrollEvent>>

/** How far a page has been scrolled down, as a whole percentage. */
export function getScrollPercentage({ nativeEvent }: ScrollEvent) {
  const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
  if (!contentOffset || !contentSize || !layoutMeasurement) return 0
  const scrollable = contentSize.height - layoutMeasurement.height
  const offset = Math.max(0, contentOffset.y)
  if (offset === 0 || scrollable < 0) return 0
  return Math.min(100, Math.floor((100 * offset) / scrollable))
}

/**
 * Reports to analytics how far the customer has scrolled the programme's page, rounded down to a
 * quarter. Every step deeper is reported, even within the same quarter.
 */
export function useMissionScrollReport() {
  const [deepest, setDeepest] = useState(0)
  useEffect(() => {
    FirebaseAnalytics.logScrollMissionPage(
      getClickEventPayload(
        {
          event_category: 'Scroll',
          event_label: 'Scroll on Mission Page',
          value: `${Math.floor(deepest / 25) * 25}%`,
        },
        { page: 'MissionProgram' },
      ),
    )
  }, [deepest])
  return (event: ScrollEvent) => setDeepest((known) => Math.max(known, getScrollPercentage(event)))
}
