import type { NativeScrollEvent } from 'react-native'

type Scroll = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>

/** At most so many points of a page are still below what the customer sees. */
export const isNearEnd = (
  { contentOffset, contentSize, layoutMeasurement }: Scroll,
  points: number,
) => contentSize.height - layoutMeasurement.height - contentOffset.y <= points
