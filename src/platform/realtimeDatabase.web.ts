import type { Database } from 'firebase/database'

import type * as phone from './realtimeDatabase'

type Sdk = typeof import('firebase/database')

/**
 * The SDK loads after this delay, when the first screen is there. Nothing on that screen waits for
 * the database.
 */
const SDK_AFTER_MS = 1000
const LONGEST_PAUSE_MS = 60_000

const pause = (delayMs: number) => new Promise((resume) => setTimeout(resume, delayMs))

/**
 * Loads the SDK, and tries again until it is there: otherwise nothing from the back office would
 * ever arrive. The pauses grow, since a new release may have taken the files away.
 */
async function loadSdk(afterMs = SDK_AFTER_MS): Promise<[typeof import('firebase/app'), Sdk]> {
  await pause(afterMs)
  const files = Promise.all([import('firebase/app'), import('firebase/database')])
  return files.catch(() => loadSdk(Math.min(2 * afterMs, LONGEST_PAUSE_MS)))
}

async function openDatabase(settings: phone.DatabaseSettings) {
  const [{ getApps, getApp, initializeApp }, sdk] = await loadSdk()
  const { databaseURL } = settings
  const isLocal = !databaseURL.startsWith('https:')
  // After a broken connection the SDK would change to polling, which the local back end lacks.
  if (isLocal) sdk.forceWebSockets()
  const options = isLocal ? { ...settings, databaseURL: 'https://local.firebaseio.com' } : settings
  const database = sdk.getDatabase(getApps().length > 0 ? getApp() : initializeApp(options))
  if (isLocal) {
    const { hostname, port } = new URL(databaseURL)
    sdk.connectDatabaseEmulator(database, hostname, Number(port || 80))
  }
  return { sdk, database }
}

const endOf = (sdk: Sdk, database: Database, path: string, which: 'first' | 'last') =>
  sdk.query(
    sdk.ref(database, path),
    sdk.orderByKey(),
    which === 'first' ? sdk.limitToFirst(1) : sdk.limitToLast(1),
  )

export const connectDatabase: typeof phone.connectDatabase = (settings) => {
  let opening: ReturnType<typeof openDatabase> | undefined

  /**
   * In tests there is no page and so no back end: nothing is sent or received unless a test sets
   * `location`.
   */
  async function withDatabase<Result>(
    ask: (sdk: Sdk, database: Database) => Result | Promise<Result>,
  ) {
    if (!globalThis.location) return new Promise<Result>(() => {})
    const { sdk, database } = await (opening ??= openDatabase(settings))
    return ask(sdk, database)
  }

  /** Starts to listen once the SDK has loaded, unless the listener was stopped before that. */
  function listenWith(start: (sdk: Sdk, database: Database) => (() => void)[]) {
    let isStopped = false
    let stops: (() => void)[] = []
    void withDatabase((sdk, database) => {
      if (!isStopped) stops = start(sdk, database)
    })
    return () => {
      isStopped = true
      stops.forEach((stop) => stop())
    }
  }

  return {
    listen: (path, listener) =>
      listenWith(({ onValue, ref }, database) => [
        onValue(ref(database, path), (snapshot) => listener(snapshot.val())),
      ]),
    listenToLast: (path, listener) =>
      listenWith((sdk, database) => [
        sdk.onValue(endOf(sdk, database, path, 'last'), (snapshot) => listener(snapshot.val())),
      ]),
    listenToChild: (path, which, listener) =>
      listenWith((sdk, database) => {
        const child = endOf(sdk, database, path, which)
        return [sdk.onChildAdded, sdk.onChildChanged].map((on) =>
          on(child, (snapshot) => listener(snapshot.val())),
        )
      }),
    set: (path, value) => withDatabase(({ set, ref }, database) => set(ref(database, path), value)),
    update: (path, values) =>
      withDatabase(({ update, ref }, database) => update(ref(database, path), values)),
    remove: (path) => withDatabase(({ remove, ref }, database) => remove(ref(database, path))),
  }
}
