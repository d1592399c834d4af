import type { HttpBindings } from '@hono/node-server'
import type { Context, Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'

import type { Customer } from './seed/customers'

export type Language = 'th' | 'en'

/** One text in both languages. */
export type Texts = Record<Language, string>

/** What every request carries once the frame has looked at it. */
export interface BackEndEnv {
  /** Present when the request came through a socket, absent when a test called the app directly. */
  Bindings: Partial<HttpBindings>
  Variables: { customer: Customer | undefined; token: string; language: Language }
}

export type BackEndApp = Hono<BackEndEnv>
export type BackEndContext = Context<BackEndEnv>

/** The customer of a service request; a guest gets 403 (401 is kept for expired sessions). */
export function signedIn(c: BackEndContext): Customer {
  const customer = c.get('customer')
  if (!customer) throw serviceFault(403, 'SIGN_IN_REQUIRED', 'Please sign in first')
  return customer
}

/** An error in the form that all services but the base API answer with. */
export function serviceFault(
  statusCode: 400 | 403 | 404 | 409 | 422,
  code: string,
  message: string,
) {
  return new HTTPException(statusCode, {
    res: Response.json({ code, message, statusCode }, { status: statusCode }),
  })
}

/** Service requests name their language in the query; the header of the app stands in for it. */
export function languageOf(c: BackEndContext): Language {
  const asked = c.req.query('language')?.toLowerCase()
  return asked === 'th' || asked === 'en' ? asked : c.get('language')
}

/** What somebody has typed into a field; an empty text for anything else. */
export const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
