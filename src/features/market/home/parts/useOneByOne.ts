import { useEffect, useState } from 'react'

import { inOwnFrame } from '../../../../components/Shared/lists/frameQueue'

/**
 * How many of a few pieces to draw: some at once, the others one after the other, so that none of them
 * holds up a scrolling finger. Urgent are those without which a page does not go on.
 */
export function useOneByOne(total: number, first: number, isUrgent = false) {
  const [count, setCount] = useState(first)

  useEffect(() => {
    if (count < total) inOwnFrame(() => setCount(count + 1), isUrgent)
  }, [count, total, isUrgent])

  return Math.min(count, total)
}
