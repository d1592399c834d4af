import { html, raw } from 'hono/html'

import { palette, radii } from '../../src/components/Shared/tokens'
import { textOf, type BackEndApp, type BackEndContext, type Language } from '../app'
import type { World } from '../world'
import { drawPage, webCustomer, webPage } from './webPages'

/** The look of the forms. The page's own header is hidden, since the app shows the title. */
const formLook = raw(`<style>
  body > header, [hidden] { display: none !important }
  label { display: grid; gap: 4px; font-weight: 700 }
  input { font: inherit; font-size: 16px; font-weight: 400; height: 48px; padding: 0 16px; width: 100%;
    border: 1px solid ${palette.geyser}; border-radius: ${radii.md}px; color: ${palette.gray[800]} }
  input:focus { outline: 2px solid ${palette.primary}; outline-offset: -1px }
  form { display: grid; gap: 12px }
  main { max-width: 560px }
  .wrong { color: ${palette.danger} }
  .done { color: ${palette.success} }
  a.forward { display: grid; place-items: center; min-height: 52px; border-radius: ${radii.md}px; text-decoration: none }
</style>`)

const informationWords = {
  th: {
    title: 'ข้อมูลบัญชี',
    guest: 'กรุณาเข้าสู่ระบบเพื่อดูข้อมูลของคุณ',
    name: 'ชื่อร้านหรือชื่อของคุณ',
    phone: 'เบอร์โทรศัพท์',
    email: 'อีเมล',
    save: 'บันทึก',
    saved: 'บันทึกแล้ว',
    failed: 'บันทึกไม่สำเร็จ กรุณาตรวจสอบข้อมูล',
    unconfirmed: 'ยังไม่ได้ยืนยันอีเมลนี้',
    confirm: 'ยืนยันอีเมล',
  },
  en: {
    title: 'Account information',
    guest: 'Please sign in to see your information',
    name: 'Name of your restaurant or your own',
    phone: 'Phone number',
    email: 'Email',
    save: 'Save',
    saved: 'Saved',
    failed: 'This could not be saved. Please check what you typed.',
    unconfirmed: 'This email has not been confirmed yet',
    confirm: 'Confirm the email',
  },
}

/** Tells the app whether the form has changes that are not saved. */
const informationScript = `
  const form = document.querySelector('form')
  const tellWhetherSaved = (status) =>
    tellApp({ code: 'SUCCESS', message: '', data: { action: 'LEAVE_PAGE', status } })
  form?.addEventListener('input', () => tellWhetherSaved('BLOCK'))
  form?.addEventListener('submit', async (event) => {
    event.preventDefault()
    const body = new URLSearchParams(new FormData(form))
    const reply = await fetch('/user/account-information', { method: 'POST', body }).catch(() => undefined)
    document.getElementById('saved').hidden = !reply?.ok
    document.getElementById('failed').hidden = Boolean(reply?.ok)
    if (!reply?.ok) return
    tellWhetherSaved('SUCCESS')
    document.getElementById('unconfirmed').hidden = (await reply.json()).isConfirmed
  })
  document.getElementById('confirm')?.addEventListener('click', async () => {
    const reply = await fetch('/user/account-information/email', { method: 'POST' }).catch(() => undefined)
    if (reply?.ok) document.getElementById('unconfirmed').hidden = true
  })`

const deletionWords = {
  th: {
    title: 'ลบบัญชี',
    note: 'เมื่อลบบัญชีแล้ว ประวัติการสั่งซื้อ เครดิต และคูปองของคุณจะหายไป กรุณายืนยันตัวตนก่อนส่งคำขอ',
    email: 'อีเมล',
    password: 'รหัสผ่าน',
    request: 'ขอลบบัญชี',
    wrong: 'อีเมลหรือรหัสผ่านไม่ถูกต้อง',
    done: 'เราได้รับคำขอแล้ว',
    doneNote: 'ทีมงานจะดำเนินการภายใน 30 วันทำการ',
    back: 'กลับไปที่แอป',
  },
  en: {
    title: 'Account deletion',
    note: 'With your account, your orders, credits and coupons will be gone. Please tell us who you are first.',
    email: 'Email',
    password: 'Password',
    request: 'Request the deletion',
    wrong: 'Wrong email or password',
    done: 'We have received your request',
    doneNote: 'Our team will handle it within 30 work days.',
    back: 'Back to the app',
  },
}

/** Pages on which customers change their account information or ask for its deletion. */
export function accountPageRoutes(app: BackEndApp, world: World) {
  webPage(app, 'GET', 'user/account-information', (c, language) => {
    const texts = informationWords[language]
    const customer = webCustomer(c, world)
    if (!customer) {
      const body = html`${formLook}
        <main>
          <section class="middle nothing"><h2>${texts.guest}</h2></section>
        </main>`
      return c.html(drawPage({ language, title: texts.title, body }))
    }
    const { shop_name, email, info, is_email_verified } = customer.record
    const body = html`${formLook}
      <main>
        <section>
          <form>
            <label>${texts.name}<input name="name" required value="${shop_name}" /></label>
            <label
              >${texts.phone}<input name="phone" type="tel" required value="${info?.phone ?? ''}"
            /></label>
            <label
              >${texts.email}<input name="email" type="email" required value="${email}"
            /></label>
            <p id="saved" class="done" role="status" hidden>${texts.saved}</p>
            <p id="failed" class="wrong" role="alert" hidden>${texts.failed}</p>
            <button class="forward">${texts.save}</button>
          </form>
        </section>
        <section id="unconfirmed" ${is_email_verified === false ? '' : 'hidden'}>
          <p>${texts.unconfirmed}</p>
          <button id="confirm">${texts.confirm}</button>
        </section>
      </main>`
    return c.html(drawPage({ language, title: texts.title, body, script: informationScript }))
  })

  app.post('/user/account-information', async (c) => {
    const customer = webCustomer(c, world)
    if (!customer) return c.json({}, 403)
    const { name, phone, email } = await c.req.parseBody()
    const isTaken = world.customers.some(
      (other) => other !== customer && other.record.email === textOf(email),
    )
    if (!textOf(name) || !textOf(phone) || !textOf(email).includes('@') || isTaken)
      return c.json({}, 422)
    const { record } = customer
    if (record.email !== textOf(email)) record.is_email_verified = false
    record.shop_name = textOf(name)
    record.email = textOf(email)
    record.info = { ...record.info, phone: textOf(phone) }
    return c.json({ isConfirmed: record.is_email_verified })
  })

  /** Confirms the e-mail address at once: the back end sends no message with a link. */
  app.post('/user/account-information/email', (c) => {
    const customer = webCustomer(c, world)
    if (!customer) return c.json({}, 403)
    customer.record.is_email_verified = true
    return c.json({})
  })

  // Somebody else may be using the signed-in phone, so this page asks for the password.
  const askForDeletion = (c: BackEndContext, language: Language, isWrong = false) => {
    const texts = deletionWords[language]
    const body = html`${formLook}
      <main>
        <section>
          <p>${texts.note}</p>
          <form method="post">
            <label
              >${texts.email}<input name="email" type="email" autocomplete="username" required
            /></label>
            <label
              >${texts.password}<input
                name="password"
                type="password"
                autocomplete="current-password"
                required
            /></label>
            ${isWrong && html`<p class="wrong" role="alert">${texts.wrong}</p>`}
            <button class="forward">${texts.request}</button>
          </form>
        </section>
      </main>`
    return c.html(drawPage({ language, title: texts.title, body }))
  }

  const requestDeletion = async (c: BackEndContext, language: Language) => {
    const { email, password } = await c.req.parseBody()
    const customer = world.customers.find(({ record }) => record.email === textOf(email))
    if (!customer || customer.password !== password) return askForDeletion(c, language, true)
    customer.accountStatus = 'IN_PROGRESS'
    const texts = deletionWords[language]
    const body = html`${formLook}
      <main>
        <section class="middle nothing">
          <h2>${texts.done}</h2>
          <p class="side">${texts.doneNote}</p>
          <a class="forward" href="morvella://settings" style="width: 240px">${texts.back}</a>
        </section>
      </main>`
    return c.html(drawPage({ language, title: texts.title, body }))
  }

  for (const [path, language] of [
    ['/pdpa/account-deletion', 'th'],
    ['/pdpa/en/account-deletion', 'en'],
  ] as const) {
    app.get(path, (c) => askForDeletion(c, language))
    app.post(path, (c) => requestDeletion(c, language))
  }
}
