import assert from 'node:assert/strict'
import { describe } from 'node:test'

import { sendPush, type PushOrder } from '../backend/pushes'
import type { Customer } from '../backend/seed/customers'
import { th } from '../src/strings/texts'
import { credentialsOf, openApp } from './browser'
import { addAccount, buttons, followLink, newShopper } from './shopper'
import { run } from './stage'

const idOf = ({ record }: Customer) => record.user_id

describe('a payment notice', { concurrency: true }, () => {
  for (const found of ['front', 'background', 'closed'] as const) {
    run(`leads its customer to their payments, app ${found}`, async ({ backEnd, browser }) => {
      const { world, url } = backEnd
      const [restaurant, household, stranger] = world.customers
      const shopper = newShopper(
        await openApp(browser, {
          app: url,
          language: 'en',
          as: credentialsOf(restaurant),
        }),
        'en',
      )
      const { page, texts } = shopper
      const press = buttons(shopper)
      const title = page.getByText(/A payment is due|ถึงกำหนดชำระเงิน/)
      const openMarket = page.getByRole('tab', { name: texts.market, selected: true })
      const button = (name: string) => page.getByRole('button', { name, exact: true })

      /** Waits for the market, since an unfinished link would lead away from what a push opens. */
      async function goToMarket() {
        await followLink(page, 'navigation/Market')
        await openMarket.waitFor()
      }

      /** Waits until a request that the app sends by itself has changed the back end's data. */
      async function until(isSo: () => unknown) {
        while (!isSo()) await page.waitForTimeout(50)
      }
      const device = () => [...world.devices.values()][0]
      const isServed = (customer: Customer) =>
        until(() => device()?.pushToken && device().customers.has(idOf(customer)))

      async function deliver(order: PushOrder) {
        const devices = sendPush(world, { notice: 'payment', found, ...order })
        if (found === 'closed') await page.reload()
        return devices
      }
      const isEverythingRead = () =>
        Object.values(
          world.database.get(`/notifications/${device().id}/messages`) as Record<
            string,
            { notification_type_id: number; is_read: boolean }
          >,
        ).every(({ notification_type_id, is_read }) => notification_type_id !== 4 || is_read)

      async function seePaymentsOf(customer: Customer) {
        await page.frameLocator('iframe').locator('main').waitFor()
        await until(isEverythingRead)
        const cookies = await page.context().cookies()
        const session = cookies.find(({ name }) => name === 'web_session')
        assert.equal(session?.value.split('.')[0], String(idOf(customer)))
      }

      await press.marketTab.waitFor()
      await addAccount(shopper, household)
      await isServed(household)
      await goToMarket()

      await deliver({ userId: idOf(restaurant) })
      if (found === 'front') await title.click()
      await seePaymentsOf(restaurant)

      await goToMarket()
      await deliver({ userId: idOf(household) })
      if (found === 'front') await title.click()
      await page.getByText(household.record.shop_name).waitFor()
      await button(texts.ok).click()
      await seePaymentsOf(household)

      await goToMarket()
      await deliver({ userId: idOf(household), toUserId: idOf(stranger) })
      await until(isEverythingRead)
      assert.equal(await title.count(), 0)
      assert.equal(await openMarket.count(), 1)

      await page.getByRole('button', { name: texts.menu }).first().click()
      await page.getByText(texts.logout, { exact: true }).click()
      await button(texts.switchOk1).click()
      const introduction = page.getByText(th.introMessage1)
      await introduction.waitFor()
      await until(() => device().customers.size === 0)
      assert.deepEqual(await deliver({ userId: idOf(household) }), [])

      // A push to the former customer that was on its way already.
      const topic = 'general_th'
      await until(() => world.pushService.followersOf(topic).length)
      await deliver({ topic, toUserId: idOf(household) })
      await introduction.waitFor()
      const data = { title: 'News', body: 'For everybody' }
      // The app has just started and may not listen yet: send the push until it shows.
      while (!(await page.getByText(data.body).isVisible())) {
        sendPush(world, { topic, data })
        await page.waitForTimeout(200)
      }
      assert.equal(await title.count(), 0)
      assert.equal(await introduction.count(), 1)
    })
  }
})

run('news for everybody come in the language of the app', async ({ backEnd, browser }) => {
  const { world, url } = backEnd
  const [customer] = world.customers
  const page = await openApp(browser, {
    app: url,
    language: 'en',
    as: credentialsOf(customer),
  })
  const followed = () => [
    world.pushService.followersOf('general_th').length,
    world.pushService.followersOf('general_en').length,
  ]
  const follows = async (counts: number[]) => {
    while (followed().join() !== counts.join()) await page.waitForTimeout(50)
  }
  await follows([0, 1])
  await followLink(page, 'navigation/Setting')
  await page.getByText('English', { exact: true }).click()
  await page.getByText('ภาษาไทย', { exact: true }).last().click()
  await follows([1, 0])
})
