import type { MiddlewareHandler } from 'hono'
import type { BackEndEnv } from './app'
import { newDeviceInbox } from './seed/deviceInbox'
import type { World } from './world'

export const inboxPath = (deviceId: string) => `/notifications/${deviceId}/messages`

/** Every request names its device. One that is new to us finds alerts and offers in its inbox. */
export function welcomeDevices(world: World): MiddlewareHandler<BackEndEnv> {
  return async (c, next) => {
    const deviceId = c.req.header('unique_id')
    if (deviceId && !world.devices.has(deviceId)) {
      world.devices.add(deviceId)
      world.database.set(inboxPath(deviceId), newDeviceInbox(world.now()))
    }
    await next()
  }
}
