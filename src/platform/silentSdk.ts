/** Stands in for an SDK when the build has no key for it: every call on it does nothing. */
export function silentSdk<Sdk extends object>(name: string): Sdk {
  console.info(`${name} is off: this build has no key for it.`)
  return new Proxy({} as Sdk, { get: () => () => {} })
}
