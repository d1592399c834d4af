import type * as phone from './location'

const FRESH_MS = 60_000
const PATIENCE_MS = 10_000

const DENIED = 1

/** The browser itself asks the customer, who may take their time. Fails when it cannot tell. */
const ask = (options: PositionOptions) =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, options),
  )

export const askForLocation: typeof phone.askForLocation = () =>
  ask({ timeout: 0, maximumAge: Infinity }).then(
    () => true,
    // Who allows it is told that the time is up, unless the browser knows the position already.
    ({ code }) => code > DENIED,
  )

export const findPosition: typeof phone.findPosition = () =>
  ask({ timeout: PATIENCE_MS, maximumAge: FRESH_MS }).then(
    ({ coords: { latitude, longitude } }) => ({ latitude, longitude }),
    () => undefined,
  )
