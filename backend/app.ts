import type { HttpBindings } from '@hono/node-server'
import type { Context, Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'

import type { Customer } from './seed/customers'

export type Language = 'th' | 'en'

/** One text in both languages. */
export type Texts = Record<Language, string>

/** What a request carries after the middleware in `server.ts`. */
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

/**
 * The language of a service request: from its `language` query, or else from the app's `lang_id`
 * header.
 */
export function languageOf(c: BackEndContext): Language {
  const asked = c.req.query('language')?.toLowerCase()
  return asked === 'th' || asked === 'en' ? asked : c.get('language')
}

/** A text from a request, without spaces around it; empty for any other value. */
export const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '')
