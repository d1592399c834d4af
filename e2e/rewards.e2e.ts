import assert from 'node:assert/strict'

import { ordersOf } from '../backend/orders'
import { credentialsOf, openApp } from './browser'
import { attentive } from './reach'
import {
  addFromCategory,
  applyCode,
  buttons,
  checkOut,
  followLink,
  newShopper,
  openCart,
  placeOrder,
} from './shopper'
import { run } from './stage'

run('a completed mission takes something off the next order', async ({ backEnd, browser }) => {
  const { world, url } = backEnd
  const [restaurant] = world.customers
  const page = await openApp(browser, {
    app: url,
    language: 'en',
    as: credentialsOf(restaurant),
  })
  const shopper = attentive(newShopper(page, 'en'))
  const { texts, step } = shopper
  const { back } = buttons(shopper)
  const card = page.getByRole('button', { name: /Main Mission/ })
  const button = (name: string | RegExp) => page.getByRole('button', { name })

  await card.filter({ hasText: '4/5' }).waitFor()
  const [order] = ordersOf(world, restaurant)
  await page.request.patch(`${url}/control/orders/${order.legacyPOID}`, {
    data: { deliveryStatus: 'DELIVERED' },
  })

  await addFromCategory(shopper, 'Meat')
  const full = card.filter({ hasText: '5/5' })
  await step('see the full card in the cart', () => openCart(shopper), full)
  await step('open the programme', () => full.click(), button(texts.missionProgram.myCouponsButton))
  const coupon = page.getByText(/^Mission cashback, ฿\d+$/)
  await step('open the wallet', () => button(texts.missionProgram.myCouponsButton).click(), coupon)
  const reward = world.promoCodes.find(({ owner }) => owner === restaurant.record.user_id)
  assert.ok(reward)

  await step(
    'go back to the programme',
    () => back.click(),
    button(texts.missionProgram.footerButton),
  )
  await step('go back to the cart', () => back.click(), full)
  await step('go back to the meat', () => back.click(), buttons(shopper).cart)
  await checkOut(shopper)
  await applyCode(shopper, reward.code)
  await placeOrder(shopper)
  const { goToPayment, payByCard } = buttons(shopper)
  await step('see what to pay', () => goToPayment.click(), payByCard)
  assert.equal(ordersOf(world, restaurant)[0].summary.discount, reward.volume)

  const usedTab = page.getByRole('tab', { name: texts.coupon_used })
  await step('come back later', () => followLink(page, 'navigation/PromoCodeWallet'), usedTab)
  const used = page.getByText(reward.description.en)
  await step('find the coupon among the used ones', () => usedTab.click(), used)
  assert.equal(await coupon.count(), 0)
})
