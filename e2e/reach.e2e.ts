import assert from 'node:assert/strict'
import { describe } from 'node:test'
import type { Locator } from 'playwright-core'

import type { DatabaseValue } from '../backend/databaseTree'
import { fillText } from '../src/strings/texts'
import { credentialsOf, openApp } from './browser'
import { attentive } from './reach'
import { addFromSearch, buttons, checkOut, followLink, newShopper, placeOrder } from './shopper'
import { run, type Stage } from './stage'
import { fillCarts, take, tours } from './tours'

/** The first two customers are a restaurant and a household. */
async function openAs(customer: 0 | 1, { backEnd, browser }: Stage) {
  const as = credentialsOf(backEnd.world.customers[customer])
  const page = await openApp(browser, { app: backEnd.url, language: 'en', as })
  const shopper = attentive(newShopper(page, 'en'))
  const press = buttons(shopper)
  await shopper.step('see the market', async () => {}, press.marketTab)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first()
  return { ...shopper, press, button }
}

run('everybody can use the menu and the form of an address', async (stage) => {
  const { page, step, texts, button } = await openAs(1, stage)
  const addresses = button(texts.shippingAddressSetting)
  const add = button(texts.addNew)
  const form = page.getByRole('dialog', { name: texts.addNewAddress })
  await step('open the menu', () => button(texts.menu).click(), addresses)
  await step('see the addresses', () => addresses.click(), add)
  await step('open the form', () => add.click(), form)
})

run('everybody can read the documents of an order and correct a tax invoice', async (stage) => {
  const { world } = stage.backEnd
  const { user_id } = world.customers[0].record
  world.carts.set(user_id, [{ guid: 'carrots-bag-1-kg', quantity: 20 }])
  const shopper = await openAs(0, stage)
  const { page, step, texts, press, button } = shopper

  const order = button(/^Order: CO/)
  const papers = button(texts.allDocuments)
  await step('see the orders', () => press.ordersTab.click(), order)
  await step('see an order', () => order.click(), papers)
  await step('see its papers', () => papers.click(), button('Invoice'))
  await page.goBack()

  await page.setViewportSize({ width: 320, height: 640 })
  await checkOut(shopper)
  const wish = page.getByRole('checkbox', { name: texts.taxRequestTitle })
  const company = page.getByLabel(texts.companyName)
  await step('wish for a tax invoice', () => wish.click(), company)
  await company.fill('')
  await step('be refused', () => press.placeOrder.click(), button(/^OK$/))
  await step('mend it', () => button(/^OK$/).click(), company.and(page.locator(':focus')))
  const [field, footer] = await Promise.all(
    [company, page.getByTestId('checkout-footer')].map((place) => place.boundingBox()),
  )
  assert.ok(field!.y + field!.height <= footer!.y, 'the field lies below the footer')
})

const readers = [
  { language: 'th', customer: 0, width: 320 },
  { language: 'en', customer: 1, width: 390 },
] as const

describe('everybody can use every screen', { concurrency: true }, () => {
  for (const { language, customer, width } of readers) {
    run(`in ${language}, ${width} points wide`, async ({ backEnd: { world, url }, browser }) => {
      fillCarts(world)
      const asCustomer = credentialsOf(world.customers[customer])
      const visits = Object.values(tours).map(async (tour) => {
        const as = tour === tours.visitAsGuest ? undefined : asCustomer
        const page = await openApp(browser, { app: url, language, as })
        await page.setViewportSize({ width, height: 640 })
        await take(tour, attentive(newShopper(page, language)))
        assert.equal(await page.locator('html').getAttribute('lang'), language)
      })
      await Promise.all(visits)
    })
  }
})

run('the keyboard reaches what is in sight, and the focus comes back to it', async (stage) => {
  const { page, step, press, button, texts } = await openAs(0, stage)
  const focused = page.locator(':focus')
  await step('see the orders', () => press.ordersTab.click(), button(/^Order: CO/))
  await press.cart.focus()
  await page.keyboard.press('Shift+Tab')
  await press.search.and(focused).waitFor()
  await page.keyboard.press('Shift+Tab')
  assert.equal(await focused.count(), 0)

  await press.cart.focus()
  await step('open the cart', () => page.keyboard.press('Enter'), press.back)
  // The chat button lies over every screen, so no screen may remember it as its focus.
  await button(texts.chatWithUs).focus()
  await press.back.focus()
  await page.goBack()
  await press.cart.and(focused).waitFor()

  const menu = button(texts.menu)
  const logOut = button(texts.logout)
  await menu.focus()
  await step('open the menu', () => page.keyboard.press('Enter'), logOut)
  await page.keyboard.press('Shift+Tab')
  await logOut.and(focused).waitFor()
  await page.keyboard.press('Escape')
  await menu.and(focused).waitFor()

  await followLink(page, 'market/vegetables')
  await page.getByRole('checkbox', { checked: false }).first().focus()
  await page.keyboard.press('Space')
  await page.getByRole('checkbox', { checked: true }).and(focused).waitFor()

  await followLink(page, 'navigation/Consent')
  await page.getByRole('link', { name: texts.clickForDetails }).focus()
  await step('read more', () => page.keyboard.press('Enter'), page.locator('iframe'))
})

run(
  'the keyboard shows where it is, and stays there when a press replaces what it pressed',
  async (stage) => {
    const { page, press, button } = await openAs(0, stage)
    const focused = page.locator(':focus')
    const product = button(/^Eggs, size 1/)
    await product.waitFor()
    // The focus ring must be visible on a green bar, on a picture and on a white card.
    for (const place of [
      press.cart,
      button('In your kitchen before 7 am'),
      press.addToCart.first(),
    ]) {
      const before = await place.screenshot()
      await place.focus()
      await page.keyboard.press('Tab')
      await page.keyboard.press('Shift+Tab')
      assert.notDeepEqual(await place.screenshot(), before)
    }

    while (!(await product.and(focused).isVisible())) await page.keyboard.press('Tab')
    const { x, width } = (await product.boundingBox())!
    assert.ok(x >= 0 && x + width <= page.viewportSize()!.width)

    await page.keyboard.press('Tab')
    await page.keyboard.press('Enter')
    await page.getByRole('textbox', { name: 'Qty' }).and(focused).waitFor()
    await page.keyboard.press('Shift+Tab')
    await page.keyboard.press('Enter')
    await press.addToCart.and(focused).waitFor()
  },
)

run('a screen reader follows the customer, and says what a press has changed', async (stage) => {
  const { world } = stage.backEnd
  world.carts.set(world.customers[0].record.user_id, [
    { guid: 'carrots-bag-1-kg', quantity: 20 },
    { guid: 'pork-collar-pack-1-kg', quantity: 3 },
  ])
  const { page, press, button, texts } = await openAs(0, stage)
  const focused = page.locator(':focus')
  const hear = (words: string | RegExp) =>
    page.locator('body > [aria-live]', { hasText: words }).waitFor({ state: 'attached' })

  await followLink(page, 'market/none')
  await hear(texts.productNotFound)
  await followLink(page, 'market/vegetables')
  await page.getByRole('heading', { name: 'Vegetables' }).and(focused).waitFor()
  await hear(/^Total result \d+ item/)
  await press.addToCart.first().click()
  await hear(/, Qty 1$/)

  await press.search.click()
  await page.getByRole('textbox', { name: texts.search }).fill('kale')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: texts.resultKeyword }).and(focused).waitFor()

  // Who has only typed, and doesn't move the focus by keys, sees no focus ring.
  await followLink(page, 'navigation/OrderHistory')
  await press.ordersTab.and(page.locator(':focus:not(:focus-visible)')).waitFor()

  await followLink(page, 'market/vegetables')
  await button(/฿/).click()
  const title = page.getByRole('heading', { name: texts.detailTitle }).and(focused)
  await title.waitFor()
  await press.cart.focus()
  // A similar product opens on the same screen.
  await button(/฿/).focus()
  await page.keyboard.press('Enter')
  await title.waitFor()

  await followLink(page, 'navigation/Cart')
  await page.getByRole('heading', { name: texts.cart }).and(focused).waitFor()
  assert.equal(await page.title(), `${texts.cart} – Morvella`)
  const remove = button(`${texts.removeProduct} Carrots Bag 1 kg`)
  await remove.focus()
  await page.keyboard.press('Enter')
  const question = page.getByRole('dialog', { name: /remove this item\? Carrots Bag 1 kg$/ })
  const yes = question.getByRole('button', { name: texts.deleteProductConfirmationRemoveButton })
  await yes.focus()
  await page.keyboard.press('Enter')
  await hear('Not in your cart any more: Carrots Bag 1 kg')
  await question.waitFor({ state: 'detached' })
  await page.locator('#root :focus').waitFor()
  // The words for screen readers don't make the page higher.
  assert.ok(await page.evaluate(() => document.documentElement.scrollHeight === innerHeight))
})

run('a promotion opens from the cart, even if its name ends with a space', async (stage) => {
  const { world } = stage.backEnd
  const promotion = world.promotions.find(({ guid }) => guid === 'promotion-pork-weeks')!
  promotion.title = { th: 'หมู ', en: 'Pork weeks ' }
  world.carts.set(world.customers[0].record.user_id, [
    { guid: 'pork-collar-pack-1-kg', quantity: 3 },
  ])
  const { page, press, button } = await openAs(0, stage)
  await press.cart.click()
  await button(/^view$/i).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Pork weeks' }).click()
  await page.getByRole('heading', { name: 'Pork weeks' }).waitFor()
  assert.equal(await page.title(), 'Pork weeks – Morvella')
})

/** Runs in the browser. True if the sides of the dialog are neither covered nor cut off. */
function isWhole(title: Element) {
  const card = title.parentElement!
  const { left, right, top, height } = card.getBoundingClientRect()
  return [left + 1, right - 1].every((x) =>
    card.contains(document.elementFromPoint(x, top + height / 2)),
  )
}

run(
  'a dialog keeps its sides on a narrow phone, and its words and button on a low one',
  async (stage) => {
    const { world } = stage.backEnd
    world.carts.set(world.customers[0].record.user_id, [{ guid: 'carrots-bag-1-kg', quantity: 20 }])
    const shopper = await openAs(0, stage)
    const { page, press, step, texts } = shopper
    await page.setViewportSize({ width: 320, height: 568 })
    await checkOut(shopper)
    await placeOrder(shopper)
    await step('go to the payment', () => press.goToPayment.click(), press.payByCard)
    await step('choose the card', () => press.payByCard.click(), press.confirmPayment)
    await step('pay', () => press.confirmPayment.click(), press.paymentDone)

    const title = page.getByRole('heading', { name: texts.paymentStateSuccess.title })
    assert.ok(await title.evaluate(isWhole))
    await page.setViewportSize({ width: 568, height: 320 })
    await page.waitForFunction(() => innerHeight === 320)
    for (const part of [title, press.paymentDone]) {
      const { y, height } = (await part.boundingBox())!
      assert.ok(y >= 0 && y + height <= 320)
    }
  },
)

/** Runs in the browser. True if the selected chip is completely on the screen. */
function isCheckedInSight() {
  const { left, right } = document.querySelector('[aria-checked=true]')!.getBoundingClientRect()
  return left >= 0 && right <= innerWidth
}

run('a link scrolls to the chip that it selects, and a mouse can drag the chips', async (stage) => {
  const { backEnd, browser } = stage
  const link = 'morvella://market/meat/pork'
  const page = await openApp(browser, { app: backEnd.url, language: 'en', link })
  const chipInSight = async (name: string) => {
    const chip = page.getByRole('checkbox', { name, checked: true })
    await chip.waitFor()
    await page.waitForFunction(isCheckedInSight)
    return chip
  }
  await chipInSight('Pork')
  await followLink(page, 'market/vegetables/mushrooms-others')
  const chip = await chipInSight('Mushrooms and more')
  const { x, y } = (await chip.boundingBox())!

  await page.mouse.move(x + 5, y + 5)
  await page.mouse.down()
  await page.mouse.move(page.viewportSize()!.width, y + 5, { steps: 5 })
  await page.mouse.up()
  assert.ok((await chip.boundingBox())!.x > x)
})

run('on a narrow phone an offer covers neither the cart nor the "+" button', async (stage) => {
  const shopper = await openAs(0, stage)
  const { page, press, button, texts } = shopper
  await page.setViewportSize({ width: 320, height: 568 })
  await addFromSearch(shopper, 'chicken breast')

  const offer = button(/free!/)
  await offer.waitFor()
  const edges = async (place: Locator) => {
    const { y, height } = (await place.boundingBox())!
    return { top: y, bottom: y + height }
  }
  const [header, notice, plus] = await Promise.all(
    [press.cart, offer, button(texts.increaseQuantity)].map(edges),
  )
  assert.ok(header.bottom <= notice.top && notice.bottom <= plus.top)
})

run('every notice can be answered on a phone that lies on its side', async (stage) => {
  const { world } = stage.backEnd
  const due = { is_show_suspenddate_notify: true, suspend_date: '2027-03-15' }
  Object.assign(world.customers[0].record, due)
  const { page, press, button, texts } = await openAs(0, stage)
  await page.setViewportSize({ width: 568, height: 320 })
  await press.close.click()

  const tell = (flag: DatabaseValue) => world.database.set('/maintenanceFlag/data', flag)
  const askForUpdate = (type: string) =>
    tell({ forceUpdate: { platform: { android: [{ enabled: true, type, version: '99' }] } } })
  askForUpdate('HARD')
  await button(texts.forceUpdateButton).click({ trial: true })
  askForUpdate('SOFT')
  await press.close.click()
  tell({ isMaintenance: true, targetRoute: ['Payment', 'Market'] })
  await press.close.click()
})

run('an order can be finished, or refused, on a phone that lies on its side', async (stage) => {
  const { world } = stage.backEnd
  const [restaurant] = world.customers
  restaurant.purchaseLimit = 100
  world.carts.set(restaurant.record.user_id, [{ guid: 'pork-collar-pack-1-kg', quantity: 3 }])
  const { page, press, button, texts } = await openAs(0, stage)
  await page.setViewportSize({ width: 568, height: 320 })

  await followLink(page, 'navigation/ConfirmOrder')
  await press.date.first().click()
  await press.time.first().click()
  await press.placeOrder.click()
  await page.getByText(texts.increaseCreditLimit).waitFor()
  await press.close.click()

  await followLink(page, 'navigation/PinLocation')
  await button(texts.continueToNextStep).click()
  await button(texts.pinned_address).click()
  await button(texts.continue).click()
  await button(texts.confirm).click({ trial: true })
})

run('the checkout stays in its place when the customer chooses another box', async (stage) => {
  const { world } = stage.backEnd
  world.carts.set(world.customers[1].record.user_id, [
    { guid: 'pork-collar-pack-1-kg', quantity: 3 },
    { guid: 'broccoli-pack-500-g', quantity: 1 },
    { guid: 'pineapple-peeled-pack-500-g', quantity: 1 },
  ])
  const { page, press, button, texts } = await openAs(1, stage)
  await followLink(page, 'navigation/ConfirmOrder')
  await press.date.first().click()
  await press.time.first().click()
  await button(texts.showAllItemList).click()
  const boxes = page.getByText(texts.deliveryBoxType)
  await boxes.evaluate((title) => title.scrollIntoView({ block: 'center' }))
  const place = await boxes.boundingBox()
  // Not `click`, which would scroll to the box first.
  const pressBox = () => page.getByRole('radio', { checked: false }).last().dispatchEvent('click')
  await Promise.all([page.waitForResponse(/shopping-cart\/validate/), pressBox()])
  await press.placeOrder.click({ trial: true })
  assert.deepEqual(await boxes.boundingBox(), place)
})

function isOnTop(words: string) {
  return Array.from(document.querySelectorAll('[dir=auto]')).some((text) => {
    const { x, y, width, height } = text.getBoundingClientRect()
    const seen = document.elementFromPoint(x + width / 2, y + height / 2)
    return text.textContent === words && seen !== null && text.contains(seen)
  })
}

run('errors and the maintenance notice lie above an open sheet', async (stage) => {
  const { world } = stage.backEnd
  for (const product of world.products) if (product.name.en === 'Pork collar') product.stock = 0
  const { page, step, press, button, texts } = await openAs(0, stage)
  const field = page.getByRole('textbox', { name: texts.search })
  const substitutes = button(texts.substitute.modal.button)
  const dialog = page.getByRole('dialog', { name: texts.substitute.modal.title })
  const add = dialog.getByRole('button', { name: texts.addToCart }).first()
  await step('open the search', () => press.search.click(), field)
  await field.fill('pork')
  await step('search', () => field.press('Enter'), substitutes)
  await step('see the substitutes', () => substitutes.click(), add)

  world.disturbances.push({ path: '/api/order/*', method: 'POST', effect: 'fail' })
  // The error shows for a moment only, so the page itself looks for it in every frame.
  const message = fillText(texts.notInCart, { products: 'Pork loin Pack 1 kg' })
  const failure = page.waitForFunction(isOnTop, message, { polling: 'raf' })
  await Promise.all([failure, add.click()])
  world.database.set('/maintenanceFlag/data', { isMaintenance: true })
  await page.getByRole('alert', { name: texts.underConstruction }).click({ trial: true })
})
