/** A call to an outside service. Browsers and tests record these calls here and don't send them. */
type RecordedCall = { service: string; call: string; args: unknown[] }

const KEPT = 1000
let calls: RecordedCall[] = []

export function record(service: string, call: string, ...args: unknown[]) {
  calls = [...calls.slice(1 - KEPT), { service, call, args }]
}

/** All calls in their order, or those of one service. */
export const recordedCalls = (service?: string): readonly RecordedCall[] =>
  service ? calls.filter((entry) => entry.service === service) : calls

export function forgetRecordedCalls() {
  calls = []
}

/** Stands in for an SDK object: every call on it is recorded. */
export const recording = <Sdk extends object>(service: string) =>
  new Proxy({} as Sdk, {
    get:
      (_, call) =>
      (...args: unknown[]) =>
        record(service, String(call), ...args),
  })

// To read the recorded calls, type `recordedCalls()` into the browser's console.
Object.assign(globalThis, { recordedCalls })
