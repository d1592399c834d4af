import assert from 'node:assert/strict'
import { describe } from 'node:test'

import { newDevice, type Language, type Size } from './browser'
import { attentive } from './reach'
import {
  addFromCategory,
  addFromSearch,
  buttons,
  checkOut,
  getToKnow,
  newShopper,
  pay,
  placeOrder,
  signIn,
} from './shopper'
import { run } from './stage'

/** The first two customers are a restaurant and a household. */
const customers = { restaurant: 0, household: 1 }

const runs: { who: keyof typeof customers; language: Language; size: Size }[] = [
  { who: 'restaurant', language: 'th', size: 'phone' },
  { who: 'restaurant', language: 'th', size: 'tablet' },
  { who: 'household', language: 'en', size: 'phone' },
  { who: 'household', language: 'en', size: 'tablet' },
]

const words = {
  th: { keyword: 'คะน้า', category: 'เนื้อสัตว์' },
  en: { keyword: 'kale', category: 'Meat' },
}

describe('from the introduction to the paid order', { concurrency: true }, () => {
  for (const { who, language, size } of runs) {
    run(`a ${who} buys in ${language} on a ${size}`, async ({ backEnd, browser }) => {
      const { world, url } = backEnd
      const customer = world.customers[customers[who]]
      const formerOrders = world.orders.length

      const device = await newDevice(browser, { language, size })
      const page = await device.newPage()
      const shopper = attentive(newShopper(page, language))
      await page.goto(url)

      if (language === 'en') await page.getByRole('button', { name: 'Eng' }).click()
      await shopper.step(
        'see the introduction',
        async () => {},
        page.getByText(shopper.texts.introMessage1),
      )
      await getToKnow(shopper)
      await signIn(shopper, customer)

      await addFromCategory(shopper, words[language].category)
      await addFromSearch(shopper, words[language].keyword)
      await checkOut(shopper)
      await placeOrder(shopper)
      await buttons(shopper).goToPayment.click()
      await pay(shopper)

      const orders = world.orders.slice(formerOrders)
      assert.equal(orders.length, 1)
      const [{ customerOrder, paidAt, skus }] = orders
      await page.getByRole('button', { name: customerOrder?.documentNo }).waitFor()
      assert.equal(skus.length, 2)
      assert.ok(paidAt)
      assert.equal(world.payments.length, 1)
    })
  }
})
