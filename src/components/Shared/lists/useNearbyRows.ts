import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { inOwnFrame } from './frameQueue'

interface Place {
  /** How far the customer has scrolled. */
  offset: number
  /** Size of the visible part, and of all that is drawn. */
  frame: number
  content: number
}

interface NearbyRowsOptions {
  /** How many to draw at once. */
  first: number
  /** How many to draw soon in any case. */
  atLeast?: number
  /**
   * True for the pieces of a whole page. They are drawn earlier, because most customers scroll on.
   */
  isPage?: boolean
}

/**
 * How many pieces of a page or row to draw; pieces that are drawn stay. One more is drawn whenever
 * less than one screen is left ahead of the customer, on a page less than two. Call `move` with
 * whatever has changed in `Place`.
 */
export function useNearbyRows(
  total: number,
  { first, atLeast = 0, isPage = false }: NearbyRowsOptions,
) {
  const [count, setCount] = useState(first)
  const place = useRef<Place>({ offset: 0, frame: 0, content: 0 })
  const asked = useRef(first)

  function move(change: Partial<Place>) {
    const { offset, frame, content } = Object.assign(place.current, change)
    const isNear = count < atLeast || content - offset - frame < (isPage ? 2 : 1) * frame
    if (!isNear || count >= total || asked.current > count) return
    asked.current = count + 1
    inOwnFrame(() => setCount(count + 1), isPage)
  }

  // A placeholder can be as large as the piece that replaces it. Then no size changes, and the list
  // does not call `move`.
  const goOn = useEffectEvent(() => move({}))
  useEffect(() => {
    if (count <= atLeast) goOn()
  }, [count, atLeast])

  return [count, move] as const
}
