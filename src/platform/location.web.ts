import type * as phone from './location'
import { positionOf } from './position'

const FRESH_MS = 60_000
const PATIENCE_MS = 10_000

const DENIED = 1

/** Resolves to false after a while: in a browser, customers can ignore the question. */
const noAnswer = () =>
  new Promise<boolean>((resolve) => setTimeout(() => resolve(false), PATIENCE_MS))

/**
 * Reads the position. The browser asks the customer for permission first, and waits for the answer
 * without a limit. Rejects when there is no position.
 */
const ask = (options: PositionOptions) =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  )

export const askForLocation: typeof phone.askForLocation = () => {
  const answer = ask({ timeout: 0, maximumAge: Infinity }).then(
    () => true,
    // `timeout: 0` ends in a timeout also when the customer has agreed, unless the browser knows
    // the position already. Only `DENIED` is a refusal.
    ({ code }) => code > DENIED,
  )
  return Promise.race([answer, noAnswer()])
}

export const findPosition: typeof phone.findPosition = () =>
  ask({ timeout: PATIENCE_MS, maximumAge: FRESH_MS }).then(
    ({ coords }) => positionOf(coords),
    () => undefined,
  )
