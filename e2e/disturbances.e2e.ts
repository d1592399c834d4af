import assert from 'node:assert/strict'
import { describe } from 'node:test'
import type { Route } from 'playwright-core'

import type { Disturbance } from '../backend/disturbances'
import { randomNumbers, type World } from '../backend/world'
import { newDevice, openApp } from './browser'
import { leaveApp, reopenApp, requestsUnderWay } from './closedApp'
import { buyAllTheSame, listen, seeResult, Setback } from './persistentShopper'
import {
  addFirst,
  checkOut,
  followLink,
  getToKnow,
  newShopper,
  signIn,
  type Shopper,
  type Step,
} from './shopper'
import { run } from './stage'

const services = ['/baseapi', '/api', '/oms', '/cms', '/crm', '/omise', '/user', '/maps']

/** Makes the `step` function of the shopper, which disturbs each step in its own way. */
type Fate = (shopper: Shopper, world: World) => Step

/** A household's purchase: it must end with one order, paid once, of the two products wanted. */
function purchase(name: string, fate: Fate) {
  run(name, async ({ backEnd: { world, url }, browser }) => {
    const household = world.customers[1]
    const ordersOf = () =>
      world.orders.filter(({ buyerId }) => buyerId === household.record.user_id)
    const formerOrders = ordersOf()
    const lastOrder = formerOrders.at(-1)?.customerOrder?.documentNo ?? ''

    const device = await newDevice(browser, { language: 'en' })
    device.setDefaultTimeout(10_000)
    const heard = await listen(device)
    const shopper = { ...newShopper(await device.newPage(), 'en'), heard }
    await shopper.page.goto(url)
    await shopper.page.getByRole('button', { name: 'Eng' }).click()
    await getToKnow(shopper)

    shopper.step = fate(shopper, world)
    await buyAllTheSame(shopper, household, lastOrder)

    const orders = ordersOf().slice(formerOrders.length)
    assert.equal(orders.length, 1, 'one order')
    assert.deepEqual(
      orders[0].skus.map(({ quantity }) => quantity),
      [1, 1],
    )
    assert.ok(orders[0].paidAt)
    assert.equal(world.payments.length, 1, 'one charge')
  })
}

describe('a purchase survives', { concurrency: true }, () => {
  const seed = Number(process.env.SEED ?? Date.now() % 100_000)
  purchase(`5 % of the requests failing and others slow (SEED=${seed})`, (shopper, world) => {
    world.random = randomNumbers(seed)
    const weather: Omit<Disturbance, 'path'>[] = [
      { chance: 0.025, effect: 'fail' },
      { chance: 0.0125, effect: 'cut' },
      { chance: 0.0125, effect: 'dropAnswer' },
      { chance: 0.2, delayMs: 1500 },
    ]
    world.disturbances = services.flatMap((service) =>
      weather.map((disturbance) => ({ ...disturbance, path: `${service}/*` })),
    )
    return async (name, press, result) => {
      await press()
      await seeResult(shopper, name, result)
    }
  })

  purchase(
    'the connection cut at every step, before the request and after it',
    (shopper, world) => {
      const steps = new Map<string, number>()
      return async (name, press, result) => {
        const time = steps.get(name) ?? 0
        steps.set(name, time + 1)
        const effect = (['cut', 'dropAnswer'] as const)[time]
        const requests = 1000
        if (effect) world.disturbances = [{ path: '*', effect, times: requests }]
        try {
          await press()
          await seeResult(shopper, name, result)
          // Some requests follow a moment later: wait up to two seconds, so that they are
          // disturbed, too.
          const waitsUntil = Date.now() + 2000
          while (world.disturbances[0]?.times === requests && Date.now() < waitsUntil) {
            await shopper.page.waitForTimeout(100)
          }
        } finally {
          world.disturbances = []
        }
      }
    },
  )

  purchase('the app closed and opened again at every step', (shopper, world) => {
    const requests = requestsUnderWay(shopper.page.context())
    const steps = new Set<string>()
    return async (name, press, result) => {
      await press()
      if (steps.has(name)) return seeResult(shopper, name, result)
      steps.add(name)
      await leaveApp(shopper.page, requests)
      if (name === 'add to the cart') assert.equal([...world.carts.values()].flat().length, 1)
      await reopenApp(shopper)
      throw new Setback(`closed at "${name}"`)
    }
  })
})

run('an open page goes on after a new release has replaced its code', async (stage) => {
  const page = await openApp(stage.browser, { app: stage.backEnd.url, language: 'en' })
  let isReplaced = true
  await page.route(/\/later-/, (route) =>
    isReplaced ? route.fulfill({ status: 404 }) : route.fallback(),
  )
  await page.reload()
  page.once('domcontentloaded', () => (isReplaced = false))

  await followLink(page, 'navigation/Cart')
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.getByRole('button', { name: 'Login' }).waitFor()
  await followLink(page, 'navigation/Cart')
  await page.getByRole('button', { name: 'Go to market' }).waitFor()
})

run('a customer who signs in before the rest of the app has loaded can order', async (stage) => {
  const { world, url } = stage.backEnd
  const device = await newDevice(stage.browser, { language: 'en' })
  const held: Route[] = []
  await device.route(/\/later-/, (route) => void held.push(route))
  const shopper = newShopper(await device.newPage(), 'en')
  // The page's "load" event may wait for that code, too.
  await shopper.page.goto(url, { waitUntil: 'domcontentloaded' })
  await shopper.page.getByRole('button', { name: 'Eng' }).click()
  await getToKnow(shopper)
  await signIn(shopper, world.customers[0])
  assert.equal(held.length, 1)
  await held[0].continue()
  await addFirst(shopper)
  await checkOut(shopper)
})
