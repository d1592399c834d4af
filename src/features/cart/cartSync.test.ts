import * as fc from 'fast-check'

import { cartOf } from '../../../backend/cart'
import { createBackEnd } from '../../../backend/server'
import { changedQuantity, quantityIn, type CartSkuChange } from './cartModel'
import { createCartStore } from './cartStore'
import type { CartServer } from './cartSync'
import type { ServerCart } from './shoppingCart'

// Tests the app's cart store against the local back end's request handler. The network between them
// is simulated: each request has its own delay and failure. The clock is fake and jumps from one
// event to the next.

const { app: backEnd, world } = createBackEnd()
const [restaurant, household] = world.customers

/** The delays and the failure of one request. */
interface Fate {
  /** How long the request takes to the server, and the reply back. */
  thereMs: number
  backMs: number
  end?: 'cut' | 'refused' | 'silent' | 'answerLost' | 'sentTwice'
}
const quick: Fate = { thereMs: 20, backMs: 20 }

let fates: Fate[] = []
let requestsAtServer = 0

const wait = (delayMs: number) => new Promise((resolve) => setTimeout(resolve, delayMs))

/** A running app. `kill` stops it and breaks its connections. */
function openApp() {
  let customer: typeof restaurant | undefined
  let isKilled = false
  const lostChanges = jest.fn()
  const posts = { underWay: 0, most: 0 }
  const sentAt: number[] = []

  async function ask(method: 'GET' | 'POST', body?: object): Promise<ServerCart> {
    const headers = { Authorization: `Bearer ${customer && world.sessions.open(customer)}` }
    const { thereMs, backMs, end } = fates.shift() ?? quick
    sentAt.push(Date.now())
    await wait(thereMs)
    if (end === 'silent') return new Promise<never>(() => {})
    if (end === 'cut' || end === 'refused' || isKilled) throw new Error(end)
    requestsAtServer += 1
    const send = async () =>
      backEnd.request('/api/order/shopping-cart', {
        method,
        headers,
        body: body && JSON.stringify(body),
      })
    if (end === 'sentTwice') await send()
    const reply = await send()
    const answer = await reply.json()
    requestsAtServer -= 1
    await wait(backMs)
    if (end === 'answerLost' || !reply.ok) throw new Error(end)
    return { ...(method === 'GET' ? answer : answer.data), updated: 'now', langId: 'th' }
  }

  const server: CartServer = {
    getShoppingCart: () => ask('GET').catch(() => ({ skus: [] })),
    postShoppingCart: async ({ skus }) => {
      posts.underWay += 1
      posts.most = Math.max(posts.most, posts.underWay)
      return ask('POST', { skus }).finally(() => (posts.underWay -= 1))
    },
    getSubstituteSkusBySellerSkuIds: async () => {
      await wait(30)
      return {}
    },
  }
  const cart = createCartStore(server, lostChanges)

  return {
    cart,
    lostChanges,
    posts,
    sentAt,
    signIn(next?: typeof restaurant) {
      customer = next
      cart.getState().setCustomer(next?.record.user_id)
      if (next) void cart.getState().fetchCart('th')
    },
    edit(guid: string, change: Pick<CartSkuChange, 'action' | 'quantity'>) {
      const { localCart, setSku, setBatchUpdateSkus } = cart.getState()
      const quantity = changedQuantity(quantityIn(localCart.skus, guid), change)
      setSku({ guid, quantity })
      setBatchUpdateSkus({ guid, ...change })
    },
    /** Stops the app, as when the system closes it. `openApp` starts a new one. */
    kill() {
      isKilled = true
      cart.getState().setCustomer(undefined)
    },
    shown: () => quantities(cart.getState().localCart.skus),
  }
}

type App = ReturnType<typeof openApp>

const quantities = (lines: readonly { guid: string; quantity: number }[]) =>
  Object.fromEntries(lines.map(({ guid, quantity }) => [guid, quantity]))
const held = (customer: typeof restaurant) => quantities(cartOf(world, customer))

const realMoment = () => new Promise((resolve) => setImmediate(resolve))

async function nextEvent() {
  jest.advanceTimersToNextTimer()
  do await realMoment()
  while (requestsAtServer > 0)
}

async function elapse(delayMs: number) {
  let isOver = false
  setTimeout(() => (isOver = true), delayMs)
  while (!isOver) await nextEvent()
}

/** Runs the clock until no request, pause or retry is left. */
async function settle() {
  for (let events = 0; jest.getTimerCount() > 0; events += 1) {
    if (events > 1000) throw new Error('The synchronisation never comes to rest')
    await nextEvent()
  }
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })
  world.carts.clear()
  fates = []
})
afterEach(() => jest.useRealTimers())

/** The products that each customer buys. They must never appear in the other customer's cart. */
const shelves = new Map([
  [restaurant, ['pork-loin-pack-1-kg', 'garlic-large-bulbs-bag-1-kg', 'yellow-onions-sack-10-kg']],
  [
    household,
    ['shrimp-dumplings-pack-12-pcs', 'limes-size-1-bag-500-g', 'rice-bran-oil-bottle-1-l'],
  ],
])
const [pork, garlic, onions] = shelves.get(restaurant)!

type Change = Pick<CartSkuChange, 'action' | 'quantity'>
const addOne: Change = { action: 'ADD', quantity: 1 }

it('finds the products of these tests in the back end', () => {
  const guids = world.products.map(({ guid }) => guid)
  expect(guids).toEqual(expect.arrayContaining([...shelves.values()].flat()))
})

describe('ten fast taps on "+"', () => {
  const networks: Record<string, Fate[]> = {
    quick: [],
    slow: Array(8).fill({ thereMs: 2500, backMs: 2500 }),
    'so slow that nobody waits': Array(4).fill({ thereMs: 9000, backMs: 9000 }),
    'answering out of order': [4000, 100, 2500, 50, 900, 10].map((backMs) => ({
      thereMs: 10,
      backMs,
    })),
    dead: Array(6).fill({ thereMs: 10, backMs: 0, end: 'cut' }),
    silent: Array(3).fill({ thereMs: 10, backMs: 0, end: 'silent' }),
    // Operating systems repeat a request by themselves when a reused connection breaks.
    'sending everything twice': Array(8).fill({ thereMs: 20, backMs: 20, end: 'sentTwice' }),
    'losing answers': Array(6).fill({ thereMs: 10, backMs: 10, end: 'answerLost' }),
  }
  const interruptions = {
    nothing: (app: App) => app,
    'the cart opened': (app: App) => {
      void app.cart.getState().fetchCart('th')
      return app
    },
    'the app started again': (app: App) => {
      app.kill()
      const next = openApp()
      next.signIn(restaurant)
      return next
    },
    'another customer signed in for a moment': (app: App) => {
      app.signIn(household)
      app.signIn(restaurant)
      return app
    },
  }
  const cases = Object.keys(networks).flatMap((network) =>
    Object.entries(interruptions).map(([name, interrupt]) => ({ network, name, interrupt })),
  )

  it.each(cases)('on a network that is $network, with $name in between', async (given) => {
    let app = openApp()
    app.signIn(restaurant)
    await elapse(500)
    fates = [...networks[given.network]]
    for (let tap = 1; tap <= 10; tap += 1) {
      app.edit(pork, addOne)
      await elapse(tap === 5 ? 700 : 90)
      if (tap === 6) app = given.interrupt(app)
    }
    await settle()

    expect(app.shown()).toEqual(held(restaurant))
    expect(held(household)).toEqual({})
    expect(app.cart.getState()).toMatchObject({ isCartLoading: false, isFetchFailed: false })
    const keepsAll = ['nothing', 'the cart opened'].includes(given.name)
    const losesAll = ['dead', 'silent', 'losing answers', 'so slow that nobody waits']
    if (keepsAll && !losesAll.includes(given.network)) {
      expect(held(restaurant)).toEqual({ [pork]: 10 })
      expect(app.lostChanges).not.toHaveBeenCalled()
    }
    if (keepsAll && given.network === 'dead') {
      expect(held(restaurant)).toEqual({})
      expect(app.lostChanges).toHaveBeenCalled()
    }
  })
})

it('sends changes only after the server’s cart was fetched', async () => {
  world.carts.set(restaurant.record.user_id, [{ guid: pork, quantity: 5 }])
  fates = [{ ...quick, end: 'cut' }, ...Array(4).fill({ ...quick, end: 'sentTwice' })]
  const app = openApp()
  app.signIn(restaurant)
  app.edit(pork, addOne)
  await elapse(3000)
  expect(app.posts.most).toBe(0)
  await settle()
  expect(held(restaurant)).toEqual({ [pork]: 6 })
  expect(app.shown()).toEqual({ [pork]: 6 })
  expect(app.lostChanges).not.toHaveBeenCalled()
})

it('retries a failed fetch after 5 s, then at growing intervals up to a minute, and keeps the lines', async () => {
  const app = openApp()
  app.signIn(restaurant)
  await elapse(200)
  app.edit(pork, addOne)
  await settle()

  fates = Array(7).fill({ thereMs: 0, backMs: 0, end: 'cut' })
  const isAnswered = jest.fn()
  void app.cart.getState().fetchCart('th').then(isAnswered)
  await elapse(10)
  expect(isAnswered).toHaveBeenCalled()
  expect(app.cart.getState()).toMatchObject({ isFetchFailed: true, isInitial: true })
  expect(app.shown()).toEqual({ [pork]: 1 })

  await settle()
  const times = app.sentAt.slice(-8)
  expect(times.slice(1).map((time, index) => Math.floor((time - times[index]) / 1000))).toEqual([
    5, 10, 20, 40, 60, 60, 60,
  ])
  expect(app.cart.getState().isFetchFailed).toBe(false)
})

it('ends `isCartLoading` without a request when the changes cancel out', async () => {
  const app = openApp()
  app.signIn(restaurant)
  await settle()
  app.edit(pork, addOne)
  app.edit(pork, { action: 'REMOVE', quantity: 1 })
  app.cart.getState().setIsCartLoading(true)
  await settle()
  expect(app.cart.getState().isCartLoading).toBe(false)
  expect(app.posts.most).toBe(0)
})

it('fetches the cart again when a reply shows products that another device has added', async () => {
  const app = openApp()
  app.signIn(restaurant)
  await settle()
  world.carts.set(restaurant.record.user_id, [{ guid: garlic, quantity: 2 }])
  app.edit(pork, addOne)
  await settle()
  expect(app.shown()).toEqual({ [garlic]: 2, [pork]: 1 })
  expect(app.lostChanges).not.toHaveBeenCalled()
})

it.each([
  [
    'one product has left it',
    [garlic],
    [{ name: 'สันนอกหมู', sellingSize: 'แพ็ค 1 กก.', quantity: 0 }],
  ],
  ['it was ordered elsewhere', [], undefined],
  ['it was ordered elsewhere, and another one begun', [onions], undefined],
])('tells what is missing in the cart when %s', async (_, guids, missing) => {
  const lines = (...products: string[]) => products.map((guid) => ({ guid, quantity: 1 }))
  world.carts.set(restaurant.record.user_id, lines(pork, garlic))
  const app = openApp()
  app.signIn(restaurant)
  await settle()
  world.carts.set(restaurant.record.user_id, lines(...guids))
  void app.cart.getState().fetchCart('en')
  await settle()
  expect(app.lostChanges.mock.lastCall?.[0]).toEqual(missing)
})

it('fetches the cart again when a reply shows a changed price', async () => {
  const app = openApp()
  world.carts.set(restaurant.record.user_id, [{ guid: pork, quantity: 1 }])
  app.signIn(restaurant)
  await settle()
  const product = world.products.find(({ guid }) => guid === pork)!
  const { price } = product
  product.price = price * 2
  app.edit(pork, addOne)
  await settle()
  product.price = price
  const { skus, summary } = app.cart.getState().localCart
  expect(skus[0].sellingPrice!.priceExVAT! * 2).toBe(summary.itemTotal)
})

it('lets the checkout validate again after its removal has succeeded, or has failed and was undone', async () => {
  const app = openApp()
  app.signIn(restaurant)
  app.edit(pork, addOne)
  await settle()
  const [waiting, done] = [true, false].map((isWaiting) => ({
    isRequestDeleteItemFromCheckOut: isWaiting,
    shouldReValidateOnCheckout: !isWaiting,
  }))
  const remove = () => {
    app.cart.getState().setShouldReValidateOnCheckout(false)
    app.edit(pork, { action: 'REPLACE', quantity: 0 })
    app.cart.getState().setRequestDeleteItemFromCheckOut(true)
  }

  // The removal fails after 20 ms, and the cart is fetched 40 ms later.
  fates = [{ ...quick, end: 'refused' }]
  remove()
  await elapse(app.cart.getState().debounceTime + 40)
  expect(app.cart.getState()).toMatchObject(waiting)
  await settle()
  expect(app.cart.getState()).toMatchObject(done)
  expect(app.shown()).toEqual({ [pork]: 1 })

  remove()
  await settle()
  expect(app.cart.getState()).toMatchObject(done)
  expect(app.shown()).toEqual({})

  app.signIn(household)
  expect(app.cart.getState()).toMatchObject({
    localCart: { skus: [] },
    isRequestDeleteItemFromCheckOut: false,
    shouldReValidateOnCheckout: false,
  })
})

it('drops free products and amounts that are missing from the server’s reply', async () => {
  const updated = 'now'
  const line = { guid: pork, quantity: 2 }
  const gifts = { freeSkus: [{ guid: garlic }] }
  const cart = createCartStore(
    {
      getShoppingCart: async () => ({
        skus: [line],
        promotion: gifts,
        summary: { total: 9 },
        updated,
      }),
      postShoppingCart: async () => ({ skus: [{ ...line, quantity: 1 }], updated }),
      getSubstituteSkusBySellerSkuIds: async () => ({}),
    },
    () => {},
  )
  const { setCustomer, fetchCart, setSku, setBatchUpdateSkus } = cart.getState()
  setCustomer(1)
  await fetchCart()
  expect(cart.getState().localCart.promotion).toEqual(gifts)

  setSku({ ...line, quantity: 1 })
  setBatchUpdateSkus({ guid: pork, action: 'REMOVE', quantity: 1 })
  await settle()
  expect(cart.getState().localCart).toMatchObject({ summary: {}, promotion: { freeSkus: [] } })
  expect(cart.getState().localCart.summary.total).toBeUndefined()
})

it('lets the checkout validate again only after its last removal', async () => {
  const app = openApp()
  app.signIn(restaurant)
  app.edit(pork, addOne)
  app.edit(garlic, addOne)
  await settle()
  const { setRequestDeleteItemFromCheckOut, debounceTime } = app.cart.getState()
  const remove = (guid: string) => {
    app.edit(guid, { action: 'REPLACE', quantity: 0 })
    setRequestDeleteItemFromCheckOut(true)
  }

  fates = [{ thereMs: 20, backMs: 200 }]
  remove(pork)
  await elapse(debounceTime + 100)
  remove(garlic)
  await elapse(200)
  expect(app.cart.getState().shouldReValidateOnCheckout).toBe(false)
  await settle()
  expect(app.cart.getState()).toMatchObject({
    isRequestDeleteItemFromCheckOut: false,
    shouldReValidateOnCheckout: true,
  })
})

describe('whatever the customer and the network do', () => {
  type Step =
    | { does: 'edit'; product: number; change: Change }
    | { does: 'wait'; delayMs: number }
    | { does: 'open the cart' | 'leave the app' | 'start again' }
    | { does: 'sign in'; who: number }

  const edit = fc.record({
    does: fc.constant('edit' as const),
    product: fc.nat(2),
    change: fc.oneof(
      fc.constant(addOne),
      fc.constant<Change>({ action: 'REMOVE', quantity: 1 }),
      fc.nat(9).map((quantity): Change => ({ action: 'REPLACE', quantity })),
    ),
  })
  const pause = fc.record({
    does: fc.constant('wait' as const),
    delayMs: fc.oneof(fc.nat(700), fc.nat(5000), fc.nat(40_000)),
  })
  const shopping: fc.WeightedArbitrary<Step>[] = [
    { weight: 8, arbitrary: edit },
    { weight: 6, arbitrary: pause },
    { weight: 1, arbitrary: fc.constant({ does: 'open the cart' }) },
    { weight: 1, arbitrary: fc.constant({ does: 'leave the app' }) },
  ]
  const leaving: fc.WeightedArbitrary<Step>[] = [
    { weight: 1, arbitrary: fc.constant({ does: 'start again' }) },
    { weight: 2, arbitrary: fc.nat(2).map((who) => ({ does: 'sign in', who })) },
  ]
  const stepsOf = (choices: fc.WeightedArbitrary<Step>[]) =>
    fc.array(fc.oneof(...choices), { minLength: 1, maxLength: 25 })

  const slow: fc.Arbitrary<Fate> = fc.record({
    thereMs: fc.nat(7000),
    backMs: fc.nat(7000),
    end: fc.constantFrom(undefined, 'sentTwice'),
  })
  const faulty: fc.Arbitrary<Fate> = fc.record({
    thereMs: fc.oneof(fc.nat(500), fc.nat(40_000)),
    backMs: fc.oneof(fc.nat(500), fc.nat(40_000)),
    end: fc.constantFrom(undefined, 'sentTwice', 'cut', 'refused', 'silent', 'answerLost'),
  })

  /**
   * Runs the steps. Returns the app, its customer, and the quantities that the customer has chosen.
   */
  async function live(
    steps: Step[],
    network: Fate[],
    afterEach?: (app: App, wanted: object) => void,
  ) {
    world.carts.clear()
    fates = [...network]
    let app = openApp()
    let customer: typeof restaurant | undefined = restaurant
    const wanted: Record<string, number> = {}
    app.signIn(customer)

    for (const step of steps) {
      switch (step.does) {
        case 'edit': {
          const guid = customer && shelves.get(customer)![step.product]
          // The app shows no minus button for a product that is not in the cart.
          if (!guid || (step.change.action === 'REMOVE' && !app.shown()[guid])) break
          app.edit(guid, step.change)
          wanted[guid] = changedQuantity(wanted[guid] ?? 0, step.change)
          if (wanted[guid] === 0) delete wanted[guid]
          break
        }
        case 'wait':
          await elapse(step.delayMs)
          break
        case 'open the cart':
          void app.cart.getState().fetchCart('th')
          break
        case 'leave the app':
          app.cart.getState().postCart()
          break
        case 'start again':
          app.kill()
          app = openApp()
          app.signIn(customer)
          break
        case 'sign in':
          customer = [undefined, restaurant, household][step.who]
          app.signIn(customer)
      }
      afterEach?.(app, wanted)
    }
    await settle()
    return { app, customer, wanted }
  }

  const seed = Number(process.env.SEED) || Date.now() % 1_000_000
  const numRuns = Number(process.env.RUNS) || 700

  it(`the app and the server end with the same cart (SEED=${seed})`, async () => {
    const run = fc.asyncProperty(
      stepsOf([...shopping, ...leaving]),
      fc.array(faulty, { maxLength: 15 }),
      async (steps, network) => {
        const { app, customer } = await live(steps, network)
        expect(app.shown()).toEqual(customer ? held(customer) : {})
        expect(app.cart.getState()).toMatchObject({ isCartLoading: false, batchSkus: new Map() })
        for (const [owner, shelf] of shelves) {
          expect(shelf).toEqual(expect.arrayContaining(Object.keys(held(owner))))
        }
      },
    )
    await fc.assert(run, { seed, numRuns })
  }, 600_000)

  it(`a slow network loses no change, and the app always shows the chosen quantities (SEED=${seed})`, async () => {
    const run = fc.asyncProperty(
      stepsOf(shopping),
      fc.array(slow, { maxLength: 15 }),
      async (steps, network) => {
        const { app, wanted } = await live(steps, network, (open, now) =>
          expect(open.shown()).toEqual(now),
        )
        expect(held(restaurant)).toEqual(wanted)
        expect(app.lostChanges).not.toHaveBeenCalled()
        expect(app.posts.most).toBeLessThanOrEqual(1)
      },
    )
    await fc.assert(run, { seed, numRuns })
  }, 600_000)

  it(`no change is lost without a call of onChangesLost (SEED=${seed})`, async () => {
    const run = fc.asyncProperty(
      stepsOf(shopping),
      fc.array(faulty, { maxLength: 15 }),
      async (steps, network) => {
        const { app, wanted } = await live(steps, network)
        if (app.lostChanges.mock.calls.length === 0) expect(held(restaurant)).toEqual(wanted)
      },
    )
    await fc.assert(run, { seed, numRuns })
  }, 600_000)
})
