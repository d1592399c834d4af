import { html, raw } from 'hono/html'

import { palette } from '../../src/components/Shared/tokens'
import { priceFormat } from '../../src/core/money'
import type { LegacyWebPaymentParams } from '../../src/features/payments/older/webPayment'
import { serviceFault, signedIn, type BackEndApp, type BackEndContext, type Language } from '../app'
import { baseOperations, forCustomers, success } from '../baseApi'
import { describeCard } from '../cardGateway'
import { dueSum, enterPayment, newId, webCardStatuses, whyRefused, type Sum } from '../payments'
import type { Customer } from '../seed/customers'
import type { World } from '../world'
import { drawPage } from './webPages'

const words = {
  th: {
    title: 'ชำระเงินด้วยบัตร',
    amount: 'ยอดชำระ',
    number: 'หมายเลขบัตร',
    expiry: 'วันหมดอายุ (ดด/ปป)',
    code: 'รหัสหลังบัตร',
    pay: 'ชำระเงิน',
    cancel: 'ยกเลิก',
    done: 'กำลังกลับไปที่แอป',
    back: 'กลับไปที่แอป',
  },
  en: {
    title: 'Pay by card',
    amount: 'Amount',
    number: 'Card number',
    expiry: 'Expiry date (MM/YY)',
    code: 'Security code',
    pay: 'Pay',
    cancel: 'Cancel',
    done: 'Going back to the app',
    back: 'Back to the app',
  },
}

const formLook = raw(`<style>
  body > header { display: none }
  main { max-width: 560px }
  form { display: grid; gap: 16px }
  label { display: grid; gap: 4px }
  input { font: inherit; font-size: 16px; min-height: 48px; padding: 0 12px; border: 1px solid ${palette.gray[400]}; border-radius: 8px }
  a.forward { display: grid; place-items: center; width: 240px; min-height: 52px; border-radius: 8px; text-decoration: none }
</style>`)

/** A payment that the app has requested, and that the customer makes on the gateway's page. */
interface Attempt {
  customer: Customer
  sum: Sum
  returnTo: string
  language: Language
}

/** The older card gateway: customers type their card on its own page, which leads back to the app. */
export function webCardGatewayRoutes(app: BackEndApp, world: World) {
  const owners = new Map<string, Customer>()
  const attempts = new Map<string, Attempt>()
  const paymentOf = (id: string) =>
    world.payments.find(({ road, transactionId }) => road === 'webCard' && transactionId === id)

  baseOperations(app, {
    'GET Payment2C2P/CreateTransactionId': forCustomers(({ customer }) => {
      const transaction_id = newId('web')
      owners.set(transaction_id, customer)
      return success({ transaction_id, point: 0 })
    }),
    'GET Payments/Point': forCustomers(({ customer }) =>
      success({
        current_transaction_point: 0,
        current_point: customer.record.grading.current_point,
      }),
    ),
  })

  app.post('/api/payment/payments/legacy/moblie', async (c) => {
    const customer = signedIn(c)
    const request = await c.req.json<LegacyWebPaymentParams>()
    const { uniqueTransactionCode: id, redirectUrl, amount, lang } = request
    if (owners.get(id) !== customer || !redirectUrl.startsWith('morvella://')) {
      throw serviceFault(400, 'PAYMENT_INVALID_REQUEST', 'The payment request is not valid')
    }
    const sum = { ...dueSum(world, customer), amount }
    const refusal = whyRefused(world, customer, sum)
    if (refusal) throw serviceFault(409, refusal, 'This cannot be paid now')
    attempts.set(id, {
      customer,
      sum,
      returnTo: redirectUrl,
      language: lang === 'en' ? 'en' : 'th',
    })
    return c.json({ webPaymentUrl: `${new URL(c.req.url).origin}/2c2p/${id}` })
  })

  app.post('/api/payment/payments/:id/refresh', (c) => {
    const id = c.req.param('id')
    if (owners.get(id) !== signedIn(c)) throw serviceFault(404, 'NO_PAYMENT', 'No such payment')
    return c.json({ status: webCardStatuses[paymentOf(id)?.status ?? 'pending'] })
  })

  app.get('/2c2p/:id', (c) => {
    const id = c.req.param('id')
    const attempt = attempts.get(id)
    if (!attempt) return c.notFound()
    if (paymentOf(id)) return leadBack(c, attempt)
    const { language, sum } = attempt
    const texts = words[language]
    const body = html`${formLook}
      <main>
        <section>
          <div class="row">
            <h2>${texts.amount}</h2>
            <span class="sum">${priceFormat(sum.amount)}</span>
          </div>
          <form method="post">
            <label
              >${texts.number}<input name="number" inputmode="numeric" autocomplete="off" required
            /></label>
            <label
              >${texts.expiry}<input name="expiry" inputmode="numeric" autocomplete="off" required
            /></label>
            <label
              >${texts.code}<input
                name="code"
                type="password"
                inputmode="numeric"
                autocomplete="off"
                required
            /></label>
            <button class="forward">${texts.pay}</button>
            <button name="answer" value="cancel" formnovalidate>${texts.cancel}</button>
          </form>
        </section>
      </main>`
    return c.html(drawPage({ language, title: texts.title, body }))
  })

  app.post('/2c2p/:id', async (c) => {
    const id = c.req.param('id')
    const attempt = attempts.get(id)
    if (!attempt) return c.notFound()
    const { answer, number } = await c.req.parseBody()
    // The customer may send the form twice, but pays once.
    if (!paymentOf(id)) {
      const { customer, sum } = attempt
      const card = describeCard(String(number).replace(/\s/g, ''))
      const isRefused = answer === 'cancel' || !card || whyRefused(world, customer, sum)
      const status = isRefused ? 'failed' : card.charges
      enterPayment(world, customer, { ...sum, road: 'webCard', transactionId: id, status })
    }
    return leadBack(c, attempt)
  })
}

function leadBack(c: BackEndContext, { language, returnTo }: Attempt) {
  const texts = words[language]
  const body = html`${formLook}
    <main>
      <section class="middle nothing">
        <p>${texts.done}</p>
        <a id="back" class="forward" href="${returnTo}">${texts.back}</a>
      </section>
    </main>`
  const script = `document.getElementById('back').click()`
  return c.html(drawPage({ language, title: texts.title, body, script }))
}
