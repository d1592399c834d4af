import type { BackEndApp } from './app'
import { createBackEnd } from './server'

/** Brings every request of the app under test to a back end, without a socket. */
export function connectApp(app: BackEndApp) {
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    return app.request(request.url, request)
  }
}

/** Gives the app under test a back end of its own, with its world to set up and to look at. */
export function connectBackEnd() {
  const backEnd = createBackEnd()
  connectApp(backEnd.app)
  return backEnd
}
