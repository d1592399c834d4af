import { useScrollDepthTracking } from '../../../../engagement/scrollDepth'
import { useSwipeReport } from '../../../catalogue/useSwipePostList'
import type { PostTrackingContext } from '../../posts'

/** For a row that scrolls sideways: reports the first swipe, and how far the customer scrolls. */
export function useTrackedRow(
  post: PostTrackingContext | undefined,
  onSwiped: (isForward: boolean) => void,
) {
  const { handleScrollEnd } = useScrollDepthTracking({ eventName: 'select_slide', post })
  return useSwipeReport({ onSwiped, onScrollEndDrag: handleScrollEnd })
}
