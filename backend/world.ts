import type { RegistrationFlowLog } from '../src/features/registration/signUp/registrationLog'
import { cardGateway } from './cardGateway'
import type { CartLine } from './cart'
import { DatabaseTree } from './databaseTree'
import type { Device } from './devices'
import type { Disturbance } from './disturbances'
import { olderPayments } from './olderPayments'
import type { Payment } from './payments'
import { PushService } from './pushService'
import { boughtEarlier } from './seed/boughtBefore'
import { categories } from './seed/categories'
import { coinCampaigns } from './seed/coinCampaigns'
import { baseConfig, remoteConfig } from './seed/configuration'
import { customers, type Customer } from './seed/customers'
import { marketPages } from './seed/marketPages'
import { missions } from './seed/missions'
import { pastOrders } from './seed/orders'
import { rewards } from './seed/points'
import { posts } from './seed/posts'
import { products } from './seed/products'
import { promoCodes } from './seed/promoCodes'
import { promotions } from './seed/promotions'
import { Sessions } from './sessions'

/**
 * Everything the back end knows, in memory, the same at each start. A feature adds what it keeps
 * as one field here.
 */
export function createWorld() {
  const people = customers()
  const productCategories = categories()
  const range = products(productCategories)
  const codes = promoCodes(Date.now())
  const database = new DatabaseTree()
  database.set('/maintenanceFlag/data', { isMaintenance: false })

  return {
    customers: people,
    sessions: new Sessions(people),
    /** The last one-time code sent to each phone number or e-mail address. */
    oneTimeCodes: new Map<string, string>(),
    /** Phone numbers and e-mail addresses whose code was right, until `spendCode` uses that up. */
    acceptedReceivers: new Set<string>(),
    /** Customers who may set a new password, by their reset token. */
    passwordResets: new Map<string, Customer>(),
    /** The requests that the app has logged during registrations, oldest first. */
    registrationLog: [] as RegistrationFlowLog[],
    categories: productCategories,
    products: range,
    promotions: promotions(),
    marketPages: marketPages(),
    /** The posts that editors wrote; others follow from promotions, brands and the market pages. */
    posts: posts(),
    promoCodes: codes,
    missions: missions(Date.now()),
    /** Each customer's coin campaign, by the customer's id. */
    coinCampaigns: coinCampaigns(Date.now()),
    rewards: rewards(Date.now()),
    /** The orders of all customers, oldest first. */
    orders: pastOrders(people, range, codes, Date.now()),
    /** What customers bought before those orders, as sellers' ids by the customer's id. */
    boughtEarlier: boughtEarlier(productCategories, range),
    /** Credit that customers want back as money. */
    refunds: [] as { buyerId?: number; amount: number }[],
    cardGateway: cardGateway(),
    olderPayments: olderPayments(),
    /** All payments, whatever way they were made (see `payments.ts`). */
    payments: [] as Payment[],
    /** The cart of each customer by their id. */
    carts: new Map<number, readonly CartLine[]>(),
    /** Keywords whose search is lengthened, with the number of results. */
    swollenSearches: new Map<string, number>(),
    database,
    /** Phones and browsers that have the app, by the id of their installation. */
    devices: new Map<string, Device>(),
    pushService: new PushService(),
    /** Remote configuration: each value is a text, records are JSON. */
    remoteConfig: remoteConfig(),
    baseConfig: baseConfig(),
    /** App versions below this one get 203. */
    oldestServedVersion: '0.0.0',
    disturbances: [] as Disturbance[],
    random: randomNumbers(1),
    /** The clock of the back end; tests may put it forward. */
    now: () => Date.now(),
  }
}

export type World = ReturnType<typeof createWorld>

/** Numbers from 0 to 1 that come in the same order for the same seed. */
export function randomNumbers(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}
