/** @jest-environment node */
import { deleteApp, getApp } from 'firebase/app'
import { getDatabase, goOffline } from 'firebase/database'

import { startBackEnd, type BackEnd } from '../../backend/server'
import { getDeviceInfo } from './device'

let backEnd: BackEnd
let database: BackEnd['world']['database']
let app: typeof import('./realtimeDatabase') & typeof import('./NotificationMessageService')

beforeAll(async () => {
  backEnd = await startBackEnd()
  database = backEnd.world.database
  process.env.EXPO_PUBLIC_BACK_END = backEnd.url
  Object.assign(globalThis, { location: { origin: backEnd.url, hash: '' } })
  app = { ...require('./realtimeDatabase'), ...require('./NotificationMessageService') }
})

afterAll(async () => {
  goOffline(getDatabase(getApp()))
  await deleteApp(getApp())
  await backEnd.close()
})

/** Waits until a node of the back office's database holds a value. */
const written = (path: string, value: unknown) =>
  new Promise<void>((resolve) => {
    const look = () => {
      if (JSON.stringify(database.get(path)) !== JSON.stringify(value)) return
      stop()
      resolve()
    }
    const stop = database.listen(path, look)
    look()
  })

/** A listener and the next values that it hears. */
function listener() {
  const heard: unknown[][] = []
  let wake = () => {}
  const hear = (...values: unknown[]) => {
    heard.push(values)
    wake()
  }
  const next = async () => {
    while (heard.length === 0) await new Promise<void>((resolve) => (wake = resolve))
    return heard.shift() ?? []
  }
  return { hear, next, heard }
}

it('restarts once for one request of the back office', async () => {
  const { RealtimeDatabaseService } = app
  database.set('/update/102/force_restart', 1)
  const trigger = listener()
  RealtimeDatabaseService.setUserId(102)
  RealtimeDatabaseService.loadTrigger(trigger.hear)
  // Another customer signs in before the request arrives. It is still reset at the first customer's
  // node.
  RealtimeDatabaseService.setUserId(103)

  const [value, takenBack] = await trigger.next()
  expect(value).toBe(1)
  await takenBack
  expect(database.get('/update')).toEqual({ 102: { force_restart: false } })
})

it('tells the back office which screen is open, once `loadMessages` listens', async () => {
  const { RealtimeDatabaseService } = app
  RealtimeDatabaseService.setUserId(102)
  RealtimeDatabaseService.updateScreen({ routeName: 'Login' })
  RealtimeDatabaseService.loadMessages(() => {})
  RealtimeDatabaseService.updateScreen({ routeName: 'Market' })
  await written('/app/android/102/last_screen/routeName', 'Market')
  await written('/app/android/102/device_info/uniqueID', getDeviceInfo().uniqueID)

  database.set('/app/android/102/device_info', 'seen')
  RealtimeDatabaseService.updateScreen({ routeName: 'Cart', lastRouteName: 'Market' })
  await written('/app/android/102/last_screen/routeName', 'Cart')
  expect(database.get('/app/android/102/device_info')).toBe('seen')
})

it('has one listener for a node: the last one', async () => {
  const { RealtimeDatabaseService } = app
  database.set('/slips/102', { 1: 2, 2: 1 })
  const [root, screen] = [listener(), listener()]
  RealtimeDatabaseService.setUserId(102)
  RealtimeDatabaseService.loadSlipGlobal(root.hear)
  expect(await root.next()).toEqual([1])
  RealtimeDatabaseService.loadSlip(screen.hear)
  expect(await screen.next()).toEqual([1])

  database.set('/slips/102/2', 3)
  expect(await screen.next()).toEqual([3])
  RealtimeDatabaseService.closeSlip()
  database.set('/slips/102/2', 2)

  const payment = listener()
  database.set('/payment_2c2p/102/T1', { a: 'PENDING', b: 'other' })
  RealtimeDatabaseService.load2c2pPayment('T1', payment.hear)
  expect(await payment.next()).toEqual(['PENDING'])
  expect([...root.heard, ...screen.heard]).toEqual([])
})

it('hears the last payment by bank app, and when there is none', async () => {
  const { RealtimeDatabaseService } = app
  const node = '/payplus/102'
  database.set(node, { payment: { status: 4 }, earlier: { status: 5 }, 10: { status: 6 } })
  const payment = listener()
  RealtimeDatabaseService.setUserId(102)
  RealtimeDatabaseService.loadPayplus(payment.hear)
  expect(await payment.next()).toEqual([{ status: 4 }])

  RealtimeDatabaseService.ackPayplus({ status: 6 })
  expect(await payment.next()).toEqual([{ status: 6 }])
  await written(`${node}/payment`, { status: 6 })
  // An earlier one says nothing about the last.
  database.set(`${node}/earlier`, { status: 4 })
  database.set(`${node}/payment`, null)
  expect(await payment.next()).toEqual([{ status: 4 }])
  database.set(node, null)
  expect(await payment.next()).toEqual([null])
  database.set(`${node}/1`, { status: 4 })
  expect(await payment.next()).toEqual([{ status: 4 }])
})

it('marks and deletes single messages of the inbox, never all of them', async () => {
  const { NotificationMessageService } = app
  const inbox = `/notifications/${getDeviceInfo().uniqueID}`
  const messages = listener()
  database.set(`${inbox}/messages`, { m1: { is_read: false }, m2: { is_read: false } })
  NotificationMessageService.getNotificationMessages(messages.hear)
  expect(await messages.next()).toMatchObject([{ messages: { m2: { is_read: false } } }])

  for (const _id of [undefined, '', '/', 'm1/is_read', 'm.1']) {
    NotificationMessageService.deleteMessage({ _id })
    NotificationMessageService.markAsRead({ _id })
  }
  NotificationMessageService.markAsReadRemote({ fb_id: 'm2' })
  await written(`${inbox}/messages`, { m1: { is_read: false }, m2: { is_read: true } })
  NotificationMessageService.deleteMessage({ _id: 'm1' })
  await written(`${inbox}/messages`, { m2: { is_read: true } })
})

it('adds to what the back office knows of an abandoned cart', async () => {
  const { CustomNotificationService } = require('../engagement/CustomNotificationService')
  const cart = `/custom_notifications/carts/${getDeviceInfo().uniqueID}`
  database.set(cart, { coupon: 'A' })
  await CustomNotificationService.addToCartEvent({ lines: 2 })
  expect(database.get(cart)).toMatchObject({ coupon: 'A', lines: 2, lang_id: 'th' })
})
