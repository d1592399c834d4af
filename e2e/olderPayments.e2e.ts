import assert from 'node:assert/strict'
import { describe } from 'node:test'
import type { Page } from 'playwright-core'

import { invoiceOf } from '../backend/invoices'
import { ordersOf } from '../backend/orders'
import type { Payment } from '../backend/payments'
import { credentialsOf, openApp } from './browser'
import { followLink, newShopper } from './shopper'
import { run, type Stage } from './stage'
import {
  makeUnpaid,
  read,
  unpaidOrder,
  waitUntil,
  waysToPay,
  type Payer,
  type WayToPay,
  type Word,
} from './waysToPay'

type Way = keyof typeof waysToPay
const ways = Object.keys(waysToPay) as Way[]

const nothingToPay = 'Nothing to pay right now'

/** The first customer, with one order to pay, on a device of their own. */
async function open({ backEnd: { world, url }, browser }: Stage, screen: string): Promise<Payer> {
  const [customer] = world.customers
  const order = unpaidOrder(world, customer)
  const page = await openApp(browser, {
    app: url,
    language: 'en',
    as: credentialsOf(customer),
    link: `morvella://navigation/${screen}`,
  })
  page.setDefaultTimeout(100_000)
  return {
    ...newShopper(page, 'en'),
    world,
    customer,
    order,
    lies: await hearLies({ page, order }),
    control: (method, path, data) => page.request.fetch(`${url}/control/${path}`, { method, data }),
  }
}

/** Collects texts in which the app calls the order paid or cancelled while it is not. */
async function hearLies({ page, order }: Pick<Payer, 'page' | 'order'>) {
  const lies: string[] = []
  await page.exposeFunction('hear', (words: string) => {
    const isPaid = /payment (was )?successful/i.test(words)
    const isCancelled = /order (has been )?cancelled/i.test(words)
    if (isPaid && !order.paidAt) lies.push(words)
    if (isCancelled && order.status !== 'CANCELLED') lies.push(words)
  })
  await page.evaluate(() => {
    const { hear } = globalThis as unknown as { hear: (words: string | null) => void }
    new MutationObserver((changes) => {
      for (const { target, addedNodes } of changes) {
        for (const node of [...Array.from(addedNodes), target]) hear(node.textContent)
      }
    }).observe(document, { childList: true, characterData: true, subtree: true })
  })
  return lies
}

/**
 * Checks that the order history shows the payment's state in the back end, that no invoice is paid
 * twice, and that the app has told no lies.
 */
async function checkBook(payer: Payer, status: Payment['status'] | 'open') {
  const { page, texts, world, order, lies } = payer
  const { inv_running_number: invoice } = invoiceOf(order)
  const taken = world.payments.filter(
    (payment) => payment.invoices.includes(invoice) && payment.status !== 'failed',
  )
  assert.deepEqual(
    taken.map((payment) => payment.status),
    status === 'open' ? [] : [status],
  )
  await followLink(page, 'navigation/OrderHistory')
  const number = String(order.legacyPOID)
  await page.getByRole('button', { name: number }).click()
  const state = status === 'succeeded' ? texts.paymentSuccessful : texts.waitingForPayment
  await page.getByText(state).last().waitFor()
  assert.deepEqual(lies, [])
}

/** Tells the app that it is in front again, such as after a visit to the bank's app. */
const comeToFront = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

const goTo = ({ page }: Payer, screen: string) => followLink(page, `navigation/${screen}`)

/**
 * Pays and waits until the app shows the bank's answer. With `comesLater`, the payment is pending
 * first.
 */
async function pay(payer: Payer, road: Way, word: Word, comesLater = false) {
  const way = waysToPay[road]
  const says = way.says(payer.texts)
  await way.prepare(payer, comesLater ? 'pending' : word)
  await way.pay(payer)
  if (comesLater) {
    await read(payer, says.pending)
    await payer.control('PATCH', 'payments', { road, status: word })
  }
  await read(payer, says[word])
}

describe('the older ways to pay', { concurrency: 4 }, () => {
  for (const road of ways) {
    const way = waysToPay[road]

    run(`${road}, refused and tried again`, async (stage) => {
      const payer = await open(stage, way.screen)
      // The answer to a slip comes later, after a review. For a saved card it comes at once or
      // never.
      await pay(payer, road, 'failed', road === 'slip')
      await checkBook(payer, 'open')
      await goTo(payer, way.screen)
      await pay(payer, road, 'succeeded', road !== 'card')
      await checkBook(payer, 'succeeded')
      if (road === 'card') return
      await goTo(payer, way.screen)
      await read(payer, nothingToPay)
    })

    run(`${road}, with the money on its way while the customer is elsewhere`, async (stage) => {
      const payer = await open(stage, way.screen)
      await pay(payer, road, 'pending')
      await checkBook(payer, 'pending')
      await goTo(payer, way.screen)
      await payer.control('PATCH', 'payments', { road, status: 'succeeded' })
      await goTo(payer, 'Payment')
      await read(payer, nothingToPay)
      await checkBook(payer, 'succeeded')
    })

    run(`${road}, with the answer lost`, async (stage) => {
      const payer = await open(stage, way.screen)
      const { world, texts } = payer
      await way.prepare(payer, 'succeeded')
      world.disturbances = [{ path: way.request, method: 'POST', effect: 'dropAnswer' }]
      await way.pay(payer)
      await waitUntil('the payment', () => world.payments.length > 0)
      const { lost } = way.says(texts)
      if (lost) await read(payer, lost)
      // The disturbance stays: browsers send some requests again by themselves.
      await checkBook(payer, road === 'slip' ? 'pending' : 'succeeded')
    })
  }

  run('all ways at once', async (stage) => {
    const payers = await Promise.all(ways.map((road) => open(stage, waysToPay[road].screen)))
    const each = (act: (way: WayToPay, payer: Payer) => Promise<unknown>) =>
      Promise.all(ways.map((road, place) => act(waysToPay[road], payers[place])))
    await each((way, payer) => way.prepare(payer, 'succeeded'))
    await each((way, payer) => way.pay(payer))
    await each((way, payer) => {
      const { succeeded, pending, refused } = way.says(payer.texts)
      return Promise.any([succeeded, pending, refused].map((words) => read(payer, words)))
    })
    const { payments } = stage.backEnd.world
    const [taken] = payments.filter(({ status }) => status !== 'failed')
    await each((_, payer) => checkBook(payer, taken.status))
  })

  run('one order by slip, the next one by card on another device', async (stage) => {
    const { world } = stage.backEnd
    const phone = await open(stage, 'PaymentBank')
    await pay(phone, 'slip', 'pending')
    const [next] = ordersOf(world, phone.customer).filter((order) => order !== phone.order)
    makeUnpaid(world, next)

    const tablet = await open(stage, 'PaymentCreditCard')
    await tablet.page.getByText(tablet.texts.reviewBeside).waitFor()
    await pay(tablet, 'card', 'succeeded')
    assert.deepEqual([Boolean(next.paidAt), phone.order.paidAt], [true, undefined])

    await goTo(phone, 'Payment')
    await read(phone, 'We are checking your payment')
    await phone.control('PATCH', 'payments', { road: 'slip', status: 'succeeded' })
    await goTo(phone, 'PaymentBank')
    await read(phone, nothingToPay)
    await checkBook(phone, 'succeeded')
  })

  run('the money for a QR code arrives once', async (stage) => {
    const payer = await open(stage, 'PaymentQrCode')
    const { page, control, customer } = payer
    const code = page.getByLabel(/^Thai QR Payment/)
    await code.waitFor()
    await comeToFront(page)
    await checkBook(payer, 'open')

    await goTo(payer, 'PaymentQrCode')
    await code.waitFor()
    const money = `qr-money/${customer.record.user_id}`
    await Promise.all([control('POST', money), control('POST', money)])
    await comeToFront(page)
    await read(payer, nothingToPay)
    await checkBook(payer, 'succeeded')

    await goTo(payer, 'PaymentMethod')
    await page.getByText('Thai QR Code').click()
    await read(payer, nothingToPay)
  })
})
