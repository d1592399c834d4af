import { initialState } from './initialState'
import { get, operations, type Unspecified } from './operation'

/** The configuration that the base API serves; the app's flags come from core/remoteConfig. */
export const remote = operations(
  { config: { type: 'REMOTE_CONFIG', send: get<void, Unspecified> } },
  initialState.remote,
)

export const { configAction, resetConfigAction } = remote.actions
export const { configSaga, watchConfigSaga } = remote.sagas

export const remoteSagas = remote.watchers()
