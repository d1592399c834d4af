import { call, put, type Effect } from 'redux-saga/effects'

import { logError } from '../core/log'
import { getSettingStorage, setSettingStorage } from '../core/session'
import { LocalActionTypes } from './actionTypes'
import { initialState } from './initialState'
import { watch } from './operation'

/** The settings that the customer has chosen on this device. */
export interface Settings {
  /** "th" or "en"; nothing until the start-up has read the device. */
  langId?: string
}

/** Changes one setting, in the store and on the device. */
export function updateSetting<Name extends keyof Settings>(name: Name, value: Settings[Name]) {
  return { type: LocalActionTypes.UPDATE_SETTING_REQUEST, name, value }
}

/** Reads the settings back from the device. */
export function getSetting() {
  return { type: LocalActionTypes.GET_SETTING_REQUEST }
}

export function* updateSettingSaga({
  name,
  value,
}: ReturnType<typeof updateSetting>): Generator<Effect, void> {
  yield put({ type: LocalActionTypes.UPDATE_SETTING_SUCCESS, name, value })
}

export function* getSettingSaga(): Generator<Effect, void, Settings> {
  const data = yield call(readSettings)
  yield put({ type: LocalActionTypes.GET_SETTING_SUCCESS, data })
}

async function readSettings(): Promise<Settings> {
  try {
    return await getSettingStorage()
  } catch (error) {
    logError('getSetting', error)
    return { langId: 'th' }
  }
}

export const watchUpdateSettingSaga = watch(
  LocalActionTypes.UPDATE_SETTING_REQUEST,
  updateSettingSaga,
)
export const watchGetSettingSaga = watch(LocalActionTypes.GET_SETTING_REQUEST, getSettingSaga)

export const settingSagas = [watchUpdateSettingSaga, watchGetSettingSaga]

type SettingsAction =
  | {
      type: typeof LocalActionTypes.UPDATE_SETTING_SUCCESS
      name: keyof Settings
      value: Settings[keyof Settings]
    }
  | { type: typeof LocalActionTypes.GET_SETTING_SUCCESS; data: Settings }

export function settingsReducer(
  state: Settings = initialState.settings,
  action: SettingsAction,
): Settings {
  switch (action.type) {
    case LocalActionTypes.UPDATE_SETTING_SUCCESS: {
      const settings = { ...state, [action.name]: action.value }
      setSettingStorage(settings)
      return settings
    }
    case LocalActionTypes.GET_SETTING_SUCCESS:
      return action.data
    default:
      return state
  }
}
