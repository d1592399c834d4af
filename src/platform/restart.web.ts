import type * as phone from './restart'
import { record } from './recorder'

export const restartApp: typeof phone.restartApp = async () => {
  record('device', 'restartApp')
  globalThis.location?.reload()
}
