import { useEffect, useState } from 'react'

import { inOwnFrame } from '../../../../components/Shared/lists/frameQueue'

/**
 * How many of a short row's pieces to draw: a few at once, the others one after the other, so that
 * none of them holds up a scrolling finger.
 */
export function useOneByOne(total: number, first: number) {
  const [count, setCount] = useState(first)

  useEffect(() => {
    if (count < total) inOwnFrame(() => setCount(count + 1))
  }, [count, total])

  return Math.min(count, total)
}
