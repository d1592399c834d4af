import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useState } from 'react'

/**
 * How often somebody has been led to a screen since it was opened. Each time brings params of its own,
 * also when they say the same as before.
 */
export function useArrivals(params: object) {
  const [last, setLast] = useState({ params, count: 0 })
  if (last.params !== params) setLast({ params, count: last.count + 1 })
  return last.count
}

const noParams = {}

/** The same for a part that does not get the params of its screen. */
export const useArrivalsAtScreen = () =>
  useArrivals(useContext(NavigationRouteContext)?.params ?? noParams)
