import { startTransition, useRef, useState } from 'react'

interface Place {
  /** How far the customer has scrolled. */
  offset: number
  /** Size of the visible part, and of all that is drawn. */
  frame: number
  content: number
}

/**
 * How many pieces of a page to draw; pieces that are drawn stay. One more is drawn whenever less
 * than two screens are left ahead of the customer. Call `move` with whatever has changed in
 * `Place`.
 */
export function useNearbyRows(total: number, first: number) {
  const [count, setCount] = useState(first)
  const place = useRef<Place>({ offset: 0, frame: 0, content: 0 })
  const asked = useRef(first)

  function move(change: Partial<Place>) {
    const { offset, frame, content } = Object.assign(place.current, change)
    const isNear = content - offset - frame < 2 * frame
    if (!isNear || count >= total || asked.current > count) return
    asked.current = count + 1
    startTransition(() => setCount(count + 1))
  }

  return [count, move] as const
}
