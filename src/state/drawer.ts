/** Whether the account drawer is open. */
interface DrawerState {
  isOpen?: boolean
}

export function setDrawerState(data: DrawerState) {
  return { type: 'SET_DRAWER_STATE' as const, data }
}

export function drawer(
  state: DrawerState = {},
  action: ReturnType<typeof setDrawerState>,
): DrawerState {
  return action.type === 'SET_DRAWER_STATE' ? action.data : state
}

export const get_drawer = (state: { drawer?: DrawerState }): DrawerState => state.drawer ?? {}
