import type { BackEndApp, BackEndContext, Language } from './app'
import type { Customer } from './seed/customers'
import type { World } from './world'

/** The form of every reply of the base API. */
interface Envelope {
  is_success: boolean
  data: unknown
  messages: Message[]
}

/** Most operations send a message as a text, some inside an object. */
type Message = string | { message: string }

export const success = (data: unknown = null, ...messages: string[]): Envelope => ({
  is_success: true,
  data,
  messages,
})
export const refusal = (...messages: Message[]): Envelope => ({
  is_success: false,
  data: null,
  messages,
})

/** One page of a list; a page size of 0 means all of it. */
export function pageOf<Item>(items: Item[], { current_page, page_size }: Record<string, unknown>) {
  const size = Number(page_size) || items.length
  const start = (Math.max(1, Number(current_page) || 1) - 1) * size
  return { items: items.slice(start, start + size), total: items.length }
}

export interface OperationRequest {
  c: BackEndContext
  /** The query of a GET, the JSON body of a POST. */
  values: Record<string, unknown>
  customer: Customer | undefined
  language: Language
  /** Token of the session that asks, empty for a guest. */
  token: string
  /** The end of the path for operations whose name ends with "/:id". */
  id: string
}

type Operation = (request: OperationRequest) => Envelope | Promise<Envelope>
/** An operation that only a signed-in customer may ask for; a guest gets a refusal. */
type CustomerOperation = (
  request: OperationRequest & { customer: Customer },
) => Envelope | Promise<Envelope>

export function forCustomers(operation: CustomerOperation): Operation {
  return (request) => {
    const { customer, language } = request
    if (customer) return operation({ ...request, customer })
    return refusal(language === 'en' ? 'Please sign in first' : 'กรุณาเข้าสู่ระบบก่อน')
  }
}

/** Registers operations by method and name: `{ 'GET Users/UserAuth': forCustomers(…) }`. */
export function baseOperations(
  app: BackEndApp,
  operations: Record<`${'GET' | 'POST'} ${string}`, Operation>,
) {
  for (const [name, operation] of Object.entries(operations)) {
    const [method, path] = name.split(' ')
    app.on(method, `/baseapi/${path}`, async (c) => {
      const values = method === 'GET' ? c.req.query() : await c.req.json().catch(() => ({}))
      const customer = c.get('customer')
      const id = c.req.param('id') ?? ''
      return c.json(
        await operation({
          c,
          values,
          customer,
          token: c.get('token'),
          language: c.get('language'),
          id,
        }),
      )
    })
  }
}

export function baseApiRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'GET Remote/Config': () => ({ ...success(), ...world.baseConfig }),
  })
}
