import { serve } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { HTTPException } from 'hono/http-exception'
import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'

import type { BackEndApp, BackEndEnv } from './app'
import { baseApiRoutes } from './baseApi'
import { controlRoutes } from './control'
import { deviceRoutes, welcomeDevices } from './devices'
import { ConnectionLost, disturb } from './disturbances'
import { imageRoutes } from './images'
import { rewardMissions } from './missions'
import { tellOlderPayments } from './olderPayments'
import { cancelUnpaidOrders } from './payments'
import { serveDatabaseClient } from './realtimeDatabase'
import { accountRoutes } from './services/account'
import { accountPageRoutes } from './services/accountPages'
import { addressRoutes } from './services/addresses'
import { blogRoutes } from './services/blog'
import { boughtBeforeRoutes } from './services/boughtBefore'
import { cartRoutes } from './services/cart'
import { catalogueRoutes } from './services/catalogue'
import { checkoutRoutes } from './services/checkout'
import { coinRoutes } from './services/coins'
import { customerRoutes } from './services/customer'
import { engagementRoutes } from './services/engagement'
import { mapRoutes } from './services/maps'
import { marketRoutes } from './services/market'
import { marketPlaceRoutes } from './services/marketPlace'
import { missionRoutes } from './services/missions'
import { moneyPageRoutes } from './services/moneyPages'
import { olderCouponRoutes } from './services/olderCoupons'
import { olderPaymentRoutes } from './services/olderPayments'
import { operationRoutes } from './services/operations'
import { orderRoutes } from './services/orders'
import { passwordRoutes } from './services/passwords'
import { paymentPageRoutes } from './services/paymentPages'
import { paymentRoutes } from './services/payments'
import { pointRoutes } from './services/points'
import { policyPageRoutes } from './services/policyPages'
import { postRoutes } from './services/posts'
import { promoCodeRoutes } from './services/promoCodes'
import { registrationRoutes } from './services/registration'
import { verificationRoutes } from './services/verification'
import { webCardGatewayRoutes } from './services/webCardGateway'
import { webSignInRoutes } from './services/webPages'
import { identify } from './sessions'
import { serveSockets } from './sockets'
import { webAppRoutes } from './webApp'
import { createWorld, type World } from './world'

/**
 * All that the app talks to, behind one address:
 * - /baseapi/ the base API; /api/, /oms/, /cms/ and /crm/ the services; /maps/ the maps
 * - /webview/, /user/, /blog/ and the like the web platform; /cdn/ the image server
 * - /remote-config the remote configuration; /.ws the realtime database; /push-service/ pushes
 * - /control/ changes data and disturbs requests; everything else is the app built for browsers
 */
export function createBackEnd(world: World = createWorld()): { app: BackEndApp; world: World } {
  const app: BackEndApp = new Hono<BackEndEnv>()

  app.onError((error, c) => {
    if (error instanceof ConnectionLost) throw error
    if (error instanceof HTTPException) return error.getResponse()
    console.error(`${c.req.method} ${c.req.path}`, error)
    return c.json({ message: 'Internal server error' }, 500)
  })
  app.notFound((c) => c.json({ message: `Nothing at ${c.req.path}` }, 404))

  // The app's headers are many and differ by request, so any that a browser announces is allowed.
  app.use(cors({ origin: (origin) => origin, credentials: true, maxAge: 600 }))
  app.use(disturb(world))
  app.use(identify(world))
  app.use(welcomeDevices(world))
  app.use(async (_, next) => {
    cancelUnpaidOrders(world)
    rewardMissions(world)
    await next()
    tellOlderPayments(world)
  })

  controlRoutes(app, world)
  baseApiRoutes(app, world)
  operationRoutes(app, world)
  deviceRoutes(app, world)
  marketPlaceRoutes(app, world)
  customerRoutes(app, world)
  passwordRoutes(app, world)
  registrationRoutes(app, world)
  accountRoutes(app, world)
  engagementRoutes(app, world)
  verificationRoutes(app)
  addressRoutes(app, world)
  catalogueRoutes(app, world)
  cartRoutes(app, world)
  checkoutRoutes(app, world)
  orderRoutes(app, world)
  boughtBeforeRoutes(app, world)
  paymentRoutes(app, world)
  olderPaymentRoutes(app, world)
  webSignInRoutes(app)
  policyPageRoutes(app)
  paymentPageRoutes(app, world)
  moneyPageRoutes(app, world)
  webCardGatewayRoutes(app, world)
  accountPageRoutes(app, world)
  blogRoutes(app)
  promoCodeRoutes(app, world)
  missionRoutes(app, world)
  coinRoutes(app, world)
  pointRoutes(app, world)
  olderCouponRoutes(app, world)
  mapRoutes(app)
  marketRoutes(app, world)
  postRoutes(app, world)
  imageRoutes(app)
  app.get('/remote-config', (c) => c.json(world.remoteConfig))
  webAppRoutes(app)
  return { app, world }
}

export interface BackEnd {
  url: string
  world: World
  app: BackEndApp
  close: () => Promise<void>
}

/** Starts a back end on a port, or on a free one. */
export async function startBackEnd({ port = 0 } = {}): Promise<BackEnd> {
  const { app, world } = createBackEnd()
  const server = await new Promise<Server>((resolve, reject) => {
    const started = serve({ fetch: app.fetch, port }, () => resolve(started as Server))
    started.once('error', reject)
  })
  const sockets = serveSockets(server, {
    '/.ws': (client, { headers }) => serveDatabaseClient(client, headers.host, world.database),
    '/push-service/': (client, { url = '' }) =>
      world.pushService.serve(client, decodeURIComponent(url.slice('/push-service/'.length))),
  })

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    world,
    app,
    close: () =>
      new Promise((resolve, reject) => {
        server.close((error) => (error ? reject(error) : resolve()))
        sockets.close()
        server.closeAllConnections()
      }),
  }
}
