import { startTransition, useRef, useState } from 'react'

/** So many screens below the visible one are drawn ahead. */
const SCREENS_AHEAD = 1

interface Place {
  offset: number
  frame: number
  content: number
}

/**
 * For a long page whose rows stay once they are drawn: how many of them to draw. There is one more
 * whenever the customer has less than a screen ahead. Report to `move` whatever changed.
 */
export function useNearbyRows(total: number, first = 2) {
  const [count, setCount] = useState(first)
  const place = useRef<Place>({ offset: 0, frame: 0, content: 0 })

  function move(change: Partial<Place> = {}) {
    const { offset, frame, content } = Object.assign(place.current, change)
    const isNear = content - offset - frame < SCREENS_AHEAD * frame
    if (isNear && count < total) startTransition(() => setCount(count + 1))
  }

  return [count, move] as const
}
