import { LocalActionTypes } from './actionTypes'

/** True while no request of the app is on its way. */
export function setLoadedApi(flag: boolean) {
  return { type: LocalActionTypes.IS_LOADED_API, data: flag }
}

export function loadedApi(state = true, action: ReturnType<typeof setLoadedApi>): boolean {
  return action.type === LocalActionTypes.IS_LOADED_API ? action.data : state
}
