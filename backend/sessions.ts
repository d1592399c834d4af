import type { MiddlewareHandler } from 'hono'
import { randomBytes } from 'node:crypto'

import type { BackEndEnv } from './app'
import type { Customer } from './seed/customers'
import type { World } from './world'

/**
 * Sessions by their token. A token begins with the id of its customer, so that an app which is
 * left open stays signed in when the back end starts again with an empty memory.
 */
export class Sessions {
  #expired = new Set<string>()
  #seen = new Map<string, number>()
  #customers: Customer[]

  constructor(customers: Customer[]) {
    this.#customers = customers
  }

  open(customer: Customer): string {
    const token = `${customer.record.user_id}.${randomBytes(12).toString('hex')}`
    this.#seen.set(token, customer.record.user_id)
    return token
  }

  /** The customer of a token, or nothing when the session has ended. */
  customerOf(token: string): Customer | undefined {
    if (this.#expired.has(token)) return undefined
    const userId = Number(token.split('.')[0])
    const customer = this.#customers.find(({ record }) => record.user_id === userId)
    if (customer) this.#seen.set(token, userId)
    return customer
  }

  /** Ends every session of one customer, or of all. */
  expire(userId?: number) {
    for (const [token, owner] of this.#seen) {
      if (userId === undefined || owner === userId) this.#expired.add(token)
    }
  }
}

/** The token of a `Bearer` header. The card gateway's own scheme is ignored. */
const bearerToken = (authorization = '') => /^Bearer (.*)$/.exec(authorization)?.[1] ?? ''

function isOlder(version: string, than: string) {
  return version.localeCompare(than, 'en', { numeric: true }) < 0
}

/**
 * Finds out who asks and in which language. 401 answers an expired session only: a guest goes on
 * without a customer. An app version that is no longer served gets 203.
 */
export function identify(world: World): MiddlewareHandler<BackEndEnv> {
  return async (c, next) => {
    c.set('language', c.req.header('lang_id') === 'en' ? 'en' : 'th')

    const version = c.req.header('version')
    if (version && isOlder(version, world.oldestServedVersion)) {
      return c.json({ Message: 'Update new version application' }, 203)
    }

    const token = bearerToken(c.req.header('authorization'))
    c.set('token', token)
    if (token) {
      const customer = world.sessions.customerOf(token)
      if (!customer) return c.json({ Message: 'Token Expired' }, 401)
      c.set('customer', customer)
    }
    await next()
  }
}
