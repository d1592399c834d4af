import { HTTPException } from 'hono/http-exception'

import type { OmiseChargeParams } from '../../src/features/payments/cards/cardGateway'
import { serviceFault, signedIn, type BackEndApp, type BackEndContext, type Texts } from '../app'
import { baseOperations, forCustomers, success } from '../baseApi'
import { describeCard } from '../cardGateway'
import { accountUnderWay, openAccount } from '../invoices'
import { enterPayment, newId, pendingPayment, whyRefused } from '../payments'
import type { Customer } from '../seed/customers'
import { THAI_TIME_MS } from '../time'
import type { World } from '../world'

/** A date as the base API writes it: Thai time without a zone. */
const localTime = (instant: number) =>
  new Date(instant + THAI_TIME_MS).toISOString().slice(0, 19).replace('T', ' ')

/** What customers owe, and every way to pay it. */
export function paymentRoutes(app: BackEndApp, world: World) {
  accountRoutes(app, world)
  savedCardRoutes(app, world)
  chargeRoutes(app, world)
}

function accountRoutes(app: BackEndApp, world: World) {
  baseOperations(app, {
    'GET Payments/GetPayments': forCustomers(({ customer }) => {
      const due = openAccount(world, customer)
      const isAllUnderWay = due.orders.length === 0
      // Without invoices, the app would take for paid what is still being paid.
      const account = isAllUnderWay ? accountUnderWay(world, customer) : due
      const { invoices, total, credit, grandTotal, payBy } = account
      const slip = pendingPayment(world, customer, 'slip')
      return success({
        payments: {
          items: invoices,
          summary: {
            total,
            ...(payBy && {
              po_time_off: localTime(payBy),
              po_time_off_millisec: payBy - world.now(),
            }),
          },
          isslipuploaded: isAllUnderWay && Boolean(slip),
        },
        cn_list: { cn_use: credit },
        pending_slip: { has_pending_slip: Boolean(slip), slip_url: slip?.transactionId ?? '' },
        grand_total: grandTotal,
      })
    }),
    'POST Payments/CreatePayPlus': forCustomers(({ customer }) =>
      success({
        transaction_id: newId('payplus'),
        total: openAccount(world, customer).grandTotal,
      }),
    ),
    'POST Payments/CreateReceiveInvoiceFromPayment': forCustomers(() =>
      success({ receive_invoice_id: newId('receipt') }),
    ),

    'GET OmisePayment/CreateTransactionId': forCustomers(({ customer }) => {
      const transaction_id = newId('trxn')
      world.cardGateway.transactions.set(transaction_id, customer.record.user_id)
      return success({ transaction_id })
    }),
    'POST OmisePayment/PayWithClientToken': forCustomers(() =>
      success({ charge_id: newId('chrg'), status: 'successful' }),
    ),
    'POST OmisePayment/CreateCharge': forCustomers(() =>
      success({ charge_id: newId('chrg'), status: 'pending' }),
    ),
    'POST OmisePayment/GeneratePaymentToken': forCustomers(() =>
      success({ payment_token: newId('tokn') }),
    ),
  })
}

/** The text of a Thai bank QR code for an amount: fields of a number, a length and a value. */
export function thaiQrCode(amount: number) {
  const field = (id: string, value: string) => id + String(value.length).padStart(2, '0') + value
  const biller = field('00', 'A000000677010112') + field('01', '010556100001301')
  const text =
    field('00', '01') +
    field('01', '12') +
    field('30', biller) +
    field('53', '764') +
    field('54', amount.toFixed(2)) +
    field('58', 'TH') +
    '6304'
  return text + checksum(text)
}

/** CRC-16/CCITT, as the code's last field wants it. */
function checksum(text: string) {
  let sum = 0xffff
  for (const byte of Buffer.from(text)) {
    sum ^= byte << 8
    for (let bit = 0; bit < 8; bit += 1) sum = (sum << 1) ^ (sum & 0x8000 ? 0x1021 : 0)
    sum &= 0xffff
  }
  return sum.toString(16).toUpperCase().padStart(4, '0')
}

interface CardDetails {
  name: string
  number: string
  expiration_month: number
  expiration_year: number
  security_code: string
}

/** The signed-in customer, who may only ask about themselves. */
function owner(c: BackEndContext, buyerId: string | undefined): Customer {
  const customer = signedIn(c)
  if (String(customer.record.user_id) === buyerId) return customer
  throw serviceFault(403, 'NOT_YOURS', 'This belongs to another customer')
}

function savedCardRoutes(app: BackEndApp, { cardGateway }: World) {
  /** The vault of the card gateway, which alone sees card numbers. */
  app.post('/omise/tokens', async (c) => {
    const { card } = await c.req.json<{ card: CardDetails }>()
    const described = describeCard(card.number)
    if (!described) {
      const message = 'brand not supported (unknown)'
      return c.json({ object: 'error', code: 'invalid_card', message }, 400)
    }
    const id = newId('tokn')
    cardGateway.tokens.set(id, { id: newId('card'), ...described })
    return c.json({ object: 'token', id })
  })

  const customers = '/api/payment/payments/omise/customers'

  app.post(`${customers}/add-card/authorize`, async (c) => {
    const { cardToken, buyerId } = await c.req.json<{ cardToken: string; buyerId: string }>()
    const { record } = owner(c, buyerId)
    const card = cardGateway.tokens.get(cardToken)
    if (!card) throw serviceFault(400, 'INVALID_TOKEN', 'The card token is not known')
    cardGateway.tokens.delete(cardToken)

    const check = newId('chck')
    cardGateway.checks.set(check, { card, buyerId: record.user_id, language: c.get('language') })
    return c.json({
      messages: ['The bank checks the card'],
      webPaymentUrl: `${new URL(c.req.url).origin}/3d-secure/${check}`,
    })
  })

  app.get(`${customers}/:buyerId`, (c) => {
    const { record } = owner(c, c.req.param('buyerId'))
    const cards = cardGateway.cards.get(record.user_id) ?? []
    return c.json({ cards: cards.map(({ id, providerData }) => ({ id, providerData })) })
  })

  app.delete(`${customers}/:buyerId/cards/:cardId`, (c) => {
    const { record } = owner(c, c.req.param('buyerId'))
    const cards = cardGateway.cards.get(record.user_id) ?? []
    const left = cards.filter(({ id }) => id !== c.req.param('cardId'))
    if (left.length === cards.length) throw serviceFault(404, 'NO_CARD', 'There is no such card')
    cardGateway.cards.set(record.user_id, left)
    return c.json({ deleted: true })
  })
}

/** Reasons to refuse a payment, with the text for the customer. */
export const refusals = {
  PAYMENT_DUPLICATED_CHARGE_FOR_PAID_STATUS: {
    th: 'ชำระเงินแล้ว',
    en: 'This has been paid already',
  },
  PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS: {
    th: 'ธนาคารกำลังตรวจสอบการชำระเงินก่อนหน้า',
    en: 'The bank is still checking an earlier payment',
  },
  PAYMENT_ORDER_CANCELLED: { th: 'คำสั่งซื้อถูกยกเลิกแล้ว', en: 'The order has been cancelled' },
  PAYMENT_AMOUNT_CHANGED: {
    th: 'ยอดชำระเปลี่ยนไป กรุณาตรวจสอบอีกครั้ง',
    en: 'The amount has changed. Please check it again',
  },
  PAYMENT_INVALID_REQUEST: { th: 'คำขอชำระเงินไม่ถูกต้อง', en: 'The payment request is not valid' },
  PAYMENT_CARD_DECLINED: {
    th: 'วงเงินในบัตรไม่พอ (insufficient_fund)',
    en: 'Insufficient funds on the card (insufficient_fund)',
  },
} satisfies Record<string, Texts>

function chargeRoutes(app: BackEndApp, world: World) {
  const { cardGateway } = world

  /** Asks the bank for the money, at most once for the same invoices. */
  app.post('/api/payment/payments/omise/charge', async (c) => {
    const request = await c.req.json<OmiseChargeParams>()
    const refuse = (code: keyof typeof refusals) => {
      const errors = refusals[code][request.lang === 'en' ? 'en' : 'th']
      return new HTTPException(400, { res: Response.json({ code, errors }, { status: 400 }) })
    }
    const customer = owner(c, request.buyerId)
    const invoices = (request.meta ?? []).map(({ invoice_no }) => String(invoice_no))
    const sum = { invoices, amount: request.amount }
    const refusal = whyRefused(world, customer, sum)
    if (refusal) throw refuse(refusal)

    const transactionId = request.uniqueTransactionCode
    const { user_id: buyerId } = customer.record
    const card = cardGateway.cards.get(buyerId)?.find(({ id }) => id === request.cardToken)
    const isKnown = cardGateway.transactions.get(transactionId) === buyerId
    const isUsed = world.payments.some((payment) => payment.transactionId === transactionId)
    if (!card || !isKnown || isUsed) throw refuse('PAYMENT_INVALID_REQUEST')

    const entry = { ...sum, road: 'card', transactionId, status: card.charges } as const
    const payment = enterPayment(world, customer, entry)
    if (payment.status === 'failed') throw refuse('PAYMENT_CARD_DECLINED')
    const { guid, status, amount, createdAt } = payment
    return c.json({ guid, status, amount, createdAt })
  })
}
