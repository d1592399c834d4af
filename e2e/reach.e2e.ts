import { openApp } from './browser'
import { attentive } from './reach'
import { buttons, checkOut, newShopper } from './shopper'
import { run, type Stage } from './stage'

/** The first two customers are a restaurant and a household. */
async function openAs(customer: 0 | 1, { backEnd, browser }: Stage) {
  const { record, password } = backEnd.world.customers[customer]
  const as = { email: record.email, password }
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

run('everybody can see the papers of an order, and mend a tax invoice', async (stage) => {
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

  await checkOut(shopper)
  const wish = page.getByRole('checkbox', { name: texts.taxRequestTitle })
  const company = page.getByLabel(texts.companyName)
  await step('wish for a tax invoice', () => wish.click(), company)
  await company.fill('')
  await step('be refused', () => press.placeOrder.click(), button(/^OK$/))
  await step('mend it', () => button(/^OK$/).click(), company.and(page.locator(':focus')))
})
