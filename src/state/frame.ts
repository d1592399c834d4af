import { LocalActionTypes } from './actionTypes'

/** True while no request of the app is on its way. */
export function setLoadedApi(flag: boolean) {
  return { type: LocalActionTypes.IS_LOADED_API, data: flag }
}

export function loadedApi(state = true, action: ReturnType<typeof setLoadedApi>): boolean {
  return action.type === LocalActionTypes.IS_LOADED_API ? action.data : state
}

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

/** The push token of this device. */
interface FcmState {
  fcm?: string
}

export function setFcmState(data: FcmState) {
  return { type: 'SET_FCM_STATE' as const, data }
}

export function fcm(state: FcmState = {}, action: ReturnType<typeof setFcmState>): FcmState {
  return action.type === 'SET_FCM_STATE' ? action.data : state
}
