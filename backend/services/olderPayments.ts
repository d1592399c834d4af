import { html } from 'hono/html'

import { formatCurrency, priceFormat } from '../../src/core/money'
import type { SlipUploadPayload } from '../../src/state/payments'
import type { BackEndApp, BackEndContext, Language } from '../app'
import { baseOperations, forCustomers, refusal, success } from '../baseApi'
import { accountFor, invoiceOf } from '../invoices'
import { ordersOf } from '../orders'
import {
  dueSum,
  enterPayment,
  newId,
  pendingPayment,
  sumOf,
  whyRefused,
  whyReturned,
  type Sum,
} from '../payments'
import type { Customer } from '../seed/customers'
import type { World } from '../world'
import { refusals, thaiQrCode } from './payments'
import { drawPage } from './webPages'

const words = {
  th: {
    title: 'K PLUS',
    nothing: 'ยังไม่มียอดที่ต้องชำระ',
    total: 'ยอดที่ต้องชำระ',
    pay: 'ชำระด้วย K PLUS',
    waiting: 'กรุณายืนยันการชำระเงินในแอป K PLUS',
    noSlip: 'ไม่พบรูปสลิป กรุณาอัปโหลดอีกครั้ง',
  },
  en: {
    title: 'K PLUS',
    nothing: 'Nothing to pay right now',
    total: 'Total to pay',
    pay: 'Pay with K PLUS',
    waiting: 'Please confirm the payment in the K PLUS app',
    noSlip: 'The picture of the slip is missing. Please upload it again',
  },
}

/** Bank transfer with a slip, Thai QR code and K PLUS. */
export function olderPaymentRoutes(app: BackEndApp, world: World) {
  slipRoutes(app, world)
  payPlusPage(app, world)

  baseOperations(app, {
    'POST Payments/CreateThaiQrCodePayment': forCustomers(({ customer, language }) => {
      const sum = dueSum(world, customer)
      const reason = whyRefused(world, customer, sum)
      if (reason) return refusal(refusals[reason][language])
      world.olderPayments.qrCodes.set(customer.record.user_id, sum)
      return success({
        thai_qr_code_value: thaiQrCode(sum.amount),
        company_name: 'Sablewood Trading Co.,Ltd.',
        grand_totals: formatCurrency(sum.amount),
      })
    }),
  })

  app.get('/api/payment/payments/config', (c) =>
    c.json({ providerName: world.olderPayments.providerName }),
  )
}

function slipRoutes(app: BackEndApp, world: World) {
  const { slips } = world.olderPayments
  const addressOf = (c: BackEndContext, name: string) =>
    `${new URL(c.req.url).origin}/cdn/morvella/image/upload/v1/slip/${name}`

  /** The upload of the image server, which needs no sign-in. */
  app.post('/cdn/upload', async (c) => {
    const { file, options } = await c.req.json<{
      file?: string
      options?: { public_id?: number | string }
    }>()
    const [, content] = /^data:image\/\w+;base64,(.+)$/.exec(file ?? '') ?? []
    if (!content) return c.json({ error: { message: 'Invalid image file' } }, 400)
    const name = `${options?.public_id ?? newId('slip')}.jpg`
    slips.set(name, Buffer.from(content, 'base64'))
    return c.json({ secure_url: addressOf(c, name) })
  })

  app.get('/cdn/:cloud/image/upload/:version/slip/:name', (c) => {
    const picture = slips.get(c.req.param('name'))
    if (!picture) return c.notFound()
    return c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/jpeg' })
  })

  baseOperations(app, {
    'POST Payments/UploadFileSlip': forCustomers(({ c, customer, values, language }) => {
      const { slip_url = '', total, invoices = [] } = values as Partial<SlipUploadPayload>
      const name = slip_url.split('/').at(-1) ?? ''
      if (!slips.has(name) || slip_url !== addressOf(c, name)) {
        return refusal(words[language].noSlip)
      }
      const orders = ordersOf(world, customer).filter((order) => {
        const { id, grand_total } = invoiceOf(order)
        return invoices.some(({ inv_id, amount }) => inv_id === id && amount === grand_total)
      })
      const account = accountFor(world, customer, orders)
      const isRight = orders.length > 0 && total === account.total
      const sum = sumOf(account)
      const reason = isRight ? whyReturned(world, customer, sum) : 'PAYMENT_AMOUNT_CHANGED'
      if (reason) return refusal(refusals[reason][language])
      enterPayment(world, customer, {
        ...sum,
        road: 'slip',
        transactionId: slip_url,
        status: 'pending',
      })
      return success(true)
    }),
  })
}

/** The page that starts a payment in the bank's app. */
function payPlusPage(app: BackEndApp, world: World) {
  const visitor = (c: BackEndContext) => {
    const userId = Number(c.req.query('user_id'))
    const language: Language = c.req.query('lang_id') === 'en' ? 'en' : 'th'
    const customer = world.customers.find(({ record }) => record.user_id === userId)
    return { customer, language }
  }
  const draw = (c: BackEndContext, language: Language, text: string, body: unknown = '') =>
    c.html(
      drawPage({
        language,
        title: words[language].title,
        hasHeader: false,
        body: html`<main style="max-width: 560px">
          <section class="middle">
            <h2>${text}</h2>
            ${body}
          </section>
        </main>`,
      }),
    )

  /** Shows what is due now, with a button that pays exactly this sum. */
  function drawDue(c: BackEndContext, language: Language, customer?: Customer, note?: string) {
    const { nothing, total, pay, waiting } = words[language]
    if (!customer) return draw(c, language, note ?? nothing)
    const sum = dueSum(world, customer)
    const underWay = pendingPayment(world, customer)
    const { PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS: checking } = refusals
    const state = underWay && (underWay.road === 'payplus' ? waiting : checking[language])
    if (sum.invoices.length === 0) return draw(c, language, state ?? note ?? nothing)
    const said = note ?? state
    const form = html`${said && html`<p>${said}</p>`}
      <p class="sum">${priceFormat(sum.amount)}</p>
      <form method="post" style="display: contents">
        <input type="hidden" name="invoices" value="${sum.invoices.join()}" />
        <input type="hidden" name="amount" value="${sum.amount}" />
        <button class="forward">${pay}</button>
      </form>`
    return draw(c, language, total, form)
  }

  app.get('/kbankapp', (c) => {
    const { customer, language } = visitor(c)
    return drawDue(c, language, customer)
  })

  app.post('/kbankapp', async (c) => {
    const { customer, language } = visitor(c)
    if (!customer) return c.notFound()
    const { invoices, amount } = await c.req.parseBody()
    const seen = { invoices: String(invoices).split(','), amount: Number(amount) }
    const reason = whyRefused(world, customer, seen)
    if (reason) return drawDue(c, language, customer, refusals[reason][language])
    payByPayPlus(world, customer, seen, language)
    return draw(c, language, words[language].waiting)
  })
}

function payByPayPlus(world: World, customer: Customer, sum: Sum, language: Language) {
  const { payplusCode: code, languages } = world.olderPayments
  const isOpen = ['', '01', '02', '04'].includes(code)
  const status = isOpen ? 'pending' : code === '00' ? 'succeeded' : 'failed'
  languages.set(customer.record.user_id, language)
  enterPayment(world, customer, {
    ...sum,
    road: 'payplus',
    transactionId: newId('payplus'),
    status,
  })
}
