import { useRef, useState } from 'react'

import { inOwnFrame } from './frameQueue'

interface Place {
  /** How far the customer has scrolled. */
  offset: number
  /** Size of the visible part, and of all that is drawn. */
  frame: number
  content: number
}

/**
 * For a page or row whose pieces stay once they are drawn: how many of them to draw. There is one
 * more whenever the customer has less than a screen ahead. Report to `move` whatever changed.
 */
export function useNearbyRows(total: number, first = 2) {
  const [count, setCount] = useState(first)
  const place = useRef<Place>({ offset: 0, frame: 0, content: 0 })
  const asked = useRef(first)

  function move(change: Partial<Place>) {
    const { offset, frame, content } = Object.assign(place.current, change)
    const isNear = content - offset - frame < frame
    if (!isNear || count >= total || asked.current > count) return
    asked.current = count + 1
    inOwnFrame(() => setCount(count + 1))
  }

  return [count, move] as const
}
