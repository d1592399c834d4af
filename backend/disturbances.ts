import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import type { MiddlewareHandler } from 'hono'

import type { BackEndContext, BackEndEnv } from './app'
import type { World } from './world'

/** A fault caused on purpose. When several match a request, the first one acts. */
export interface Disturbance {
  /** Path of the requests, "*" standing for any text: "/api/order/*". */
  path: string
  method?: string
  /** How many requests to disturb; without it, all until the disturbances are cleared. */
  times?: number
  /** Share of the matching requests to disturb, from 0 to 1. */
  chance?: number
  /** Delays the request. Without an `effect`, the answer is only late. */
  delayMs?: number
  /**
   * fail: answers with `status`, nothing is done. silent: nothing is done, no answer ever comes.
   * cut: the connection breaks before anything is done. dropAnswer: the work is done, then the
   * connection breaks. page: nothing is done, and a gateway on the way answers with a page of its
   * own.
   */
  effect?: 'fail' | 'silent' | 'cut' | 'dropAnswer' | 'page'
  /** Status of a failure, 500 unless given, or of a page, 200 unless given. */
  status?: number
}

/** A broken connection, for tests that call the back end without a socket. */
export class ConnectionLost extends Error {
  name = 'ConnectionLost'
}

function meets(disturbance: Disturbance, c: BackEndContext, random: () => number) {
  const { path, method, times = 1, chance = 1 } = disturbance
  const pattern = path.split('*').map((text) => text.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
  return (
    times > 0 &&
    (!method || method.toUpperCase() === c.req.method) &&
    new RegExp(`^${pattern.join('.*')}$`).test(c.req.path) &&
    (chance === 1 || random() < chance)
  )
}

function breakConnection(c: BackEndContext): Response {
  if (!c.env?.incoming) throw new ConnectionLost(`${c.req.method} ${c.req.path}`)
  c.env.incoming.socket.destroy()
  return RESPONSE_ALREADY_SENT
}

export function disturb(world: World): MiddlewareHandler<BackEndEnv> {
  return async (c, next) => {
    if (c.req.method === 'OPTIONS' || c.req.path.startsWith('/control/')) return next()
    const disturbance = world.disturbances.find((each) => meets(each, c, world.random))
    if (!disturbance) return next()

    if (disturbance.times !== undefined) disturbance.times -= 1
    if (disturbance.delayMs) {
      await new Promise((resolve) => setTimeout(resolve, disturbance.delayMs))
    }
    switch (disturbance.effect) {
      case 'fail':
        return Response.json(
          { message: 'Disturbed on purpose' },
          { status: disturbance.status ?? 500 },
        )
      case 'page':
        return new Response('<h1>Back soon</h1>', {
          status: disturbance.status ?? 200,
          headers: { 'Content-Type': 'text/html' },
        })
      case 'silent':
        return new Promise<never>(() => {})
      case 'cut':
        return breakConnection(c)
      case 'dropAnswer':
        await next()
        c.res = undefined
        c.res = breakConnection(c)
        return
      default:
        return next()
    }
  }
}
