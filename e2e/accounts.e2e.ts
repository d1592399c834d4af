import assert from 'node:assert/strict'
import { writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { describe } from 'node:test'
import type { Page } from 'playwright-core'
import sharp from 'sharp'

import type { Disturbance } from '../backend/disturbances'
import type { Customer } from '../backend/seed/customers'
import type { World } from '../backend/world'
import { th } from '../src/strings/texts'
import { credentialsOf, openApp } from './browser'
import { attentive } from './reach'
import {
  addAccount,
  buttons,
  checkOut,
  followLink,
  linesIn,
  newShopper,
  signIn,
  switchTo,
} from './shopper'
import { run } from './stage'

const idOf = ({ record }: Customer) => record.user_id

const addressesOf = ({ addresses }: Customer) =>
  addresses.map(({ shipping_address }) => shipping_address.split('::')[0])

const ordersOf = (world: World, customer: Customer) =>
  world.orders
    .filter(({ buyerId }) => buyerId === idOf(customer))
    .flatMap(({ customerOrder }) => customerOrder?.documentNo ?? [])

/**
 * From now on, the page checks every 50 ms whether it shows texts of a customer who is not signed
 * in. `marks` holds these texts by the customer's id.
 */
const watch = (page: Page, marks: Record<string, string[]>) =>
  page.evaluate((marksById) => {
    const leaks: string[] = []
    Object.assign(globalThis, { leaks })
    setInterval(() => {
      const session = JSON.parse(localStorage.getItem('secure.auth-mv-key') ?? '{}')
      const text = document.body.textContent ?? ''
      for (const [id, words] of Object.entries(marksById)) {
        if (!session.data || String(session.data.user_id) === id) continue
        leaks.push(...words.filter((word) => text.includes(word)))
      }
    }, 50)
  }, marks)

const leaksOf = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { leaks: string[] }).leaks)

/** How the requests end that are still open when another customer is chosen. */
const fates: Record<string, Omit<Disturbance, 'path'>> = {
  late: { delayMs: 4000 },
  lost: { delayMs: 4000, effect: 'cut' },
  refused: { delayMs: 4000, effect: 'fail', status: 401 },
}

describe('several customers on one phone', { concurrency: true }, () => {
  for (const [fate, disturbance] of Object.entries(fates)) {
    run(`one never sees the other's data, with ${fate} answers`, async ({ backEnd, browser }) => {
      const { world, url } = backEnd
      const [restaurant, household] = world.customers
      const people = [restaurant, household]
      household.record.is_show_suspenddate_notify = true
      household.record.suspend_date = '2099-01-01'
      const carts = [
        [{ guid: 'carrots-bag-1-kg', quantity: 2 }],
        [{ guid: 'carrots-bag-1-kg', quantity: 3 }],
      ]
      people.forEach((person, index) => world.carts.set(idOf(person), carts[index]))

      const page = await openApp(browser, {
        app: url,
        language: 'en',
        as: credentialsOf(restaurant),
      })
      const shopper = newShopper(page, 'en')
      const { texts } = shopper
      await buttons(shopper).marketTab.waitFor()

      await addAccount(shopper, household)
      await watch(page, {
        [idOf(restaurant)]: [...addressesOf(restaurant), ...ordersOf(world, restaurant)],
        [idOf(household)]: [
          ...addressesOf(household),
          ...ordersOf(world, household),
          texts.outstandingBalanceTitle,
        ],
      })
      let next = household
      for (const route of ['Market', 'Cart', 'OrderHistory', 'AccountAddress', 'Payment']) {
        // Whatever this customer asks for now is answered after the switch.
        world.disturbances = [{ path: '*', ...disturbance }]
        await followLink(page, `navigation/${route}`)
        await page.waitForTimeout(300)
        world.disturbances = []
        await switchTo(shopper, next)

        await followLink(page, 'navigation/Cart')
        const { quantity } = carts[people.indexOf(next)][0]
        await page.getByText(`${quantity}.00 kg`).waitFor()
        assert.equal(await linesIn(shopper).count(), 1)
        await followLink(page, 'navigation/AccountAddress')
        await page.getByText(addressesOf(next)[0]).first().waitFor()
        await followLink(page, 'navigation/OrderHistory')
        await page.getByText(ordersOf(world, next).at(-1) ?? '').waitFor()
        await followLink(page, 'navigation/Payment')
        await page.frameLocator('iframe').locator('main').waitFor()
        const cookies = await page.context().cookies()
        const session = cookies.find(({ name }) => name === 'web_session')
        assert.equal(session?.value.split('.')[0], String(idOf(next)))
        next = people.find((person) => person !== next)!
      }
      assert.deepEqual(await leaksOf(page), [])
      people.forEach((person, index) =>
        assert.deepEqual(world.carts.get(idOf(person)), carts[index]),
      )
    })
  }

  run('all tabs of a browser have the same customer', async ({ backEnd, browser }) => {
    const [restaurant, household] = backEnd.world.customers
    const link = 'morvella://navigation/Welcome'
    const page = await openApp(browser, { app: backEnd.url, language: 'en', link })
    const other = await page.context().newPage()
    await other.goto(`${backEnd.url}/#morvella://navigation/Login`)
    const [here, there] = [page, other].map((tab) => newShopper(tab, 'en'))
    await other.getByLabel(there.texts.password).waitFor()

    const expectEverywhere = async ({ record }: Customer) => {
      for (const tab of [page, other]) await tab.getByText(record.shop_name).first().waitFor()
    }
    await signIn(here, restaurant)
    await expectEverywhere(restaurant)
    await addAccount(there, household)
    await switchTo(there, household)
    await expectEverywhere(household)

    // Delays the sign-out of this tab, so that the other tab restarts first.
    backEnd.world.disturbances.push({ path: '*/UnRegister', delayMs: 2500, times: 1 })
    await page.getByRole('button', { name: here.texts.menu }).click()
    await page.getByRole('button', { name: here.texts.logout }).click()
    await page.getByRole('button', { name: here.texts.switchOk1 }).click()
    // Both tabs are in Thai again. If the other one restarted before `logOut` had ended, it still
    // knows that the introduction was seen, and opens the welcome page.
    await page.getByText(th.introMessage1).waitFor()
    await other.getByText(th.introMessage1).or(other.getByText(th.market_promotion_label)).waitFor()
  })

  run('documents lift the purchase limit and are not kept', async ({ backEnd, browser }) => {
    const { world, url } = backEnd
    const [restaurant] = world.customers
    const formerOrders = world.orders.length
    restaurant.purchaseLimit = 100
    world.carts.set(idOf(restaurant), [{ guid: 'carrots-bag-1-kg', quantity: 5 }])

    const page = await openApp(browser, {
      app: url,
      as: credentialsOf(restaurant),
    })
    const written: string[] = []
    page.on('console', (line) => written.push(line.text()))
    const shopper = attentive(newShopper(page, 'th'))
    const { texts, step } = shopper
    const press = buttons(shopper)
    const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })

    await checkOut(shopper)
    await step('be refused', () => press.placeOrder.click(), button(texts.submitDocuments))
    await step(
      'go to the documents',
      () => button(texts.submitDocuments).click(),
      page.getByLabel(texts.titleAccountValidation1),
    )
    await page.getByLabel(texts.titleAccountValidation1).fill('88/2 ซอยหลังสวน')
    const photo = path.join(tmpdir(), `document-${process.pid}.jpg`)
    const paper = { width: 4000, height: 3000, channels: 3, background: '#eee' } as const
    const content = await sharp({ create: paper }).jpeg().toBuffer()
    writeFileSync(photo, content)
    for (const title of [
      texts.titleAccountValidation2,
      texts.titleAccountValidation3,
      texts.titleAccountValidation4,
    ]) {
      await button(title).click()
      const chooser = page.waitForEvent('filechooser')
      await button(texts.fileUploadModal.photoSelect).click()
      await (await chooser).setFiles(photo)
      await button(title).waitFor({ state: 'detached' })
    }
    await step('send them', () => button(texts.submit).click(), page.getByText(texts.verifyStatus3))

    await followLink(page, 'navigation/Market')
    await checkOut(shopper)
    await step('place the order', () => press.placeOrder.click(), press.goToPayment)
    assert.equal(world.orders.length, formerOrders + 1)

    const kept = await page.evaluate(async () => {
      const files = await Promise.all(
        (await caches.keys()).map(async (name) => (await (await caches.open(name)).keys()).length),
      )
      return { records: JSON.stringify({ ...localStorage }), files }
    })
    assert.deepEqual(kept.files, [])
    const trace = content.toString('base64').slice(200, 260)
    for (const text of [...written, kept.records]) {
      assert.ok(!text.includes(trace) && !text.includes(restaurant.password))
    }
  })
})
