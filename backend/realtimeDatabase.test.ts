/** @jest-environment node */
import { deleteApp, initializeApp } from 'firebase/app'
import {
  connectDatabaseEmulator,
  getDatabase,
  goOffline,
  limitToLast,
  onChildAdded,
  onChildChanged,
  onValue,
  orderByKey,
  query,
  ref,
  set,
  update,
} from 'firebase/database'

import { startBackEnd, type BackEnd } from './server'

let backEnd: BackEnd
let app: ReturnType<typeof initializeApp>
let database: ReturnType<typeof getDatabase>

beforeEach(async () => {
  backEnd = await startBackEnd()
  app = initializeApp({ databaseURL: 'https://morvella-local.firebaseio.com' }, backEnd.url)
  database = getDatabase(app)
  connectDatabaseEmulator(database, 'localhost', Number(new URL(backEnd.url).port))
})

afterEach(async () => {
  goOffline(database)
  await deleteApp(app)
  await backEnd.close()
})

/** Collects the values that a database listener gets. `heard(2)` waits until there are two. */
function listener() {
  const heard: unknown[] = []
  let onHeard = () => {}
  return {
    hear: (snapshot: { val: () => unknown }) => {
      heard.push(snapshot.val())
      onHeard()
    },
    heard: (count: number) =>
      new Promise<unknown[]>((resolve) => {
        onHeard = () => heard.length >= count && resolve([...heard])
        onHeard()
      }),
  }
}

it('delivers a node at once and on every change of the back office', async () => {
  const flag = listener()
  onValue(ref(database, '/maintenanceFlag/data'), flag.hear)
  expect(await flag.heard(1)).toEqual([{ isMaintenance: false }])

  backEnd.world.database.set('/maintenanceFlag/data/isMaintenance', true)
  expect(await flag.heard(2)).toContainEqual({ isMaintenance: true })
})

it('delivers the last child only, also when it changes or another one follows', async () => {
  backEnd.world.database.set('/slips/102', { 9: 1, 10: 2 })
  const added = listener()
  const changed = listener()
  const last = query(ref(database, '/slips/102'), orderByKey(), limitToLast(1))
  onChildAdded(last, added.hear)
  onChildChanged(last, changed.hear)
  expect(await added.heard(1)).toEqual([2])

  backEnd.world.database.set('/slips/102/10', 3)
  expect(await changed.heard(1)).toEqual([3])
  backEnd.world.database.set('/slips/102/11', 1)
  expect(await added.heard(2)).toEqual([2, 1])
})

it('keeps what the app writes, also a message that comes in pieces', async () => {
  const long = 'x'.repeat(40_000)
  await set(ref(database, '/app/android/102'), { last_screen: { routeName: long } })
  await update(ref(database, '/app/android/102'), { device_info: { os: 'android' } })
  expect(backEnd.world.database.get('/app/android/102')).toEqual({
    last_screen: { routeName: long },
    device_info: { os: 'android' },
  })
  await set(ref(database, '/app/android/102'), null)
  expect(backEnd.world.database.get('/app')).toBeNull()
})
