import { useEffect, useState } from 'react'

import { inOwnFrame } from '../../../../components/Shared/lists/frameQueue'

/**
 * The number of pieces to draw: `first` at once, the others one after the other, so that drawing
 * them does not disturb scrolling. Urgent pieces come before those of other lists.
 */
export function useOneByOne(total: number, first: number, isUrgent = false) {
  const [count, setCount] = useState(first)

  useEffect(() => {
    if (count < total) inOwnFrame(() => setCount(count + 1), isUrgent)
  }, [count, total, isUrgent])

  return Math.min(count, total)
}
