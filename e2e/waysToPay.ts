import { setTimeout } from 'node:timers/promises'
import type { Frame } from 'playwright-core'
import sharp from 'sharp'

import type { Order } from '../backend/orders'
import type { Road } from '../backend/payments'
import type { Customer } from '../backend/seed/customers'
import type { World } from '../backend/world'
import type { Strings } from '../src/strings/texts'
import { buttons, type Shopper } from './shopper'

/** How a payment ends, by the word of the bank or of the review of a slip. */
export type Word = 'succeeded' | 'failed' | 'pending'

/** A customer with one order to pay. */
export interface Payer extends Shopper {
  world: World
  customer: Customer
  order: Order
  /** What the app has wrongly said about the order, such as that it is paid. */
  lies: string[]
  /** Sends a request to an address below `/control/` of the back end. */
  control: (method: string, path: string, data?: object) => Promise<unknown>
}

export interface WayToPay {
  screen: string
  /** Does everything but the last press, for a payment that will end with `word`. */
  prepare: (payer: Payer, word: Word) => Promise<unknown>
  /** Presses the last button twice, as customers in a hurry do. */
  pay: (payer: Payer) => Promise<unknown>
  /** The path of the request that takes the money or the transfer slip. */
  request: string
  /**
   * What the app shows when the payment has ended; "refused" if the order is being paid in another
   * way already.
   */
  says: (texts: Strings) => Record<Word | 'refused', string | RegExp> & {
    /**
     * What the app shows when the answer is lost. Nothing for a page in a frame, which can't tell
     * that it is broken.
     */
    lost?: string
  }
}

/** Makes a past order one that was placed just now. */
export function makeUnpaid(world: World, order: Order) {
  const createdAt = new Date(world.now()).toISOString()
  Object.assign(order, { status: 'ACTIVE', paidAt: undefined, paidType: 'PRE_PAID', createdAt })
}

/** The customer's first order, which now waits for its payment. */
export function unpaidOrder(world: World, { record }: Customer): Order {
  const order = world.orders.find(({ buyerId }) => buyerId === record.user_id)!
  if (order.paidAt) makeUnpaid(world, order)
  return order
}

export async function waitUntil(what: string, isSo: () => boolean | Promise<boolean>) {
  const giveUpAt = Date.now() + 100_000
  while (!(await isSo())) {
    if (Date.now() > giveUpAt) throw new Error(`Waited in vain for: ${what}`)
    await setTimeout(100)
  }
}

/** Waits for words anywhere in the app, also on a web page in it. */
export async function read({ page }: Pick<Payer, 'page'>, words: string | RegExp) {
  const isIn = (frame: Frame) => {
    const places = frame.getByText(words).filter({ visible: true })
    // A frame may be closed while it is searched.
    return places.count().then(Boolean, () => false)
  }
  await waitUntil(String(words), async () => {
    const found = await Promise.all(page.frames().map(isIn))
    return found.includes(true)
  })
}

const button = ({ page }: Payer, name: string) => page.getByRole('button', { name, exact: true })

/** The web page of the screen in front. The pages of the screens below stay open. */
const webPage = ({ page }: Payer, address: string) =>
  page.frameLocator(`iframe[src*="${address}"]`).last()

async function pickSlip(payer: Payer) {
  const { page, texts } = payer
  const chooser = page.waitForEvent('filechooser')
  await button(payer, texts.uploadHere).click()
  const ground = { width: 90, height: 160, channels: 3, background: '#dfe' } as const
  const buffer = await sharp({ create: ground }).png().toBuffer()
  await (await chooser).setFiles({ name: 'slip.png', mimeType: 'image/png', buffer })
  await button(payer, texts.submit).waitFor()
}

const cardNumbers: Record<Word, string> = {
  succeeded: '4242 4242 4242 4242',
  failed: '4000 0000 0000 9995',
  pending: '4000 0000 0000 0077',
}

const alreadyUnderWay = /paid already|Nothing to pay|still checking an earlier payment/

export const waysToPay: Record<Exclude<Road, 'page' | 'qrCode'>, WayToPay> = {
  payplus: {
    screen: 'PayPlus',
    async prepare(payer, word) {
      const codes = { succeeded: '00', failed: '03', pending: '' }
      payer.world.olderPayments.payplusCode = codes[word]
      await webPage(payer, 'kbankapp').getByRole('button').waitFor()
      // The app's loading overlay covers the page for a moment.
      const sign = payer.page.locator('[data-testid=loading-overlay]:visible')
      await sign.first().waitFor({ state: 'detached' })
    },
    pay: (payer) => webPage(payer, 'kbankapp').getByRole('button').dblclick(),
    request: '/kbankapp',
    says: () => ({
      succeeded: 'The payment was successful',
      failed: 'The bank has refused the payment',
      pending: 'Please confirm the payment in the K PLUS app',
      refused: alreadyUnderWay,
      lost: 'The payment was successful',
    }),
  },
  slip: {
    screen: 'PaymentBank',
    prepare: pickSlip,
    pay: (payer) => button(payer, payer.texts.submit).dblclick(),
    request: '/baseapi/Payments/UploadFileSlip',
    says: ({ noPayment1, slipReviewed, thankyouSupport }) => ({
      succeeded: noPayment1,
      failed: slipReviewed,
      pending: thankyouSupport,
      refused: alreadyUnderWay,
      lost: thankyouSupport,
    }),
  },
  webCard: {
    screen: 'PaymentNow',
    async prepare(payer, word) {
      const gateway = webPage(payer, '2c2p')
      await gateway.getByLabel('Card number').fill(cardNumbers[word])
      await gateway.getByLabel('Expiry date').fill('12/30')
      await gateway.getByLabel('Security code').fill('123')
    },
    pay: (payer) =>
      webPage(payer, '2c2p').getByRole('button', { name: 'Pay', exact: true }).dblclick(),
    request: '/2c2p/*',
    says: ({ paymentStatusSuccess, paymentStatusError, paymentStatusPending }) => ({
      succeeded: paymentStatusSuccess.header,
      failed: paymentStatusError.header,
      pending: paymentStatusPending.header,
      refused: paymentStatusError.header,
    }),
  },
  card: {
    screen: 'PaymentCreditCard',
    async prepare({ world, customer, ...shopper }, charges) {
      const [card] = world.cardGateway.cards.get(customer.record.user_id)!
      Object.assign(card, { charges })
      await buttons(shopper).confirmPayment.waitFor()
    },
    pay: (payer) => buttons(payer).confirmPayment.dblclick(),
    request: '/api/payment/payments/omise/charge',
    says: (texts) => ({
      succeeded: texts.paymentStateSuccess.title,
      failed: texts.paymentStateFail.title,
      pending: texts.paymentStatePending.title,
      refused: /^(Duplicated payment|Verifying your payment)/,
      lost: texts.paymentStatePending.title,
    }),
  },
}
