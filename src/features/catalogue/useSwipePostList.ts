import { useEffect, useEffectEvent, useState } from 'react'

import { useDragEvents, type ScrollHandler } from '../../platform/dragEvents'

interface Point {
  x: number | null
  y: number | null
}

type SwipeDirection = '' | 'left' | 'right'

interface Swipe {
  start: Point
  end: Point
  direction: SwipeDirection
  isSettled: boolean
}

const nowhere: Point = { x: null, y: null }

/** The first complete drag sets the direction for good, even if the list did not move. */
function settle(swipe: Swipe): Swipe {
  const { start, end } = swipe
  if (swipe.isSettled || start.x === null || start.y === null) return swipe
  if (end.x === null || end.y === null) return swipe
  const direction = end.x > start.x ? 'right' : end.x < start.x ? 'left' : ''
  return { ...swipe, direction, isSettled: true }
}

/**
 * The direction of the first swipe of a horizontal list, as [direction, set start point, set end
 * point].
 */
export function useSwipePostList() {
  const [swipe, setSwipe] = useState<Swipe>({
    start: nowhere,
    end: nowhere,
    direction: '',
    isSettled: false,
  })
  const setStart = (start: Point) => setSwipe((current) => settle({ ...current, start }))
  const setEnd = (end: Point) => setSwipe((current) => settle({ ...current, end }))
  return [swipe.direction, setStart, setEnd] as const
}

interface SwipeHandlers {
  /** Called once, at the first swipe; `isForward` is true when it was towards later items. */
  onSwiped: (isForward: boolean) => void
  onScrollEndDrag?: ScrollHandler
}

/** The handlers that a horizontal list needs to report its first swipe. */
export function useSwipeReport({ onSwiped, onScrollEndDrag }: SwipeHandlers) {
  const [direction, setStart, setEnd] = useSwipePostList()
  const report = useEffectEvent(onSwiped)

  useEffect(() => {
    if (direction) report(direction === 'right')
  }, [direction])

  return useDragEvents({
    onScrollBeginDrag: ({ nativeEvent }) => {
      setEnd(nowhere)
      setStart(nativeEvent.contentOffset)
    },
    onScrollEndDrag: (event) => {
      setEnd(event.nativeEvent.contentOffset)
      onScrollEndDrag?.(event)
    },
  })
}
