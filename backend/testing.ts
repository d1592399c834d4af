import type { BackEndApp } from './app'
import { createBackEnd } from './server'

/** Brings every request of the app under test to a back end, without a socket. */
export function connectApp(app: BackEndApp) {
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    const { signal } = request
    signal.throwIfAborted()
    // As a real one does, it ends when the app gives up, whatever the back end goes on doing.
    const givenUp = new Promise<never>((_, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason))
    })
    return Promise.race([app.request(request.url, request), givenUp])
  }
}

/** Gives the app under test a back end of its own, with its world to set up and to look at. */
export function connectBackEnd() {
  const backEnd = createBackEnd()
  connectApp(backEnd.app)
  return backEnd
}
