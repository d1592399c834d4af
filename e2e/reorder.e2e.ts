import assert from 'node:assert/strict'
import { describe } from 'node:test'

import { cartOf } from '../backend/cart'
import { credentialsOf, openApp } from './browser'
import { attentive } from './reach'
import { boughtBefore, buttons, checkOut, linesIn, newShopper, placeOrder } from './shopper'
import { run } from './stage'

const runs = [
  { language: 'th', size: 'phone' },
  { language: 'en', size: 'tablet' },
] as const

describe('what a kitchen orders every week', { concurrency: true }, () => {
  for (const { language, size } of runs) {
    run(`goes into an order with ten ticks, in ${language}`, async ({ backEnd, browser }) => {
      const { world, url } = backEnd
      const [customer] = world.customers
      const as = credentialsOf(customer)
      const page = await openApp(browser, { app: url, language, size, as })
      const shopper = attentive(newShopper(page, language))
      const { texts, step } = shopper
      const list = page.getByTestId('reorder-list')
      const products = boughtBefore(page)

      await step(
        'open what was bought before',
        () => page.getByRole('tab', { name: texts.basket }).click(),
        products.first(),
      )
      for (let tick = 0; tick < 10; tick += 1) {
        const next = products.and(page.locator('[aria-checked="false"]')).first()
        const name = (await next.getAttribute('aria-label')) ?? ''
        const ticked = list.getByRole('checkbox', { name, exact: true, checked: true })
        await step('tick a product', () => next.click(), ticked)
      }

      const cart = page.getByRole('button', { name: `${texts.cart} 10` })
      await step('see ten lines in the cart', async () => {}, cart)
      await checkOut(shopper)
      assert.equal(await linesIn(shopper).count(), 10)
      assert.deepEqual(
        cartOf(world, customer).map(({ quantity }) => quantity),
        Array(10).fill(1),
      )
      await placeOrder(shopper)
      assert.equal(world.orders.at(-1)?.skus.length, 10)
      await buttons(shopper).goToPayment.waitFor()
    })
  }
})
