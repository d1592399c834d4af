import type { BackEndApp } from './app'
import { createBackEnd } from './server'

/** Brings every request of the app under test to a back end, without a socket. */
export function connectApp(app: BackEndApp) {
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    const { signal } = request
    signal.throwIfAborted()
    // Like a real `fetch`, this one rejects when the app aborts the request, even if the back end
    // goes on.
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
