import { record } from './recorder'
import type * as phone from './restart'

/**
 * Always false. It matters only for the link that started the app, and a page removes that link as
 * soon as it has read it.
 */
export const wasRestarted: typeof phone.wasRestarted = () => false

export const restartApp: typeof phone.restartApp = async () => {
  record('device', 'restartApp')
  globalThis.location?.reload()
}

/** Offline, the page stays: the browser would replace the app by an error page. */
export const loadNewRelease: typeof phone.loadNewRelease = async () => {
  const page = await fetch(globalThis.location.href, { cache: 'reload' })
  if (page.ok) globalThis.location.reload()
}
