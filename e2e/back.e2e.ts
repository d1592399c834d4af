import assert from 'node:assert/strict'

import { en } from '../src/strings/texts'
import { credentialsOf, openApp } from './browser'
import { addFromCategory, buttons, checkOut, newShopper } from './shopper'
import { run, type Stage } from './stage'

async function openAsHousehold({ backEnd, browser }: Stage) {
  const household = backEnd.world.customers[1]
  const as = credentialsOf(household)
  const page = await openApp(browser, { app: backEnd.url, language: 'en', as })
  return { household, shopper: newShopper(page, 'en') }
}

run("the browser's Back goes one screen back, and first closes a sheet", async (stage) => {
  const { shopper } = await openAsHousehold(stage)
  const { page } = shopper
  const { marketTab, search } = buttons(shopper)
  await marketTab.waitFor()
  const address = page.url()

  const field = page.getByRole('textbox', { name: shopper.texts.search })
  await search.click()
  await field.waitFor()
  await page.goBack()
  await field.waitFor({ state: 'detached' })

  await addFromCategory(shopper, 'Meat')
  const order = page.getByRole('radio')
  await page.getByRole('button', { name: shopper.texts.sorting_price.title }).click()
  await order.first().waitFor()
  await page.goBack()
  await order.first().waitFor({ state: 'detached' })
  await page.goBack()
  await page.getByRole('button', { name: 'Meat' }).and(page.locator(':focus')).waitFor()

  const menu = page.getByRole('button', { name: shopper.texts.menu })
  await menu.click()
  await page.getByRole('button', { name: shopper.texts.logout }).hover()
  await page.keyboard.press('Escape')
  await menu.and(page.locator(':focus')).waitFor()
  assert.equal(await page.getByText(shopper.texts.press_exit).count(), 0)

  await menu.click()
  await page.getByRole('button', { name: shopper.texts.shippingAddressSetting }).click()
  const add = page.getByRole('button', { name: shopper.texts.addNew })
  const sheet = page.getByRole('dialog', { name: shopper.texts.addNewAddress })
  for (const leave of [() => page.goBack(), () => page.keyboard.press('Escape')]) {
    await add.click()
    await sheet.getByRole('textbox').first().focus()
    await leave()
    await sheet.waitFor({ state: 'detached' })
    await add.and(page.locator(':focus')).waitFor()
  }
  assert.equal(page.url(), address)
})

run('a double press on Back presses nothing on the screen below', async (stage) => {
  const { shopper } = await openAsHousehold(stage)
  const { page, texts } = shopper
  const press = buttons(shopper)
  const market = press.marketTab
  const meat = page.getByRole('button', { name: 'Meat' }).first()
  const field = page.getByRole('textbox', { name: texts.search })
  const more = page.getByRole('button', { name: texts.increaseQuantity }).first()

  await meat.click()
  await press.addToCart.first().click()
  // This button opens no other screen, so both presses count.
  await more.dblclick()
  await page.getByText('3.00 kg').waitFor()
  await press.back.dblclick()
  await market.click()
  assert.equal(await field.count(), 0)

  await press.search.click()
  await page.getByRole('button', { name: texts.cancel, exact: true }).dblclick()
  await field.waitFor({ state: 'detached' })
  await market.click()
  assert.equal(await press.orderNow.count(), 0)
})

run('another address leaves the rest of the checkout as it was', async (stage) => {
  const { shopper, household } = await openAsHousehold(stage)
  const { page, texts } = shopper
  await addFromCategory(shopper, 'Meat')
  await checkOut(shopper)

  const [other] = household.addresses.filter(({ is_default }) => !is_default)
  const [street] = other.shipping_address.split('::')
  await page.getByRole('button', { name: texts.changeAddress, exact: true }).click()
  const saved = page.waitForResponse(/SetDefaultDeliveryAddress/)
  await page.getByRole('button', { name: texts.select, exact: true }).click()
  await saved
  await page.goBack()
  await page.getByText(street).waitFor()
  await buttons(shopper).placeOrder.waitFor()
})

run('Back leads to where the customer was in a long list', async ({ backEnd, browser }) => {
  const link = 'morvella://market/vegetables'
  const page = await openApp(browser, { app: backEnd.url, language: 'en', link })
  const button = (name: RegExp) => page.getByRole('button', { name })
  const product = button(/^Sweet corn/)
  await button(/^Chinese kale/).hover()
  while (!(await product.isVisible())) await page.mouse.wheel(0, 1000)
  await product.hover()

  const place = await product.boundingBox()
  await product.click()
  await page.getByText(en.detailTitle, { exact: true }).waitFor()
  await page.goBack()
  await product.waitFor()
  assert.deepEqual(await product.boundingBox(), place)
})
