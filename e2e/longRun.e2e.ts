import assert from 'node:assert/strict'

import { cartOf } from '../backend/cart'
import { productByGuid } from '../backend/catalogue'
import { orderLine, ordersOf } from '../backend/orders'
import type { Customer } from '../backend/seed/customers'
import { DAY_MS } from '../backend/time'
import type { World } from '../backend/world'
import { newDevice } from './browser'
import { complaintsOf } from './complaints'
import { accountsOf, newcomer, register } from './newcomer'
import { attentive } from './reach'
import {
  addAccount,
  boughtBefore,
  addFirst,
  applyCode,
  arrive,
  buttons,
  checkOut,
  confirmPayment,
  followLink,
  linesIn,
  newShopper,
  placeOrder,
  switchTo,
  type Shopper,
} from './shopper'
import { run } from './stage'

/** Gives a customer an order of last week and a part in the month's mission. */
function giveHistory(world: World, customer: Customer) {
  const { user_id: buyerId } = customer.record
  const salmon = productByGuid(world, 'norwegian-salmon-fillet-piece-1.5-kg')!
  const [otherOrder] = ordersOf(world, world.customers[1])
  const lastWeek = new Date(world.now() - 7 * DAY_MS).toISOString()
  world.orders.push({
    ...otherOrder,
    ...{ guid: 'order-last-week', legacyPOID: 60_001, buyerId },
    customerOrder: { documentNo: 'CO-LAST-WEEK' },
    skus: [orderLine(salmon, 1, customer)],
    createdAt: lastWeek,
    deliveredAt: lastWeek,
  })
  const forHouseholds = world.missions.filter(({ customerType }) => customerType === 'B2C')
  forHouseholds.forEach(({ userIds }) => userIds.push(buyerId))
}

/** Pays by card as a customer without a saved one: the app first opens the form for a new card. */
async function payWithFirstCard(shopper: Shopper) {
  const { page, texts, step } = shopper
  const { payByCard, confirmPayment: payNow } = buttons(shopper)
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })
  const confirm = page.frameLocator('iframe').last().getByRole('button', { name: 'Confirm' })
  const number = field(texts.creditCard_number)
  await step('choose to pay by card', () => payByCard.click(), number)
  await number.fill('4242424242424242')
  await field(texts.creditCard_expiry).fill('1230')
  await field(texts.creditCard_cvc).fill('123')
  await field(texts.creditCard_name).fill('Somchai Jaidee')
  await step('send the card', () => button(texts.continueToNextStep).click(), confirm)
  const card = page.getByRole('radio', { name: /4242/ })
  await step('confirm the card', () => confirm.click(), card)
  await step('choose it', () => card.click(), payNow)
  await confirmPayment(shopper)
}

run('a household goes through a whole week', async ({ backEnd, browser }) => {
  const { world, url } = backEnd
  const [restaurant] = world.customers
  const device = await newDevice(browser, { language: 'th' })
  const page = await device.newPage()
  const complaints = complaintsOf(page)
  const person = newcomer('household')
  const thai = attentive(newShopper(page, 'th'))
  await arrive(thai, url, 'th')
  await register(thai, person, world)
  const [household] = accountsOf(world, person)
  giveHistory(world, household)

  const { texts, step } = thai
  const button = (name: string | RegExp) => page.getByRole('button', { name })
  const cartWith = (lines: number) => button(`${texts.cart} ${lines}`)
  await followLink(page, 'post/post-household-week')
  await addFirst(thai)
  await cartWith(1).waitFor()

  const campaign = button('ผลไม้ตามฤดูกาล')
  await step('see the campaigns', () => followLink(page, 'navigation/Campaign'), campaign)
  await step('open a campaign', () => campaign.click(), page.getByText(/^ผลไม้ตามฤดูกาล \([1-9]/))
  const { added } = texts.substitute.toast
  const addFruit = () => buttons(thai).addToCart.first().click()
  await step('add from the campaign', addFruit, page.getByText(added))

  const { collect, collected } = texts.post_image.promocode.actions
  const openCode = () => followLink(page, 'post/post-fresh-produce-code')
  await step('find a code', openCode, button(collect))
  await step('collect it', () => button(collect).click(), button(collected))

  const bought = boughtBefore(page).and(page.locator('[aria-checked="false"]')).first()
  await step('see last week', () => followLink(page, 'navigation/Basket'), bought)
  await step('order it again', () => bought.click(), cartWith(3))

  const english = attentive(newShopper(page, 'en'))
  const { marketTab, goToPayment } = buttons(english)
  const languages = page.getByRole('combobox', { name: `${texts.changeLangNew}, ` })
  await step('open the settings', () => followLink(page, 'navigation/Setting'), languages)
  await languages.click()
  await step('read English', () => page.getByRole('radio', { name: 'English' }).click(), marketTab)

  const cart = cartOf(world, household)
  await addAccount(english, restaurant)
  await switchTo(english, restaurant)
  await switchTo(english, household)
  assert.deepEqual(cartOf(world, household), cart)

  await checkOut(english)
  assert.equal(await linesIn(english).count(), 3)
  await applyCode(english, 'MARKET80')
  await placeOrder(english)
  await goToPayment.click()
  await payWithFirstCard(english)

  const [order] = ordersOf(world, household)
  assert.ok(order.paidAt)
  assert.equal(order.summary.discount, 80)
  await page.request.patch(`${url}/control/orders/${order.legacyPOID}`, {
    data: { deliveryStatus: 'DELIVERED' },
  })
  await page.request.post(`${url}/control/pushes`, {
    data: { userId: household.record.user_id, notice: 'delivery' },
  })
  // The push shows a banner, which covers the buttons below for a moment: press it.
  await button('Order delivered').click()
  await button(order.customerOrder!.documentNo).waitFor()
  const stamps = button(/Main Mission/).filter({ hasText: '2/4' })
  await english.step('see another stamp', () => marketTab.click(), stamps)
  assert.deepEqual(complaints, [])
})
