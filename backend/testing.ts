import { createBackEnd } from './server'

/**
 * Gives the app under test a back end of its own, without a socket: every request that it sends
 * lands there. Returns it with its world, to set up and to look at.
 */
export function connectBackEnd() {
  const backEnd = createBackEnd()
  globalThis.fetch = async (input, init) => backEnd.app.request(new Request(input, init))
  return backEnd
}
