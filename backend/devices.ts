import type { MiddlewareHandler } from 'hono'

import type { BackEndApp, BackEndContext, BackEndEnv, Language } from './app'
import { baseOperations, success } from './baseApi'
import { newDeviceInbox } from './seed/deviceInbox'
import type { World } from './world'

/** A phone or browser that has the app. */
export interface Device {
  id: string
  /** The language of the app on this device. */
  language: Language
  /** The device's token at the push service; missing until the app has sent it. */
  pushToken?: string
  /**
   * The ids of the customers whose notices the device gets: the signed-in one and the saved
   * accounts.
   */
  customers: Set<number>
}

/**
 * Registers the device that a request names in its `unique_id` header. A new device finds alerts
 * and offers in its inbox.
 */
export function welcomeDevices(world: World): MiddlewareHandler<BackEndEnv> {
  return async (c, next) => {
    const id = c.req.header('unique_id')
    if (id && !world.devices.has(id)) {
      world.devices.set(id, { id, language: 'th', customers: new Set() })
      world.database.set(inboxPath(id), newDeviceInbox(world.now()))
    }
    const device = deviceOf(world, c)
    // Web pages have their language in the address, so their requests may lack this header.
    if (device && c.req.header('lang_id')) device.language = c.get('language')
    await next()
  }
}

export const inboxPath = (deviceId: string) => `/notifications/${deviceId}/messages`

export const deviceOf = (world: World, c: BackEndContext) =>
  world.devices.get(c.req.header('unique_id') ?? '')

export function deviceRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'POST Notification/NewRegister': ({ c, values }) => {
      const device = deviceOf(world, c)
      if (device && values.token) {
        const users = (values.users ?? []) as { user_id: number }[]
        const ids = [...users.map(({ user_id }) => user_id), Number(values.user_id)]
        device.pushToken = String(values.token)
        device.customers = new Set(ids.filter((id) => id > 0))
      }
      return success()
    },
    /** Takes one customer off the device, or all. */
    'POST Notification/UnRegister': ({ c, values }) => {
      const customers = deviceOf(world, c)?.customers
      if (values.user_id) customers?.delete(Number(values.user_id))
      else customers?.clear()
      return success()
    },
  })

  app.post('/push-service/:token/topics/:topic', (c) => {
    world.pushService.follow(c.req.param('token'), c.req.param('topic'))
    return c.json({})
  })
  app.delete('/push-service/:token/topics/:topic', (c) => {
    world.pushService.unfollow(c.req.param('token'), c.req.param('topic'))
    return c.json({})
  })
}
