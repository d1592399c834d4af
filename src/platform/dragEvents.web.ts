import { useEffect, useRef } from 'react'

import type { DragHandlers, ScrollHandler } from './dragEvents'

export type { DragHandlers, ScrollHandler }

const STILL_AFTER_MS = 150

/**
 * A browser tells only that a list scrolls. Here a drag begins where the list last stood still and
 * ends when it stands still again.
 */
export function useDragEvents(handlers: DragHandlers): DragHandlers {
  const latest = useRef(handlers)
  const restingPlace = useRef({ x: 0, y: 0 })
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  useEffect(() => {
    latest.current = handlers
  })
  useEffect(() => () => clearTimeout(timer.current), [])

  const onScroll: ScrollHandler = (event) => {
    latest.current.onScroll?.(event)
    const { x, y } = event.nativeEvent.contentOffset
    const at = (contentOffset: { x: number; y: number }) => ({
      ...event,
      nativeEvent: { ...event.nativeEvent, contentOffset },
    })
    if (timer.current === undefined) latest.current.onScrollBeginDrag?.(at(restingPlace.current))
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      timer.current = undefined
      restingPlace.current = { x, y }
      latest.current.onScrollEndDrag?.(at({ x, y }))
    }, STILL_AFTER_MS)
  }

  return { onScroll }
}
