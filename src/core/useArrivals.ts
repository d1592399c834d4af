import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useState } from 'react'

/**
 * Counts how often the app has navigated to a screen that was open already. Each time the screen
 * gets a new `params` object, even with the same values.
 */
export function useArrivals(params: object) {
  const [last, setLast] = useState({ params, count: 0 })
  if (last.params !== params) setLast({ params, count: last.count + 1 })
  return last.count
}

const noParams = {}

/** `useArrivals` for a component that does not get the params of its screen. */
export const useArrivalsAtScreen = () =>
  useArrivals(useContext(NavigationRouteContext)?.params ?? noParams)
