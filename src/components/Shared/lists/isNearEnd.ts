import type { NativeScrollEvent } from 'react-native'

type Scroll = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>

/** True when at most `points` of a page are left below the visible part. */
export const isNearEnd = (
  { contentOffset, contentSize, layoutMeasurement }: Scroll,
  points: number,
) => contentSize.height - layoutMeasurement.height - contentOffset.y <= points
