/** In the browser and in tests the outside services are not called: their calls are kept here. */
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

/** Stands in for an SDK object: whatever is called on it goes into the log. */
export const recording = <Sdk extends object>(service: string) =>
  new Proxy({} as Sdk, {
    get:
      (_, call) =>
      (...args: unknown[]) =>
        record(service, String(call), ...args),
  })

// A person opens the log by typing recordedCalls() into the browser's console.
Object.assign(globalThis, { recordedCalls })
