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
  /** The pieces lie one below the other on a page, and most customers go on to the next. */
  isPage?: boolean
}

/**
 * For a page or row whose pieces stay once they are drawn: how many of them to draw. There is one
 * more whenever the customer has less than a screen ahead, on a page two. Report to `move` whatever
 * changed.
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

  // What stands in for a piece may be as wide, and then no change of size is told.
  const goOn = useEffectEvent(() => move({}))
  useEffect(() => {
    if (count <= atLeast) goOn()
  }, [count, atLeast])

  return [count, move] as const
}
