import type { PageName } from '../core/routes'

/** The route on the screen and the one before it. */
export interface NavState {
  routeName?: PageName
  lastRouteName?: PageName
}

export function setNavigation(data: NavState) {
  return { type: 'SET_ROUTE_NAME' as const, data }
}

export function nav(state: NavState = {}, action: ReturnType<typeof setNavigation>): NavState {
  return action.type === 'SET_ROUTE_NAME' ? action.data : state
}
