import { getApp } from '@react-native-firebase/app'
import {
  connectDatabaseEmulator,
  getDatabase,
  limitToFirst,
  limitToLast,
  onChildAdded,
  onChildChanged,
  onValue,
  orderByKey,
  query,
  ref,
  remove,
  set,
  update,
  type DataSnapshot,
} from '@react-native-firebase/database'

export interface DatabaseSettings {
  apiKey: string
  authDomain: string
  databaseURL: string
  projectId: string
  storageBucket: string
  messagingSenderId: string
}

/** The back office and the app agree on what each node holds, so the caller names the type. */
type Listener<Value> = (value: Value) => void

/** One connection to the database that the back office shares with the app. */
interface RealtimeDatabase {
  /**
   * Calls the listener with the whole value, now and after every change. Returns a function that
   * stops it.
   */
  listen<Value>(path: string, listener: Listener<Value>): () => void
  /** Like `listen`, but the value contains only the last child by key. */
  listenToLast<Value>(path: string, listener: Listener<Value>): () => void
  /**
   * Calls the listener with the first or last child by key: now, when this child changes, and when
   * another one takes its place. Returns a function that stops it.
   */
  listenToChild<Value>(path: string, which: 'first' | 'last', listener: Listener<Value>): () => void
  set(path: string, value: unknown): Promise<void>
  update(path: string, values: object): Promise<void>
  remove(path: string): Promise<void>
}

type Database = ReturnType<typeof getDatabase>

/** An address without "https:" is the local back end, which Firebase treats as an emulator. */
function openDatabase({ databaseURL }: DatabaseSettings): Database {
  if (databaseURL.startsWith('https:')) return getDatabase(getApp(), databaseURL)
  const { hostname, port } = new URL(databaseURL)
  const database = getDatabase(getApp())
  connectDatabaseEmulator(database, hostname, Number(port || 80))
  return database
}

export function connectDatabase(settings: DatabaseSettings): RealtimeDatabase {
  let database: Database | undefined
  const node = (path: string) => ref((database ??= openDatabase(settings)), path)
  const endOf = (path: string, which: 'first' | 'last') =>
    query(node(path), orderByKey(), which === 'first' ? limitToFirst(1) : limitToLast(1))

  return {
    listen: (path, listener) => onValue(node(path), (snapshot) => listener(snapshot.val())),
    listenToLast: (path, listener) =>
      onValue(endOf(path, 'last'), (snapshot) => listener(snapshot.val())),
    listenToChild(path, which, listener) {
      const child = endOf(path, which)
      const hear = (snapshot: DataSnapshot) => listener(snapshot.val())
      const stops = [onChildAdded(child, hear), onChildChanged(child, hear)]
      return () => stops.forEach((stop) => stop())
    },
    set: (path, value) => set(node(path), value),
    update: (path, values) => update(node(path), values),
    remove: (path) => remove(node(path)),
  }
}
