import type * as phone from './location'

const FRESH_MS = 60_000
const PATIENCE_MS = 10_000

const DENIED = 1

/**
 * Reads the position. The browser asks the customer for permission first, and waits for the answer
 * without a limit. Rejects when there is no position.
 */
const ask = (options: PositionOptions) =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  )

export const askForLocation: typeof phone.askForLocation = () =>
  ask({ timeout: 0, maximumAge: Infinity }).then(
    () => true,
    // `timeout: 0` ends in a timeout also when the customer has agreed, unless the browser knows
    // the position already. Only `DENIED` is a refusal.
    ({ code }) => code > DENIED,
  )

export const findPosition: typeof phone.findPosition = () =>
  ask({ timeout: PATIENCE_MS, maximumAge: FRESH_MS }).then(
    ({ coords: { latitude, longitude } }) => ({ latitude, longitude }),
    () => undefined,
  )
