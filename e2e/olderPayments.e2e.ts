import assert from 'node:assert/strict'
import { describe } from 'node:test'
import sharp from 'sharp'
import type { BackEnd } from '../backend/server'
import { en } from '../src/strings/texts'
import { openApp } from './browser'
import { followLink } from './shopper'
import { run, type Stage } from './stage'

/** The first customer, who has one order to pay. */
function debtor({ world }: BackEnd) {
  const customer = world.customers[0]
  const order = world.orders.find(({ buyerId }) => buyerId === customer.record.user_id)!
  const createdAt = new Date(world.now()).toISOString()
  Object.assign(order, { status: 'ACTIVE', paidAt: undefined, paidType: 'PRE_PAID', createdAt })
  return { customer, order }
}

async function open({ backEnd, browser }: Stage, route: string) {
  const { customer, order } = debtor(backEnd)
  const { record, password } = customer
  const page = await openApp(browser, {
    app: backEnd.url,
    language: 'en',
    as: { email: record.email, password },
    link: `morvella://navigation/${route}`,
  })
  page.setDefaultTimeout(100_000)
  const control = (path: string, method: string, data?: object) =>
    page.request.fetch(`${backEnd.url}/control/${path}`, { method, data })
  return { page, order, control, userId: record.user_id }
}

describe('the older ways to pay', { concurrency: 2 }, () => {
  run('a transfer slip is reviewed', async (stage) => {
    const { world } = stage.backEnd
    const { page, order } = await open(stage, 'PaymentBank')
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: en.uploadHere }).click()
    const ground = { width: 900, height: 1600, channels: 3, background: '#dfe' } as const
    const buffer = await sharp({ create: ground }).png().toBuffer()
    await (await chooser).setFiles({ name: 'slip.png', mimeType: 'image/png', buffer })
    await page.getByRole('button', { name: en.submit }).click()
    await page.getByText(en.thankyouSupport).waitFor()
    assert.deepEqual(
      world.payments.map(({ road, status }) => [road, status]),
      [['slip', 'pending']],
    )

    // Its time to pay is over, but the money may be on its way.
    order.createdAt = new Date(world.now() - 3_600_000).toISOString()
    await page.request.get(`${stage.backEnd.url}/remote-config`)
    assert.equal(order.status, 'ACTIVE')
  })

  run('K PLUS pays once, and its result is gone afterwards', async (stage) => {
    const { world } = stage.backEnd
    const { page, order } = await open(stage, 'PayPlus')
    const pay = page.frameLocator('iframe').getByRole('button', { name: 'Pay with K PLUS' })
    // The page waits for a moment under the app's own sign, which takes every press.
    await pay.press('Enter')
    const result = page.getByText('The payment was successful')
    await result.waitFor()
    assert.ok(order.paidAt)
    assert.equal(world.payments.length, 1)
    await page.getByRole('button', { name: en.ok, exact: true }).click()
    await result.waitFor({ state: 'detached' })

    await followLink(page, 'navigation/PayPlus')
    await page
      .frameLocator('iframe[src*="kbankapp"]')
      .getByText('Nothing to pay right now')
      .first()
      .waitFor()
    assert.equal(await result.count(), 0)
  })

  run('the money for a QR code arrives once', async (stage) => {
    const { world } = stage.backEnd
    const { page, order, control, userId } = await open(stage, 'PaymentQrCode')
    await page.getByLabel(/^Thai QR Payment/).waitFor()
    assert.equal((await control(`qr-money/${userId}`, 'POST')).status(), 200)
    assert.equal((await control(`qr-money/${userId}`, 'POST')).status(), 409)
    assert.ok(order.paidAt)
    assert.equal(world.payments.length, 1)

    await followLink(page, 'navigation/PaymentMethod')
    await page.getByText('Thai QR Code').click()
    await page.frameLocator('iframe').getByText('Nothing to pay right now').waitFor()
  })
})
