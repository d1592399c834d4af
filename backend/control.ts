import type { BackEndApp } from './app'
import { productBySellerId } from './catalogue'
import type { DatabaseValue } from './databaseTree'
import type { Disturbance } from './disturbances'
import { moveOrder, type OrderStep } from './orders'
import { endPayment, enterPayment, newId, whyReturned, type Payment } from './payments'
import { sendPush, type PushOrder } from './pushes'
import type { Verification } from './seed/customers'
import { randomNumbers, type World } from './world'

/**
 * The addresses by which developers and whole-app runs change the back end's data and disturb
 * requests. Tests in the same process may change `world` directly.
 */
export function controlRoutes(app: BackEndApp, world: World) {
  app.get('/control/disturbances', (c) => c.json(world.disturbances))

  app.post('/control/disturbances', async (c) => {
    const added = await c.req.json<Disturbance | Disturbance[]>()
    world.disturbances.push(...[added].flat())
    return c.json(world.disturbances)
  })

  app.delete('/control/disturbances', (c) => {
    world.disturbances.length = 0
    return c.json([])
  })

  /** Restarts the random numbers that a disturbance's `chance` is compared with. */
  app.post('/control/seed/:seed', (c) => {
    world.random = randomNumbers(Number(c.req.param('seed')))
    return c.json({})
  })

  /** Ends the sessions of one customer (`{ userId }`) or of everybody. */
  app.post('/control/expire-sessions', async (c) => {
    const { userId } = await c.req.json<{ userId?: number }>().catch(() => ({ userId: undefined }))
    world.sessions.expire(userId)
    return c.json({})
  })

  app.post('/control/oldest-served-version/:version', (c) => {
    world.oldestServedVersion = c.req.param('version')
    return c.json({})
  })

  /** Merges fields into a customer's record: `{ "is_hidden_price": true }`. */
  app.patch('/control/customers/:userId', async (c) => {
    const userId = Number(c.req.param('userId'))
    const customer = world.customers.find(({ record }) => record.user_id === userId)
    if (!customer) return c.notFound()
    return c.json(Object.assign(customer.record, await c.req.json()))
  })

  /** Ends the review of a customer's documents: `{ "status": "VERIFIED" }` or "REJECTED". */
  app.patch('/control/verifications/:userId', async (c) => {
    const userId = Number(c.req.param('userId'))
    const customer = world.customers.find(({ record }) => record.user_id === userId)
    if (!customer) return c.notFound()
    const { status } = await c.req.json<Pick<Verification, 'status'>>()
    return c.json(Object.assign(customer.verification, { status }))
  })

  /** Changes a product by its seller's id: `{ "stock": 0 }`. A stock of null means unlimited. */
  app.patch('/control/products/:sellerSkuID', async (c) => {
    const product = productBySellerId(world, c.req.param('sellerSkuID'))
    if (!product) return c.notFound()
    const { stock, price } = await c.req.json<{ stock?: number | null; price?: number }>()
    if (stock !== undefined) product.stock = stock ?? undefined
    if (price !== undefined) product.price = price
    return c.json({ sellerSkuID: product.sellerSkuID, stock: product.stock, price: product.price })
  })

  /**
   * Moves an order on, by its `legacyPOID`:
   * `{ "deliveryStatus": "DELIVERED", "missing": { "<guid>": 1 } }`.
   */
  app.patch('/control/orders/:number', async (c) => {
    const number = Number(c.req.param('number'))
    const order = world.orders.find(({ legacyPOID }) => legacyPOID === number)
    if (!order) return c.notFound()
    return c.json(moveOrder(world, order, await c.req.json<OrderStep>()))
  })

  /** Chooses the gateway for cards or what K PLUS answers: `{ "payplusCode": "02" }`. */
  app.patch('/control/older-payments', async (c) => {
    const { providerName, payplusCode } = Object.assign(world.olderPayments, await c.req.json())
    return c.json({ providerName, payplusCode })
  })

  /** Lets the money for a customer's last QR code arrive; 409 when it can't be taken any more. */
  app.post('/control/qr-money/:userId', (c) => {
    const userId = Number(c.req.param('userId'))
    const customer = world.customers.find(({ record }) => record.user_id === userId)
    const sum = world.olderPayments.qrCodes.get(userId)
    if (!customer || !sum) return c.notFound()
    const reason = whyReturned(world, customer, sum)
    if (reason) return c.json({ reason }, 409)
    const transactionId = newId('qr')
    const entry = { ...sum, road: 'qrCode', transactionId, status: 'succeeded' } as const
    return c.json(enterPayment(world, customer, entry))
  })

  /**
   * Ends pending payments, chosen by `transactionId` or by `road` (see `payments.ts`):
   * `{ "road": "slip", "status": "succeeded" }` or "failed".
   */
  app.patch('/control/payments', async (c) => {
    const { status, ...which } = await c.req.json<
      Partial<Pick<Payment, 'road' | 'transactionId'>> & { status: 'succeeded' | 'failed' }
    >()
    const ended = world.payments.filter(
      ({ status: present, road, transactionId }) =>
        present === 'pending' &&
        road === (which.road ?? road) &&
        transactionId === (which.transactionId ?? transactionId),
    )
    ended.forEach((payment) => endPayment(world, payment, status))
    return c.json(ended)
  })

  /** Changes a promotion: `{ "isFull": true }`. */
  app.patch('/control/promotions/:guid', async (c) => {
    const promotion = world.promotions.find(({ guid }) => guid === c.req.param('guid'))
    if (!promotion) return c.notFound()
    const { isFull } = await c.req.json<{ isFull: boolean }>()
    return c.json(Object.assign(promotion, { isFull }))
  })

  /** Lengthens a search, to test long lists: `{ "keyword": "pork", "total": 2000 }`. */
  app.post('/control/swollen-searches', async (c) => {
    const { keyword, total } = await c.req.json<{ keyword: string; total: number }>()
    world.swollenSearches.set(keyword, total)
    return c.json({})
  })

  /** The last one-time code sent to each receiver. */
  app.get('/control/one-time-codes', (c) => c.json(Object.fromEntries(world.oneTimeCodes)))

  /** The requests that the app has logged during registrations. */
  app.get('/control/registration-log', (c) => c.json(world.registrationLog))

  /**
   * Sends a push to a customer's devices, or to all that follow a topic, and returns their ids:
   * `{ "userId": 101, "notice": "payment", "found": "background" }`.
   * `found` is the state of the app. An app in "front" gets the push itself. In the "background",
   * the customer taps the push. A "closed" app starts next time by a tap on the push.
   */
  app.post('/control/pushes', async (c) => c.json(sendPush(world, await c.req.json<PushOrder>())))

  app.patch('/control/remote-config', async (c) =>
    c.json(Object.assign(world.remoteConfig, await c.req.json<Record<string, string>>())),
  )

  app.get('/control/database/*', (c) => c.json(world.database.get(databasePath(c.req.path))))

  app.put('/control/database/*', async (c) => {
    const path = databasePath(c.req.path)
    world.database.set(path, await c.req.json<DatabaseValue>())
    return c.json(world.database.get(path))
  })
}

const databasePath = (path: string) => decodeURIComponent(path.slice('/control/database'.length))
