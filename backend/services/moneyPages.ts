import { html, raw } from 'hono/html'

import { palette, radii } from '../../src/components/Shared/tokens'
import { priceFormat } from '../../src/core/money'
import type { BackEndApp, Language } from '../app'
import { roundToSatang } from '../catalogue'
import { pendingPayment } from '../payments'
import type { Customer } from '../seed/customers'
import type { World } from '../world'
import { refusals } from './payments'
import { drawPage, webCustomer, webPage } from './webPages'

/** The look of these pages. Their own header is hidden, since the app shows the title. */
const look = raw(`<style>
  body > header { display: none }
  main { max-width: 560px }
  form, label { display: grid; grid-template-columns: minmax(0, 1fr); gap: 16px }
  form { width: 100%; max-width: 400px; margin: 0 auto }
  label { padding: 24px; text-align: center; border: 1px dashed ${palette.gray[400]};
    border-radius: ${radii.lg}px }
  input { font: inherit; max-width: 100% }
  input::file-selector-button { font: inherit; min-height: 44px; padding: 0 16px; margin-right: 12px;
    border: 1px solid ${palette.primary}; border-radius: ${radii.md}px; background: ${palette.white};
    color: ${palette.primary} }
  .card { grid-template-columns: 1fr 140px; align-items: center }
</style>`)

const texts = {
  th: {
    refund: 'ขอคืนเงิน',
    canBeRefunded: 'ยอดที่ขอคืนได้',
    ask: 'ขอคืนเงินทั้งหมด',
    toPayment: 'ใช้เครดิตชำระเงิน',
    asked: 'คำขอของคุณ',
    inWork: 'โอนคืนภายใน 7 วันทำการ',
    nothing: 'ยังไม่มียอดที่ขอคืนได้',
    invoices: 'อัปโหลดใบกำกับภาษี',
    choose: 'เลือกไฟล์ใบกำกับภาษี (PDF, JPG หรือ PNG)',
    send: 'ส่ง',
    sent: 'ได้รับไฟล์แล้ว',
    cards: 'จัดการบัตร',
    remove: 'ลบบัตร',
    noCards: 'ยังไม่มีบัตรที่บันทึกไว้',
    guest: 'กรุณาเข้าสู่ระบบ',
  },
  en: {
    refund: 'Request a refund',
    canBeRefunded: 'Can be refunded',
    ask: 'Request all of it',
    toPayment: 'Pay invoices with it',
    asked: 'Your requests',
    inWork: 'Transferred within 7 work days',
    nothing: 'There is nothing to refund',
    invoices: 'Upload invoices',
    choose: 'Choose a tax invoice (PDF, JPG or PNG)',
    send: 'Send',
    sent: 'We have received the file',
    cards: 'Manage cards',
    remove: 'Remove',
    noCards: 'No card has been saved yet',
    guest: 'Please sign in',
  },
}

/** Pages about a customer's money: refunds, tax invoices and saved cards. */
export function moneyPageRoutes(app: BackEndApp, world: World) {
  /**
   * A page for signed-in customers. Its forms are posted to the same address, where `act` handles
   * them.
   */
  function customerPage(
    path: string,
    title: 'refund' | 'invoices' | 'cards',
    draw: (customer: Customer, language: Language) => ReturnType<typeof html>,
    act: (customer: Customer, values: Record<string, unknown>) => void,
  ) {
    webPage(app, 'GET', path, (c, language) => {
      const customer = webCustomer(c, world)
      const words = texts[language]
      const body = customer
        ? draw(customer, language)
        : html`<section class="middle nothing"><h2>${words.guest}</h2></section>`
      return c.html(
        drawPage({
          language,
          title: words[title],
          body: html`${look}
            <main>${body}</main>`,
        }),
      )
    })
    webPage(app, 'POST', path, async (c) => {
      const customer = webCustomer(c, world)
      if (!customer) return c.text('', 403)
      act(customer, await c.req.parseBody())
      return c.redirect(c.req.path)
    })
  }

  refundPage()
  invoicePage()
  cardPage()

  function refundPage() {
    customerPage(
      'user/refund',
      'refund',
      (customer, language) => {
        const words = texts[language]
        const { PAYMENT_DUPLICATED_CHARGE_FOR_PENDING_STATUS: checking } = refusals
        const requests = world.refunds.filter(({ buyerId }) => buyerId === customer.record.user_id)
        const payment = language === 'en' ? '/en/user/payment' : '/user/payment'
        return html`
          ${
            customer.refundBalance > 0
              ? html`<section class="middle">
                  <h2>${words.canBeRefunded}</h2>
                  <p class="sum">${priceFormat(customer.refundBalance)}</p>
                  ${
                    pendingPayment(world, customer)
                      ? html`<p class="side">${checking[language]}</p>`
                      : html`<form method="post">
                          <button class="forward">${words.ask}</button>
                        </form>`
                  }
                  <a href="${payment}">${words.toPayment}</a>
                </section>`
              : html`<section class="middle"><h2>${words.nothing}</h2></section>`
          }
          ${
            requests.length > 0 &&
            html`<section>
              <h2>${words.asked}</h2>
              ${requests.map(
                ({ amount }) =>
                  html`<div class="row">
                    <span>${words.inWork}</span><span>${priceFormat(amount)}</span>
                  </div>`,
              )}
            </section>`
          }
        `
      },
      (customer) => {
        const { record, refundBalance: amount } = customer
        // A pending payment may still use this credit.
        if (amount <= 0 || pendingPayment(world, customer)) return
        // Credit that is paid back can't pay invoices any more.
        record.cn_balance = roundToSatang(Math.max(0, (record.cn_balance ?? 0) - amount))
        customer.refundBalance = 0
        world.refunds.push({ buyerId: record.user_id, amount })
      },
    )
  }

  function invoicePage() {
    const received = new Map<Customer, string[]>()
    customerPage(
      'user/invoice/amazon/upload',
      'invoices',
      (customer, language) => {
        const words = texts[language]
        return html`<section>
          <form method="post" enctype="multipart/form-data">
            <label
              >${words.choose}<input
                name="invoice"
                type="file"
                required
                accept="application/pdf,image/jpeg,image/png"
            /></label>
            <button class="forward">${words.send}</button>
          </form>
          ${received
            .get(customer)
            ?.map(
              (name) => html`<div class="row"><span>${name}</span><span>${words.sent}</span></div>`,
            )}
        </section>`
      },
      (customer, { invoice }) => {
        if (!(invoice instanceof File)) return
        received.set(customer, [...(received.get(customer) ?? []), invoice.name])
      },
    )
  }

  function cardPage() {
    const { cards } = world.cardGateway
    customerPage(
      'user/credit-card',
      'cards',
      ({ record }, language) => {
        const words = texts[language]
        const saved = cards.get(record.user_id) ?? []
        if (saved.length === 0)
          return html`<section class="middle"><h2>${words.noCards}</h2></section>`
        return html`${saved.map(
          ({ id, providerData: { bank, brand, last_digits } }) =>
            html`<section class="card">
              <div>
                <h2>${bank}</h2>
                <p>${brand} ** ${last_digits}</p>
              </div>
              <form method="post">
                <button name="card" value="${id}">${words.remove}</button>
              </form>
            </section>`,
        )}`
      },
      ({ record }, { card }) => {
        const saved = cards.get(record.user_id) ?? []
        cards.set(
          record.user_id,
          saved.filter(({ id }) => id !== card),
        )
      },
    )
  }
}
