import { randomUUID } from 'node:crypto'

import type { NotificationMessage } from '../src/core/NotificationMessageService'
import type { Language } from './app'
import { inboxPath, type Device } from './devices'
import type { AppState, Push } from './pushService'
import type { World } from './world'

export interface PushOrder {
  /** The customer whose devices get the push. Not needed with a `topic`, whose followers get it. */
  userId?: number
  topic?: string
  found?: AppState
  /** The text of the push. Without a notice, the push has only the order's `data`. */
  notice?: keyof typeof notices
  /** Whom the notice is for, if not for `userId`. */
  toUserId?: number
  data?: Record<string, string>
}

const notices = {
  payment: {
    mode: '1',
    th: { title: 'ถึงกำหนดชำระเงิน', body: 'แตะเพื่อดูยอดที่ต้องชำระ' },
    en: { title: 'A payment is due', body: 'Tap to see what there is to pay.' },
  },
  order: {
    mode: '4',
    th: { title: 'ยืนยันคำสั่งซื้อแล้ว', body: 'เรากำลังเตรียมสินค้าให้คุณ' },
    en: { title: 'Order confirmed', body: 'We are getting your goods ready.' },
  },
  delivery: {
    mode: '4',
    th: { title: 'ส่งสินค้าแล้ว', body: 'สินค้าของคุณถึงที่หมายแล้ว' },
    en: { title: 'Order delivered', body: 'Your goods have arrived.' },
  },
}

/** Sends a push and names the devices that get it. */
export function sendPush(world: World, order: PushOrder) {
  const followers = order.topic ? world.pushService.followersOf(order.topic) : []
  const devices = [...world.devices.values()].filter(({ customers, pushToken = '' }) =>
    order.topic ? followers.includes(pushToken) : customers.has(Number(order.userId)),
  )
  for (const device of devices) {
    const push = pushFor(world, device, order)
    world.pushService.deliver(device.pushToken ?? '', order.found ?? 'front', push)
  }
  return devices.map(({ id }) => id)
}

function pushFor(world: World, device: Device, order: PushOrder): Push {
  const { notice, toUserId = order.userId, data = {} } = order
  const messageId = randomUUID()
  if (!notice) return { messageId, notification: { title: '', body: '' }, data }

  const { mode, ...words } = notices[notice]
  const content: Record<string, string> = {
    ...words[device.language],
    notification_mode: mode,
    is_private: 'true',
    to_user_id: String(toUserId),
  }
  if (notice === 'payment') content.firebase_model = putIntoInbox(world, device, words, toUserId)
  return { messageId, notification: words[device.language], data: { ...content, ...data } }
}

/** Puts the notice into the device's inbox as well, and returns that record for the push. */
function putIntoInbox(
  world: World,
  device: Device,
  { th, en }: Record<Language, { title: string; body: string }>,
  userId = 0,
) {
  const fb_id = randomUUID()
  const message = {
    fb_id,
    notification_group_id: 1,
    notification_type_id: 4,
    user_id: userId,
    created_date: world.now(),
    is_read: false,
    title_th: th.title,
    title_en: en.title,
    body_th: th.body,
    body_en: en.body,
  } satisfies NotificationMessage
  world.database.set(`${inboxPath(device.id)}/${fb_id}`, message)
  return JSON.stringify(message)
}
