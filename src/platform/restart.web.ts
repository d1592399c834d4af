import { record } from './recorder'
import type * as phone from './restart'

/** A page forgets its link as soon as it has read it, so no run needs to know. */
export const wasRestarted: typeof phone.wasRestarted = () => false

export const restartApp: typeof phone.restartApp = async () => {
  record('device', 'restartApp')
  globalThis.location?.reload()
}
