import assert from 'node:assert/strict'
import { openAccount } from '../backend/invoices'
import { openApp } from './browser'
import { buttons, followLink, newShopper } from './shopper'
import { run, type Stage } from './stage'

/** Opens the card gateway's page for a customer who owes something. */
async function startPayment({ backEnd: { world, url }, browser }: Stage) {
  const customer = world.customers.find((person) => openAccount(world, person).orders.length > 0)!
  const { email } = customer.record
  const as = { email, password: customer.password }
  const page = await openApp(browser, { app: url, language: 'en', as })
  const shopper = newShopper(page, 'en')
  await buttons(shopper).paymentTab.waitFor()
  await followLink(page, 'navigation/PaymentNow')

  const gateway = page.frameLocator('iframe')
  async function payWith(number: string) {
    await gateway.getByLabel('Card number').fill(number)
    await gateway.getByLabel('Expiry date').fill('12/30')
    await gateway.getByLabel('Security code').fill('123')
    await gateway.getByRole('button', { name: 'Pay', exact: true }).click()
  }
  const owed = () => openAccount(world, customer).orders.length
  return { ...shopper, world, gateway, payWith, owed }
}

run('a card pays on the page of the older gateway, once', async (stage) => {
  const { page, texts, world, payWith, owed } = await startPayment(stage)
  await payWith('4242 4242 4242 4242')
  await page.getByText(texts.paymentStatusSuccess.header).waitFor()
  await page.getByRole('button', { name: texts.ok, exact: true }).click()
  await page.frameLocator('iframe').getByText('Nothing to pay').waitFor()
  assert.equal(owed(), 0)

  await followLink(page, 'navigation/PaymentNow')
  await page.frameLocator('iframe').getByText('Nothing to pay').waitFor()
  assert.deepEqual(
    world.payments.map(({ status }) => status),
    ['succeeded'],
  )
})

run('a declined card leaves the invoices open', async (stage) => {
  const { page, texts, payWith, owed } = await startPayment(stage)
  await payWith('4000 0000 0000 9995')
  await page.getByText(texts.paymentStatusError.header).waitFor()
  await page.getByRole('button', { name: texts.backForPayment }).click()
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay by card' }).waitFor()
  assert.notEqual(owed(), 0)
})

run('a payment that the bank checks is told when it has come', async (stage) => {
  const { page, texts, payWith, owed } = await startPayment(stage)
  await payWith('4000 0000 0000 0077')
  await page.getByText(texts.paymentStatusPending.header).waitFor()
  assert.notEqual(owed(), 0)
  await page.request.patch(`${stage.backEnd.url}/control/payments`, {
    data: { road: 'webCard', status: 'succeeded' },
  })
  await page.getByText(texts.paymentStatusSuccess.header).waitFor()
  assert.equal(owed(), 0)
})
