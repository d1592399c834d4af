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
  /** Hears the whole value now and after every change. Returns how to stop. */
  listen<Value>(path: string, listener: Listener<Value>): () => void
  /** Hears the first or last child by key now, when it changes and when another takes its place. */
  listenToChild<Value>(path: string, which: 'first' | 'last', listener: Listener<Value>): () => void
  set(path: string, value: unknown): Promise<void>
  update(path: string, values: object): Promise<void>
  remove(path: string): Promise<void>
}

type Database = ReturnType<typeof getDatabase>

/** The local back end has no certificate; it is what Firebase calls an emulator. */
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

  return {
    listen: (path, listener) => onValue(node(path), (snapshot) => listener(snapshot.val())),
    listenToChild(path, which, listener) {
      const limit = which === 'first' ? limitToFirst(1) : limitToLast(1)
      const child = query(node(path), orderByKey(), limit)
      const hear = (snapshot: DataSnapshot) => listener(snapshot.val())
      const stops = [onChildAdded(child, hear), onChildChanged(child, hear)]
      return () => stops.forEach((stop) => stop())
    },
    set: (path, value) => set(node(path), value),
    update: (path, values) => update(node(path), values),
    remove: (path) => remove(node(path)),
  }
}
