import { useState } from 'react'

/**
 * How often somebody has been led to a screen since it was opened. Each time brings params of its own,
 * also when they say the same as before.
 */
export function useArrivals(params: object) {
  const [last, setLast] = useState({ params, count: 0 })
  if (last.params !== params) setLast({ params, count: last.count + 1 })
  return last.count
}
