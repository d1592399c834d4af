import { html } from 'hono/html'
import sharp from 'sharp'
import { toQR } from 'toqr'

import { priceFormat } from '../../src/core/money'
import type { BackEndApp, Language } from '../app'
import { accountUnderWay, openAccount, type Invoice } from '../invoices'
import { endSuspension, enterPayment, newId, sumOf, whyRefused, type Sum } from '../payments'
import type { Customer } from '../seed/customers'
import type { World } from '../world'
import { refusals, thaiQrCode } from './payments'
import { drawPage, webCustomer, webPage } from './webPages'

const words = {
  th: {
    title: 'ชำระเงิน',
    guest: 'กรุณาเข้าสู่ระบบเพื่อดูยอดที่ต้องชำระ',
    signIn: 'เข้าสู่ระบบ',
    nothing: 'ยังไม่มียอดที่ต้องชำระ',
    nothingNote: 'เมื่อสั่งสินค้าแล้ว ใบแจ้งหนี้จะแสดงที่นี่',
    shop: 'เลือกซื้อสินค้า',
    invoices: 'ใบแจ้งหนี้',
    credit: 'เครดิต',
    total: 'ยอดที่ต้องชำระ',
    payBy: (time: string) => `กรุณาชำระภายใน ${time} น. มิฉะนั้นคำสั่งซื้อจะถูกยกเลิก`,
    checking: 'กำลังตรวจสอบการชำระเงินของคุณ',
    checkingNote: 'กรุณาอย่าชำระใบแจ้งหนี้เหล่านี้ซ้ำ',
    payByCard: 'ชำระด้วยบัตร',
    scan: 'หรือสแกนด้วยแอปธนาคาร',
    saveQr: 'บันทึกรูปคิวอาร์',
    overdue: 'บัญชีของคุณมียอดค้างชำระ',
    overdueNote: 'ชำระยอดค้างเพื่อสั่งสินค้าต่อได้ตามปกติ',
    settle: 'ชำระยอดค้าง',
  },
  en: {
    title: 'Payment',
    guest: 'Please sign in to see your invoices',
    signIn: 'Sign in',
    nothing: 'Nothing to pay right now',
    nothingNote: 'Once you have ordered, your invoices appear here.',
    shop: 'Go shopping',
    invoices: 'Invoices',
    credit: 'Credits',
    total: 'Total to pay',
    payBy: (time: string) => `Please pay by ${time}, or the order will be cancelled`,
    checking: 'We are checking your payment',
    checkingNote: 'Please don’t pay these invoices again.',
    payByCard: 'Pay by card',
    scan: 'Or scan with your bank app',
    saveQr: 'Save the QR picture',
    overdue: 'Your account is overdue',
    overdueNote: 'Settle the balance to go on ordering as usual.',
    settle: 'Settle the balance',
  },
}

/** The picture of an empty payment page, on the image server. */
const emptyPicture = '/cdn/morvella/image/upload/v1/oms/shared/fallback.png'

const thaiClock = new Intl.DateTimeFormat('en-GB', { timeStyle: 'short', timeZone: 'Asia/Bangkok' })

/** A QR code as a PNG in a data address. */
async function qrPicture(text: string) {
  const dots = toQR(text)
  const size = Math.sqrt(dots.length)
  const path = [...dots]
    .map((isDark, place) => (isDark ? `M${place % size} ${Math.floor(place / size)}h1v1h-1z` : ''))
    .join('')
  // Scanners need a white border of four dots.
  const side = size + 8
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${side * 12}" height="${side * 12}"
    viewBox="-4 -4 ${side} ${side}" shape-rendering="crispEdges"><path fill="#fff" d="M-4-4h${side}v${side}h-${side}z"/>
    <path d="${path}"/></svg>`
  const picture = await sharp(Buffer.from(drawing)).png().toBuffer()
  return `data:image/png;base64,${picture.toString('base64')}`
}

const drawInvoices = (invoices: Invoice[]) =>
  invoices.map(
    ({ inv_running_number, grand_total }) =>
      html`<div class="row">
        <span>${inv_running_number}</span><span>${priceFormat(grand_total)}</span>
      </div>`,
  )

async function drawAccount(world: World, customer: Customer, language: Language) {
  const texts = words[language]
  const due = openAccount(world, customer)
  const underWay = accountUnderWay(world, customer)
  const hasDue = due.invoices.length > 0
  const isUnderWay = underWay.invoices.length > 0
  const overdue =
    Boolean(customer.record.suspend_date) &&
    html`<section class="overdue whole">
      <h2>${texts.overdue}</h2>
      <p>${texts.overdueNote}</p>
      ${
        (hasDue || !isUnderWay) &&
        html`<button id="settle" data-sum="${JSON.stringify(sumOf(due))}">${texts.settle}</button>`
      }
    </section>`
  if (!hasDue && !isUnderWay) {
    return html`<main>
      ${overdue}
      <section class="middle nothing">
        <img src="${emptyPicture}" height="120" alt="" />
        <h2>${texts.nothing}</h2>
        <p class="side">${texts.nothingNote}</p>
        <button id="shop">${texts.shop}</button>
      </section>
    </main>`
  }
  return html`<main class="columns">
    ${overdue} ${hasDue && (await drawDue(due, language))}
    ${
      isUnderWay &&
      html`<section class="whole">
        <h2>${texts.checking}</h2>
        <p class="side">${texts.checkingNote}</p>
        ${drawInvoices(underWay.invoices)}
      </section>`
    }
  </main>`
}

/** What can be paid now, with every way to pay it. */
async function drawDue(due: ReturnType<typeof openAccount>, language: Language) {
  const texts = words[language]
  const { invoices, credit, grandTotal, payBy } = due
  return html`<section>
      <h2>${texts.invoices}</h2>
      ${drawInvoices(invoices)}
      ${
        credit > 0 &&
        html`<div class="row">
          <span>${texts.credit}</span><span>-${priceFormat(credit)}</span>
        </div>`
      }
      <div class="row line">
        <h2>${texts.total}</h2>
        <span class="sum">${priceFormat(grandTotal)}</span>
      </div>
      ${payBy && html`<p class="side">${texts.payBy(thaiClock.format(payBy))}</p>`}
    </section>
    <section class="middle">
      <button id="card" class="forward">${texts.payByCard}</button>
      <p class="side">${texts.scan}</p>
      <img
        id="qr"
        src="${await qrPicture(thaiQrCode(grandTotal))}"
        width="200"
        height="200"
        alt="QR"
      />
      <button id="save-qr">${texts.saveQr}</button>
    </section>`
}

/** What the buttons of the payment page tell the app. */
const accountScript = `
  const on = (id, press) => document.getElementById(id)?.addEventListener('click', press)
  const act = (data) => tellApp({ code: 'SUCCESS', message: '', data })
  on('sign-in', () => act({ action: 'NAVIGATION', routeName: 'Login' }))
  on('shop', () => act({ action: 'NAVIGATION', routeName: 'Market' }))
  on('card', () => act({ action: 'NAVIGATION', routeName: 'PaymentCreditCard' }))
  on('save-qr', () => act({ action: 'DOWNLOAD_IMAGE', image: document.getElementById('qr').src }))
  on('settle', async ({ currentTarget: button }) => {
    button.disabled = true
    const request = { method: 'POST', body: button.dataset.sum }
    const reply = await fetch(location.pathname + '/settle', request)
      .then((answer) => answer.json())
      .catch(() => undefined)
    if (reply?.reason) {
      tellApp({ code: 'NOT_FOUND', error: { message: reply.reason, stack: '' } })
    } else if (reply) {
      act({ action: 'CLEAR_SUSPENSE_DATE', reason: 'PAID' })
    }
    // When the answer is lost, the reloaded page shows whether the payment has arrived.
    location.reload()
  })`

/** The page of the payment tab, and that on which a bank confirms a new card. */
export function paymentPageRoutes(app: BackEndApp, world: World) {
  webPage(app, 'GET', 'user/payment', async (c, language) => {
    const texts = words[language]
    const customer = webCustomer(c, world)
    const body = customer
      ? drawAccount(world, customer, language)
      : html`<main>
          <section class="middle nothing">
            <img src="${emptyPicture}" height="120" alt="" />
            <h2>${texts.guest}</h2>
            <button id="sign-in">${texts.signIn}</button>
          </section>
        </main>`
    const content = { language, title: texts.title, body: await body, script: accountScript }
    return c.html(drawPage(content))
  })

  webPage(app, 'POST', 'user/payment/settle', async (c, language) => {
    const customer = webCustomer(c, world)
    if (!customer) return c.json({ reason: words[language].guest }, 403)
    const seen = await c.req.json<Sum>()
    if (seen.invoices.length > 0) {
      const reason = whyRefused(world, customer, seen)
      if (reason) return c.json({ reason: refusals[reason][language] }, 409)
      const transactionId = newId('page')
      enterPayment(world, customer, { ...seen, road: 'page', transactionId, status: 'succeeded' })
    }
    endSuspension(world, customer)
    return c.json({})
  })

  cardCheckRoutes(app, world)
}

const checkWords = {
  th: {
    title: 'ยืนยันบัตร',
    question: 'ยืนยันการตรวจสอบบัตรจำนวน ฿1.00',
    confirm: 'ยืนยัน',
    refuse: 'ยกเลิก',
    done: 'กำลังกลับไปที่แอป',
  },
  en: {
    title: 'Confirm your card',
    question: 'Confirm the card check of ฿1.00',
    confirm: 'Confirm',
    refuse: 'Cancel',
    done: 'Going back to the app',
  },
}

function cardCheckRoutes(app: BackEndApp, { cardGateway }: World) {
  app.get('/3d-secure/:check', (c) => {
    const id = c.req.param('check')
    const check = cardGateway.checks.get(id)
    if (!check) return c.notFound()
    const { language, card } = check
    const texts = checkWords[language]
    const { bank, brand, last_digits } = card.providerData
    const body = html`<main>
      <section class="middle">
        <h2>${bank}</h2>
        <p>${texts.question}<br />${brand} ** ${last_digits}</p>
        <form
          method="post"
          action="/3d-secure/${id}/transaction-validation"
          style="display:contents"
        >
          <button class="forward" name="answer" value="confirm">${texts.confirm}</button>
          <button name="answer" value="refuse">${texts.refuse}</button>
        </form>
      </section>
    </main>`
    return c.html(drawPage({ language, title: texts.title, body }))
  })

  /** A card is saved once its customer has confirmed it and the bank agrees. */
  app.post('/3d-secure/:check/transaction-validation', async (c) => {
    const id = c.req.param('check')
    const check = cardGateway.checks.get(id)
    if (!check) return c.notFound()
    cardGateway.checks.delete(id)

    const { answer } = await c.req.parseBody()
    const { card, buyerId, language } = check
    const isSaved = answer === 'confirm' && card.passesCheck
    if (isSaved) {
      cardGateway.cards.set(buyerId, [...(cardGateway.cards.get(buyerId) ?? []), card])
    }
    const texts = checkWords[language]
    const body = html`<main>
      <section class="middle"><p>${texts.done}</p></section>
    </main>`
    const script = `tellApp('${isSaved ? 'success' : 'error'}')`
    return c.html(drawPage({ language, title: texts.title, body, script }))
  })
}
