/** The route on the screen and the one before it. */
export interface NavState {
  routeName?: string
  lastRouteName?: string
}

export function setNavigation(data: NavState) {
  return { type: 'SET_ROUTE_NAME' as const, data }
}

export function nav(state: NavState = {}, action: ReturnType<typeof setNavigation>): NavState {
  return action.type === 'SET_ROUTE_NAME' ? action.data : state
}
