import type { BackEndApp } from './app'
import { dueSum, enterPayment, newId } from './payments'
import type { Customer } from './seed/customers'
import { createBackEnd } from './server'
import type { World } from './world'

/**
 * Keeps each request, and the one that it is a copy of, in memory until it is answered or aborted.
 * Node would otherwise collect them while a silent back end keeps the app waiting, and aborting the
 * request would have no effect.
 */
const onTheirWay = new Set<readonly unknown[]>()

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
    const onItsWay = [input, request]
    onTheirWay.add(onItsWay)
    return Promise.race([app.request(request.url, request), givenUp]).finally(() =>
      onTheirWay.delete(onItsWay),
    )
  }
}

/** Gives the app under test a back end of its own, with its world to set up and to look at. */
export function connectBackEnd() {
  const backEnd = createBackEnd()
  connectApp(backEnd.app)
  return backEnd
}

/** The customer has sent a transfer slip for all that is due. */
export const sendSlip = (world: World, customer: Customer) =>
  enterPayment(world, customer, {
    ...dueSum(world, customer),
    road: 'slip',
    transactionId: newId('slip'),
    status: 'pending',
  })
